#include "engine/time/Tween.hpp"
#include "items/elements/CommonItem.hpp"
#include "kernel/world/KeyReferenceObject.hpp"
#include "player/PlayerRoot.hpp"
#include "quest_kinds/shared/MissingItems.hpp"
#include "quest_kinds/villagers/QuestVillagers.hpp"
#include "quests/conditions/Condition.hpp"
#include "quests/conditions/IConditionHasTarget.hpp"
#include "quests/conditions/IConditionProgressCount.hpp"
#include "quests/conditions/IConditionQuestPanelRequirement.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "villagers/people/VillagerState.hpp"

/// Waits until a villager has been rescued, or so many of several.
class OnSaveNpc final : public Condition,
                        public IConditionTutorial,
                        public IConditionProgressCount,
                        public IConditionHasTarget,
                        public IConditionQuestPanelRequirement {
public:
    DESCRIBED(OnSaveNpc);

    void InitCondition(SceneObject&) override
    {
        constexpr float untilTheyHaveLoaded = 0.025f;
        FindOne();
        _currentCount = GetSavedCount(0);
        if (_findAllVillagers && _currentCount > 0) Report();
        Tween::Call(*this, untilTheyHaveLoaded, [this] { _findAllVillagers ? WatchAll() : WatchOne(); });
    }

    void ShowTutorial() override
    {
        if (!_findAllVillagers) return CameraStaticService::ShowTutorCamera(target().Get());
        const Ref player = PlayerRoot::Find();
        std::erase(_villagers, nullptr);
        if (!player || _villagers.empty()) return;
        const auto distance = [player](const Ref<VillagerState>& villager) {
            return Distance(villager->Owner().GetPosition(), player->GetPosition());
        };
        CameraStaticService::ShowTutorCamera(&(*std::ranges::min_element(_villagers, {}, distance))->Owner());
    }

    int currentCount() const override { return _currentCount; }
    int maxCount() const override { return _needVillagersCount; }
    Ref<SceneObject> target() const override { return _villagerState ? &_villagerState->Owner() : nullptr; }
    std::shared_ptr<IRequirement> GetRequirements() override
    {
        return _missing.Follow(_requirement.Get(), _requirementCount);
    }

private:
    static bool NeedsHelp(const Ref<VillagerState>& villager)
    {
        return villager && villager->Action() == VillagerState::ActionType::NeedHelp;
    }

    void FindOne()
    {
        if (_useKey && _villagerStateKey.Reference()) _villagerState = _villagerStateKey.Reference();
        if (_findInGeneratedChunk) _villagerState = QuestVillagers::FindAtMainGoal();
    }

    void WatchOne()
    {
        if (!_villagerState) FindOne(); // the step itself may have brought him by now
        if (!NeedsHelp(_villagerState) || !_villagerState->Owner().IsActiveInHierarchy()) return CompleteCondition();
        _villagerState->OnActionChanged.Add(this, &Condition::CompleteCondition);
    }

    void WatchAll()
    {
        if (!_manualListing) _villagers = QuestVillagers::FindActive();
        std::erase_if(_villagers, [](const auto& villager) { return !NeedsHelp(villager); });
        for (const Ref<VillagerState>& villager : _villagers)
            villager->OnActionChanged.Add(this, [this, villager](VillagerState::ActionType) { OnRescued(villager); });
        PassIfNobodyIsLeft();
    }

    void OnRescued(const Ref<VillagerState>& villager)
    {
        if (std::erase(_villagers, villager) == 0) return;
        SaveCount(++_currentCount);
        Report();
        PassIfNobodyIsLeft();
    }

    /// Who was freed before the step began is not counted.
    void PassIfNobodyIsLeft()
    {
        std::erase(_villagers, nullptr);
        if (_villagers.empty()) CompleteCondition();
    }

    void Report()
    {
        SetProgress(_currentCount, _needVillagersCount);
        if (_currentCount >= _needVillagersCount) CompleteCondition();
    }

    Ref<VillagerState> _villagerState; ///< the one who must be rescued, without `_findAllVillagers`
    bool _useKey = false;              ///< takes him from `_villagerStateKey`, if the scene has him
    KeyReferenceObject<VillagerState> _villagerStateKey;
    bool _findInGeneratedChunk = false; ///< takes the villager who is the main goal of the expedition
    /// Waits until `_needVillagersCount` of all who need help have been rescued, or nobody needs help any more.
    bool _findAllVillagers = false;
    bool _manualListing = false; ///< with `_findAllVillagers`: counts only those in `_villagers`
    std::vector<Ref<VillagerState>> _villagers;
    int _needVillagersCount = 0;
    Ref<CommonItem> _requirement; ///< listed below the quest panel, `_requirementCount` of it; may be none
    int _requirementCount = 0;

    int _currentCount = 0;
    MissingItems _missing;
};
DESCRIBE(OnSaveNpc)
{
    FIELDS(_villagerState, _useKey, _villagerStateKey, _findInGeneratedChunk, _findAllVillagers, _manualListing,
           _villagers, _needVillagersCount, _requirement, _requirementCount);
}
