#pragma once
#include "engine/object/Describe.hpp"

class ConditionValidator;
class SceneObject;

/// For kinds that let the scene say when they act.
enum class GameActionExecuteAt : int { None, Start, Complete, Awake };
ENUM_NAMES(GameActionExecuteAt, None, Start, Complete, Awake)

/// One thing that a quest step does. The kinds stand in `quest_kinds/`; they save nothing, and their waits count real
/// time and outlast the step. `owner` is the object of the `GameActionRunner` that holds it.
class GameAction : public Object {
public:
    /// Set before the first call; none unless a step runs it.
    Ref<ConditionValidator> conditionValidator;

    virtual void OnAwakeAction([[maybe_unused]] SceneObject& owner) {}
    /// The step begins: again in each run of the game in which it is open.
    virtual void OnStartAction([[maybe_unused]] SceneObject& owner) {}
    /// The step is passed. Some steps fire more than once.
    virtual void FireAction() = 0;
    virtual void OnDisableAction([[maybe_unused]] SceneObject& owner) {}
    virtual void OnDestroyAction([[maybe_unused]] SceneObject& owner) {}

    // These answer as the step says; without one it runs for the first time, and is not instantly done.
    bool IsFirstRun() const;
    bool IsInstantDone() const;
};
