#include "engine/navigation/NavigationAgent.hpp"
#include "engine/platform/Log.hpp"
#include "expeditions/windows/UIExpeditionPopup.hpp"
#include "kernel/utilities/KeyText.hpp"
#include "kernel/world/KeyReferenceObject.hpp"
#include "quest_kinds/shared/SeekingCondition.hpp"
#include "quest_kinds/villagers/QuestVillagers.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "save/SaveableExtension.hpp"
#include "villagers/people/VillagerState.hpp"

/// Waits until a villager has been led home and lives there.
class OnVillagerRescued final : public SeekingCondition, public IConditionTutorial {
public:
    DESCRIBED(OnVillagerRescued);

    void InitCondition(SceneObject& owner) override
    {
        SeekingCondition::InitCondition(owner);
        if (_completeOnExit) UIExpeditionPopup::OnLeavePopupShow.Add(this, &Condition::CompleteCondition);
        FindTutorPoint();
    }

    void ForceCompleteCondition() override
    {
        if (_villager && FindTutorPoint()) PutVillagerAt(_tutorPoint->GetPosition());
        CompleteCondition();
    }

    void OverrideTargetsSavesAsComplete() override
    {
        if (FindVillager() && !_completeOnExit && !_disableOnRescue) _villager->RestoreAsRescued();
    }

    void ShowTutorial() override { CameraStaticService::ShowTutorCamera(FindTutorPoint()); }

private:
    using Phase = VillagerState::ActionType;

    bool FindVillager()
    {
        if (_useKey && _villagerStateKey.Reference()) _villager = _villagerStateKey.Reference();
        return bool(_villager);
    }

    bool Seek() override
    {
        if (!FindVillager()) return false;
        const bool isHome = _villager->Action() == Phase::SettleInVillage || _villager->Action() == Phase::Routine;
        if (isHome || (_completeIfVillagerDisabled && !_villager->Owner().IsActiveInHierarchy())) CompleteCondition();
        _villager->OnActionChanged.Add(this, &OnVillagerRescued::OnActionChanged);
        return true;
    }

    SceneObject* FindTutorPoint()
    {
        if (_useKey && _tutorPointKey.Reference()) _tutorPoint = _tutorPointKey.Reference();
        if (_autoSearchTargetPosition) QuestVillagers::MoveToEntrance(_tutorPoint.Get());
        return _tutorPoint.Get();
    }

    void OnActionChanged(Phase phase)
    {
        Log::Info(TextOfKey(phase), _villager.Get());
        if (phase != Phase::Routine) return;
        CompleteCondition();
        _villager->OnActionChanged.Remove(this, &OnVillagerRescued::OnActionChanged);
        if (!_disableOnRescue) return;
        SaveableExtension::ForceSave(*_villager); // saves pass over what is off
        _villager->Owner().SetActive(false);
    }

    void PutVillagerAt(Vector3 point) const
    {
        auto* const agent = _villager->GetComponent<NavigationAgent>();
        if (!agent || !agent->IsEnabled()) return _villager->Owner().SetPosition(point);
        if (const auto ground = Navigation::NearestPoint(point, 1)) agent->Warp(*ground);
    }

    Ref<VillagerState> _villager;
    Ref<SceneObject> _tutorPoint;           ///< what the hint shows; must be an empty object that nothing else uses
    bool _autoSearchTargetPosition = false; ///< moves `_tutorPoint` to the entrance of the village
    /// Takes villager and point from `_villagerStateKey` and `_tutorPointKey`, if the scene has them.
    bool _useKey = false;
    KeyReferenceObject<VillagerState> _villagerStateKey;
    KeyReferenceObject<SceneObject> _tutorPointKey;
    bool _completeIfVillagerDisabled = true; ///< passes also if he is switched off as the step begins
    bool _completeOnExit = false;            ///< passes also when the player is asked whether he leaves the expedition
    /// Switches him off as soon as he lives there. At the next start he is back, unless a `GOActiveStateSave` of his
    /// own remembers that he is off.
    bool _disableOnRescue = false;
};
DESCRIBE(OnVillagerRescued)
{
    FIELDS(_villager, _tutorPoint, _autoSearchTargetPosition, _useKey, _villagerStateKey, _tutorPointKey,
           _completeIfVillagerDisabled, _completeOnExit, _disableOnRescue);
}
