#include "engine/animation/Animator.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "items/equipment/EquipmentItem.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/services/IDiNode.hpp"
#include "player/PlayerRoot.hpp"
#include "quests/actions/GameAction.hpp"

/// The base of two actions: one step puts a tool into the player's hand for a film, and a later step gives him back
/// what he held before. Both need him to be in an action at a spot: otherwise he soon takes his usual tool by himself.
class PlayerEquipmentAction : public GameAction {
public:
    DESCRIBED(PlayerEquipmentAction);
    void OnAwakeAction(SceneObject&) override { _player = PlayerRoot::Find(); }

protected:
    CharacterEquipment& Equipment() const { return _player->RequireInChildren<CharacterEquipment>(); }
    void TellAnimator() const
    {
        if (_setAnimatorBool)
            IDiNode::Of(*_player).Get<Animator>()->SetBool(_animatorParameterName, _animatorParameterState);
    }

    Ref<EquipmentItem> _item;
    Ref<SceneObject> _player;

private:
    /// Sets `_animatorParameterName` of the player's animation graph to `_animatorParameterState`.
    bool _setAnimatorBool = false;
    std::string _animatorParameterName;
    bool _animatorParameterState = false;
};
DESCRIBE(PlayerEquipmentAction) { FIELDS(_item, _setAnimatorBool, _animatorParameterName, _animatorParameterState); }

/// Puts a tool that the player has into his hand, when the step is passed.
class Player_SetEqupment final : public PlayerEquipmentAction {
public:
    DESCRIBED(Player_SetEqupment);
    void FireAction() override
    {
        if (!_player) return;
        if (const auto slot =
                PlayerRoot::FindPart<CharacterInventory>()->Collection().GetSlot<EquipmentItemSlot>(_item))
            Equipment().PushEquipment(slot);
        TellAnimator();
    }
};
DESCRIBE(Player_SetEqupment) {}

/// Gives the player back what he held before `_item`, a second after the step is passed.
class Player_ExecuteEqupment final : public PlayerEquipmentAction {
public:
    DESCRIBED(Player_ExecuteEqupment);
    void FireAction() override
    {
        if (!_player || !_item) return;
        TellAnimator();
        Equipment().DelayCall(1, [&equipment = Equipment(), item = _item] { equipment.PopEquipment(*item); });
    }
};
DESCRIBE(Player_ExecuteEqupment) {}
