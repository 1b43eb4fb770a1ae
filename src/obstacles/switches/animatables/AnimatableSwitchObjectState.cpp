/*
 * Sets each listed object to its target state at once, and can put back the state it had before.
 */
#include "obstacles/switches/animatables/AnimatablesHandler.hpp"
#include <optional>

/// Switches objects on or off.
class AnimatableSwitchObjectState final : public Component, public IAnimatable {
public:
    DESCRIBED(AnimatableSwitchObjectState);
    struct ObjectData {
        Ref<::SceneObject> SceneObject;
        bool TargetState = false;
        DESCRIBED(ObjectData);

        // Empty until the first change, so a reset before that leaves the object alone.
        std::optional<bool> DefaultState;
    };

    void Animate() override { ForceComplete(); }

    void ForceComplete() override
    {
        for (ObjectData& entry : _objectsToSwitch) {
            if (!entry.SceneObject) continue;
            // Taken only once: a second run would otherwise remember the target state as the
            // original one. It is kept after a reset, so later runs return to it too.
            if (!entry.DefaultState) entry.DefaultState = entry.SceneObject->IsActive();
            entry.SceneObject->SetActive(entry.TargetState);
        }
    }

    void ResetState() override
    {
        for (const ObjectData& entry : _objectsToSwitch)
            if (entry.SceneObject && entry.DefaultState) entry.SceneObject->SetActive(*entry.DefaultState);
    }

private:
    std::vector<ObjectData> _objectsToSwitch;
};
DESCRIBE(AnimatableSwitchObjectState::ObjectData) { FIELDS(SceneObject, TargetState); }
DESCRIBE(AnimatableSwitchObjectState) { FIELDS(_objectsToSwitch); }
