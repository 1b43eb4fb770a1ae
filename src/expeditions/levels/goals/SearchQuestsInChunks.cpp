#include "engine/data/Scenes.hpp"
#include "engine/time/Tween.hpp"
#include "expeditions/levels/goals/MainReward.hpp"
#include <algorithm>

/// Steps that a piece brings for one level.
class QuestGroup final : public Component {
public:
    DESCRIBED(QuestGroup);
    int GroupId() const { return _groupId; }
    const std::string& LevelName() const { return _levelName; }

private:
    int _groupId = 0; ///< lower ones are played first
    std::string _levelName;
};
DESCRIBE(QuestGroup) { FIELDS(_groupId, _levelName); }

/// What a piece does in one level besides its steps; in other levels it is switched off.
class ActionsGroup final : public Component {
public:
    DESCRIBED(ActionsGroup);
    const std::string& LevelName() const { return _levelName; }

private:
    std::string _levelName;
};
DESCRIBE(ActionsGroup) { FIELDS(_levelName); }

/// Marks where the groups of actions are gathered.
class ExpeditionActionsParent final : public Component {
public:
    DESCRIBED(ExpeditionActionsParent);
};
DESCRIBE(ExpeditionActionsParent) {}

/// Gathers the steps that the pieces bring into the quest line, and then switches that on.
class SearchQuestsInChunks final : public MainReward {
public:
    DESCRIBED(SearchQuestsInChunks);

    void Init() override
    {
        constexpr float startDelay = 0.2f; // unscaled seconds
        std::vector<QuestGroup*> groups = Scenes::FindComponents<QuestGroup>();
        std::erase_if(groups, [this](const QuestGroup* group) { return group->LevelName() != _levelName; });
        std::ranges::stable_sort(groups, {}, &QuestGroup::GroupId);
        GatherActions();
        for (const QuestGroup* group : groups) group->Owner().SetParent(_questParent.Get());
        Tween::Call(*this, startDelay, [this] { _questParent->SetActive(true); }).Unscaled();
    }

    bool IsOverOnceLeft(bool isGoalReached) const override { return isGoalReached; }
    bool IsFoundInChunks() const override { return true; }

private:
    void GatherActions() const
    {
        const auto* const parent = Scenes::FindComponent<ExpeditionActionsParent>(Scenes::Search::All);
        for (const ActionsGroup* group : Scenes::FindComponents<ActionsGroup>()) {
            if (group->LevelName() != _levelName)
                group->Owner().SetActive(false);
            else if (parent)
                group->Owner().SetParent(&parent->Owner());
        }
    }

    std::string _levelName;
    Ref<SceneObject> _questParent; ///< switched off in the scene
};
DESCRIBE(SearchQuestsInChunks) { FIELDS(_levelName, _questParent); }
