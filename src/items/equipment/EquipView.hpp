#pragma once

#include "engine/object/Component.hpp"

/// The model of a piece of equipment.
class EquipView final : public Component {
public:
    DESCRIBED(EquipView);

    /// To be called when it lies in the world, where it needs no offset for the hand.
    void ShowAsPickup() const;

private:
    bool _resetTransformIfHasEquipPickup = true;
    Ref<SceneObject> _pivot; ///< moves its graphics to where a hand holds them; may be missing
};
