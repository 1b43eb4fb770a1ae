#pragma once

class SceneObject;

/// The owner of a `ConditionArray`, which tells it when the conditions are met.
class IValidator {
public:
    virtual ~IValidator() = default;
    /// Given to the conditions as their owner.
    virtual SceneObject& validatorObject() const = 0;
    virtual void OnValidationProgressChanged(float progress) = 0;
    /// Called when all conditions have completed.
    virtual void PassValidation() = 0;
};
