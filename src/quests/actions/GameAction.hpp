#pragma once
#include "engine/object/Describe.hpp"

class ConditionValidator;
class SceneObject;

/// When an action does its work. Only for the kinds that let the scene choose this.
enum class GameActionExecuteAt : int { None, Start, Complete, Awake };
ENUM_NAMES(GameActionExecuteAt, None, Start, Complete, Awake)

/// One thing that a quest step does. The kinds stand in `quest_kinds/`. An action saves nothing. Its waits are in real
/// time, and go on after the step has ended. `owner` is the object of the `GameActionRunner` that holds the action.
class GameAction : public Object {
public:
    /// The step to which the action belongs; may be none. Set before any function of the action is called.
    Ref<ConditionValidator> conditionValidator;

    virtual void OnAwakeAction([[maybe_unused]] SceneObject& owner) {}
    /// Called when the step begins, and again at each start of the game while the step is open.
    virtual void OnStartAction([[maybe_unused]] SceneObject& owner) {}
    /// Called when the step is passed. Some steps call it at each progress instead.
    virtual void FireAction() = 0;
    /// Whether the action lasts as long as its step, such as the text on the panel. It then fires only when the step is
    /// passed, also where the others fire at each progress.
    virtual bool EndsWithStep() const { return false; }
    virtual void OnDisableAction([[maybe_unused]] SceneObject& owner) {}
    virtual void OnDestroyAction([[maybe_unused]] SceneObject& owner) {}

    // As in `ConditionValidator`. Without a step, `IsFirstRun` returns true and the others return false.
    bool IsRepeated() const;
    bool IsFirstRun() const;
    bool IsInstantDone() const;
};
