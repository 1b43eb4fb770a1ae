#pragma once
#include "engine/object/Describe.hpp"

class ConditionValidator;
class SceneObject;

/// When an action does its work, for kinds that leave the choice to the scene.
enum class GameActionExecuteAt : int { None, Start, Complete, Awake };
ENUM_NAMES(GameActionExecuteAt, None, Start, Complete, Awake)

/// One thing that a quest step does. The kinds stand in `quest_kinds/`. They save nothing. Their waits count real time,
/// and go on after the step has ended. `owner` is the object of the `GameActionRunner` that holds the action.
class GameAction : public Object {
public:
    /// The step that runs the action, if one does. Set before the first call.
    Ref<ConditionValidator> conditionValidator;

    virtual void OnAwakeAction([[maybe_unused]] SceneObject& owner) {}
    /// Called when the step begins, and again at each start of the game while the step is open.
    virtual void OnStartAction([[maybe_unused]] SceneObject& owner) {}
    /// Called when the step is passed. Some steps call it at each progress instead.
    virtual void FireAction() = 0;
    virtual void OnDisableAction([[maybe_unused]] SceneObject& owner) {}
    virtual void OnDestroyAction([[maybe_unused]] SceneObject& owner) {}

    // These two ask the step. An action without a step counts as run for the first time, and as not instantly done.
    bool IsFirstRun() const;
    bool IsInstantDone() const;
};
