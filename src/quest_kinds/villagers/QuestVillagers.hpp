#pragma once
#include "quests/actions/GameAction.hpp"
#include <vector>

class VillagerState;

/// The villagers, as conditions and actions deal with them.
struct QuestVillagers {
    static std::vector<Ref<VillagerState>> FindActive();
    /// The one whom an expedition's level is about; none when there is none.
    static VillagerState* FindAtMainGoal();
    /// Puts the point of a hint at the first entrance of the village.
    static void MoveToEntrance(SceneObject* point);
};

/// An action that does its work either when its step begins or when that is passed.
class StartOrCompleteAction : public GameAction {
public:
    DESCRIBED(StartOrCompleteAction);
    enum class TypeAction : int { OnStart, OnComplete };

    void OnStartAction(SceneObject&) final;
    void FireAction() final;

protected:
    virtual void Work() = 0;

private:
    TypeAction _typeAction = TypeAction::OnStart;
};
ENUM_NAMES(StartOrCompleteAction::TypeAction, OnStart, OnComplete)
