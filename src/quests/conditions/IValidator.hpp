#pragma once

class SceneObject;

/// Whoever holds a `ConditionArray`.
class IValidator {
public:
    virtual ~IValidator() = default;
    /// Given to the conditions as their owner.
    virtual SceneObject& validatorObject() const = 0;
    virtual void OnValidationProgressChanged(float progress) = 0;
    /// All conditions have completed.
    virtual void PassValidation() = 0;
};
