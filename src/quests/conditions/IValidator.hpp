#pragma once

class SceneObject;

/// The owner of a `ConditionArray`. The array calls it when the conditions make progress and when all are met.
class IValidator {
public:
    virtual ~IValidator() = default;
    /// The object that the conditions get as the `owner` in `InitCondition`.
    virtual SceneObject& validatorObject() const = 0;
    virtual void OnValidationProgressChanged(float progress) = 0;
    /// Called when all conditions have completed.
    virtual void PassValidation() = 0;
};
