#pragma once

#include "engine/object/Component.hpp"

/// The model of a piece of equipment.
class EquipView final : public Component {
public:
    DESCRIBED(EquipView);

    /// Call this when the item lies in the world: the model loses the offset that shifts it into a hand.
    void ShowAsPickup() const;

private:
    bool _resetTransformIfHasEquipPickup = true;
    Ref<SceneObject> _pivot; ///< shifts the graphics into the hand; may be missing
};
