#include "items/elements/CommonItem.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/world/KeyReferenceObject.hpp"
#include "obstacles/flamethrower/FlamethrowerActivateInteract.hpp"
#include "obstacles/flamethrower/FlamethrowerFuel.hpp"
#include "obstacles/vines/VineGroup.hpp"
#include "player/PlayerRoot.hpp"
#include "quest_kinds/shared/SeekingCondition.hpp"
#include "quests/conditions/IConditionQuestPanelRequirement.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "quests/panel/requirements/QuestResourcesRequirment.hpp"

/// Waits until a group of vines is burnt. A group that is gone counts as burnt, as only a cleared one ends.
class OnWeedBurned final : public SeekingCondition, public IConditionTutorial, public IConditionQuestPanelRequirement {
public:
    DESCRIBED(OnWeedBurned);

    void OnDisable() override { StopBlinking(); }

    void ForceCompleteCondition() override
    {
        Seek();
        if (IsDone()) return;
        if (_vineGroup && _vineGroup->IsLoaded()) _vineGroup->Clear();
        CompleteCondition();
    }

    void ShowTutorial() override
    {
        SceneObject* const target = _needTutorKey ? _tutorKey.Reference() : _tutorTarget.Get();
        CameraStaticService::ShowTutorCamera(target || !_vineGroup ? target : &_vineGroup->Owner());
        StartBlinking();
    }

    std::shared_ptr<IRequirement> GetRequirements() override
    {
        if (_questRequirment || !_requirement || _requirementCount < 1 || !FindFlamethrower()) return _questRequirment;
        _questRequirment = MakeOwned<QuestResourcesRequirment>();
        CountMissing();
        PlayerRoot::FindPart<CharacterInventory>()->Collection().OnChanged.Add(this, &OnWeedBurned::CountMissing);
        _flamethrower->onInteract.Add(this, &OnWeedBurned::CountMissing);
        return _questRequirment;
    }

private:
    void OnAfterRead() { _isGroupNamed = bool(_vineGroup); }

    bool Seek() override
    {
        if (_isWatching) return true;
        if (_needKey) _vineGroup = _key.Reference();
        const bool isGone = !_vineGroup && (_needKey ? _key.IsGone() : _isGroupNamed);
        if (isGone || (_vineGroup && _vineGroup->IsClear())) CompleteCondition();
        if (!_vineGroup || IsDone()) return false;

        _isWatching = true;
        if (_isBlinking) StartBlinking();
        _vineGroup->onDamage.Add(this, &OnWeedBurned::StopBlinking);
        _vineGroup->onDamage.Add(this, &OnWeedBurned::Report);
        _vineGroup->onLoad.Add(this, &OnWeedBurned::Report);
        _vineGroup->onClear.Add(this, &Condition::CompleteCondition);
        if (_completeOnFuelEmpty && FindFlamethrower())
            _flamethrower->onEmptyFuelInteract.Add(this, &OnWeedBurned::OnEmptyFuel);
        if (_vineGroup->IsLoaded()) Report();
        return true;
    }

    bool FindFlamethrower()
    {
        if (!_flamethrower) _flamethrower = PlayerRoot::FindPart<FlamethrowerActivateInteract>();
        return bool(_flamethrower);
    }

    void Report()
    {
        SetProgress(_vineGroup->GetLostPercentHealth());
        if (_vineGroup->IsClear() || _vineGroup->GetLostPercentHealth() >= _percentToComplete) CompleteCondition();
    }

    void OnEmptyFuel()
    {
        if (IsDone() || !_vineGroup || _vineGroup->GetLostPercentHealth() < _minPercent) return;
        _flamethrower->Fuel().UseFuel();
        if (_flamethrower->Fuel().IsEmpty()) CompleteConditionWithoutProgress();
    }

    void StartBlinking()
    {
        if (_vineGroup) _vineGroup->StartBlinking();
    }
    void StopBlinking()
    {
        if (_vineGroup) _vineGroup->StopBlinking();
    }

    /// If he carries no can, fuel that is left in the tank counts as one.
    void CountMissing()
    {
        const int carried = PlayerRoot::FindPart<CharacterInventory>()->Collection().GetAmount(_requirement);
        const int held = carried == 0 && !_flamethrower->Fuel().IsEmpty() ? 1 : carried;
        InventoryCollection required, remained;
        required.Add(_requirement, _requirementCount);
        remained.Add(_requirement, _requirementCount - held);
        _questRequirment->UpdateRequirments(std::move(required), std::move(remained));
    }

    Ref<VineGroup> _vineGroup;
    bool _needKey = false; ///< takes the vines from `_key`, not from `_vineGroup`
    KeyReferenceObject<VineGroup> _key;
    float _percentToComplete = 1; ///< the share of the vines that must be burnt: 0.5 = half
    /// Passes also when his last fuel is gone, if `_minPercent` of the vines are burnt.
    bool _completeOnFuelEmpty = false;
    float _minPercent = 0;      ///< with `_completeOnFuelEmpty`: the share that must be burnt, from 0 to 1
    bool _isBlinking = false;   ///< lets the vines blink until they burn; false: only when he asks for a hint
    bool _needTutorKey = false; ///< shows the object of `_tutorKey` as hint, not `_tutorTarget`
    KeyReferenceObject<SceneObject> _tutorKey;
    Ref<SceneObject> _tutorTarget; ///< what the hint shows; none = the vines
    Ref<CommonItem> _requirement;  ///< listed below the quest panel, `_requirementCount` of it; may be none
    int _requirementCount = 0;

    bool _isGroupNamed = false;
    bool _isWatching = false;
    Ref<FlamethrowerActivateInteract> _flamethrower;
    std::shared_ptr<QuestResourcesRequirment> _questRequirment;
};
DESCRIBE(OnWeedBurned)
{
    FIELDS(_vineGroup, _needKey, _key, _percentToComplete, _completeOnFuelEmpty, _minPercent, _isBlinking,
           _needTutorKey, _tutorKey, _tutorTarget, _requirement, _requirementCount);
}
