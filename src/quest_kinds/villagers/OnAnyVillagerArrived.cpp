#include "kernel/world/KeyReferenceObject.hpp"
#include "quest_kinds/villagers/QuestVillagers.hpp"
#include "quests/conditions/Condition.hpp"
#include "quests/conditions/IConditionProgressCount.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "villagers/people/VillagerState.hpp"
#include "villagers/village/VillageManager.hpp"

/// Waits until so many villagers have arrived in the village since the step began.
class OnAnyVillagerArrived final : public Condition, public IConditionTutorial, public IConditionProgressCount {
public:
    DESCRIBED(OnAnyVillagerArrived);

    void InitCondition(SceneObject&) override
    {
        _currentCount = GetSavedCount(0);
        if (_currentCount > 0) Report();
        if (_findInGeneratedChunk) _villager = QuestVillagers::FindAtMainGoal();
        if (_needVillagerKey) _villager = _villagerKey.Reference();
        if (!_saveArriveCheck || (_villager && _villager->Action() == VillagerState::ActionType::FollowPlayer))
            VillageManager::OnAnyVillagerArrived.Add(this, &OnAnyVillagerArrived::OnArrived);
        else if (!_findInGeneratedChunk)
            CompleteCondition();
        FindTutorPoint();
    }

    void OnDisable() override { VillageManager::OnAnyVillagerArrived.Remove(this, &OnAnyVillagerArrived::OnArrived); }
    void ForceCompleteCondition() override
    {
        OnDisable();
        CompleteCondition();
    }

    void ShowTutorial() override { CameraStaticService::ShowTutorCamera(FindTutorPoint()); }
    int currentCount() const override { return _currentCount; }
    int maxCount() const override { return _needVillagersCount; }

private:
    SceneObject* FindTutorPoint()
    {
        if (_needTutorKey) _tutorPoint = _tutorKey.Reference();
        if (_autoSearchTargetPosition) QuestVillagers::MoveToEntrance(_tutorPoint.Get());
        return _tutorPoint.Get();
    }

    void OnArrived()
    {
        SaveCount(++_currentCount);
        Report();
    }

    void Report()
    {
        SetProgress(_currentCount, _needVillagersCount);
        if (_currentCount >= _needVillagersCount) ForceCompleteCondition();
    }

    int _needVillagersCount = 0;
    bool _saveArriveCheck = false; ///< passes at once unless `_villager` is following the player as the step begins
    Ref<VillagerState> _villager;
    bool _needVillagerKey = false; ///< takes him from `_villagerKey`, not from `_villager`
    KeyReferenceObject<VillagerState> _villagerKey;
    /// Takes the villager who is the main goal of the expedition. If `_saveArriveCheck` finds that he is not following,
    /// the condition stays open.
    bool _findInGeneratedChunk = false;
    Ref<SceneObject> _tutorPoint; ///< what the hint shows
    bool _needTutorKey = false;   ///< shows the object of `_tutorKey` as hint, not `_tutorPoint`
    KeyReferenceObject<SceneObject> _tutorKey;
    bool _autoSearchTargetPosition = false; ///< moves the object that the hint shows to the entrance of the village

    int _currentCount = 0;
};
DESCRIBE(OnAnyVillagerArrived)
{
    FIELDS(_needVillagersCount, _saveArriveCheck, _villager, _needVillagerKey, _villagerKey, _findInGeneratedChunk,
           _tutorPoint, _needTutorKey, _tutorKey, _autoSearchTargetPosition);
}
