#pragma once

#include "engine/object/Component.hpp"

/// The model of a piece of equipment.
class EquipView final : public Component {
public:
    DESCRIBED(EquipView);

    /// To be called when the item lies in the world. Removes the offset that shifts the model into a hand.
    void ShowAsPickup() const;

private:
    bool _resetTransformIfHasEquipPickup = true;
    Ref<SceneObject> _pivot; ///< shifts the graphics into the hand; may be missing
};
