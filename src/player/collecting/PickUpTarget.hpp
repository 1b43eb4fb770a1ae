#pragma once
#include "engine/object/Component.hpp"

/// Marks a pickup that the player bends down for.
class PickUpTarget final : public Component {
public:
    DESCRIBED(PickUpTarget);

    /// Tells on the player's bus that he picks something up.
    class OnPickUpAction {
    public:
        void SetTarget(const SceneObject& picked) { _target = picked.GetComponentInChildren<PickUpTarget>(); }
        /// Whether what he picks up bears the mark.
        bool IsValid() const { return bool(_target); }

    private:
        Ref<PickUpTarget> _target;
    };
};
