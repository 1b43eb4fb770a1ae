#include "expeditions/travel/ExpeditionEnterTrigger.hpp"
#include "expeditions/windows/UIExpeditionPopup.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "items/inventory/ISerializedInventoryItem.hpp"
#include "kernel/world/KeyReferenceObject.hpp"
#include "player/PlayerRoot.hpp"
#include "quest_kinds/shared/SeekingCondition.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "quests/hints/CameraStaticService.hpp"

/// Waits until the player comes near a point, or until he leaves the expedition.
class OnPlayerCloseToPoint final : public SeekingCondition, public IConditionTutorial {
public:
    DESCRIBED(OnPlayerCloseToPoint);

    void InitCondition(SceneObject& owner) override
    {
        CompleteWith(_conditionToSkip.get(), owner);
        if (_isExpedition) UIExpeditionPopup::OnLeave.Add(this, &Condition::CompleteCondition);
        SeekingCondition::InitCondition(owner);
        if (_checkHasItem && HasItem()) CompleteCondition();
    }

    void Update() override
    {
        SeekingCondition::Update();
        const Ref player = PlayerRoot::Find(); // wakes after the pieces of a level
        if (_isExpedition || !player || !_targetPoint) return;
        if (_onlyIfActive && !_targetPoint->IsActiveInHierarchy()) return;
        if (Distance(player->GetPosition(), _targetPoint->GetPosition()) < _distance) CompleteCondition();
    }

    void OnDisable() override { UIExpeditionPopup::OnLeave.Remove(this, &Condition::CompleteCondition); }
    void ShowTutorial() override { CameraStaticService::ShowTutorCamera(_targetPoint.Get()); }

private:
    bool HasItem() const
    {
        const Ref inventory = PlayerRoot::FindPart<CharacterInventory>();
        if (!inventory || !_item) return false;
        const CharacterInventoryCollection& bag = inventory->Collection();
        return bag.GetAmount(_item->Element()) + bag.CountAsEquipment(_item->Element()) >= _item->Amount();
    }

    bool Seek() override
    {
        if (_useKey && _keyTarget.Reference()) _targetPoint = _keyTarget.Reference();
        if (!_targetPoint) return false;
        const Ref exit = _isExpedition ? ExpeditionEnterTrigger::Find() : nullptr;
        if (exit) _targetPoint->SetPosition(exit->Owner().GetPosition());
        return true;
    }

    bool _useKey = false; ///< takes the point from `_keyTarget`, if the scene has it
    KeyReferenceObject<SceneObject> _keyTarget;
    Ref<SceneObject> _targetPoint;
    bool _onlyIfActive = false; ///< ignores him while `_targetPoint` is switched off
    /// Waits until he leaves the expedition, and moves `_targetPoint` to the exit, for the hint.
    bool _isExpedition = false;
    float _distance = 0;        ///< metres; he must come nearer than this
    bool _checkHasItem = false; ///< passes at once if he already has `_item`
    std::shared_ptr<ISerializedInventoryItem> _item;
    std::shared_ptr<Condition> _conditionToSkip; ///< passes also when this one is met; may be none
};
DESCRIBE(OnPlayerCloseToPoint)
{
    FIELDS(_useKey, _keyTarget, _targetPoint, _onlyIfActive, _isExpedition, _distance, _checkHasItem, _item,
           _conditionToSkip);
}
