#pragma once
#include "engine/object/Component.hpp"

/// Marks a pickup that the player bends down for.
class PickUpTarget final : public Component {
public:
    DESCRIBED(PickUpTarget);

    /// Sent on the player's event bus when he picks something up.
    class OnPickUpAction {
    public:
        void SetTarget(const SceneObject& picked) { _target = picked.GetComponentInChildren<PickUpTarget>(); }
        /// Whether the thing that he has picked up has a `PickUpTarget`.
        bool IsValid() const { return bool(_target); }

    private:
        Ref<PickUpTarget> _target;
    };
};
