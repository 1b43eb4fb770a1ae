#pragma once
#include "engine/object/Component.hpp"
#include "spots/SmartObjectTag.hpp"

class CharacterSmartActionSystem;
class GameplayAttributes;
class MovementEngine;
class PriorityTools;

/// When the player stops in a spot, he begins to use it. Until he is done his hands are busy, and he does not walk. A
/// touch or a movement key ends the use.
class Player_SmartObject_Interact final : public Component {
public:
    DESCRIBED(Player_SmartObject_Interact);

    bool CharacterIsMoving() const;
    bool CharacterInActionOrMoving() const;
    void SetMovementState(bool canMove);

protected:
    void OnWake() override;
    void OnPhysicsStep() override;

private:
    void TryUseSpot();
    void SetInAction(bool isInAction);

    float _findRadius = 0; ///< metres
    std::string _findTagGO;
    LayerMask _layermask;
    SmartObjectTags _availableTags; ///< empty = spots of every kind
    Ref<CharacterSmartActionSystem> _smartActionSystem;

    bool _inAction = false;
    Ref<MovementEngine> _engine;
    Ref<GameplayAttributes> _attributes;
    Ref<PriorityTools> _priorityTools;
};
