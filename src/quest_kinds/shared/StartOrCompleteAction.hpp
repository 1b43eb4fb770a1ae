#pragma once
#include "quests/actions/GameAction.hpp"

/// An action that does its work either when its step begins or when the step is passed.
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
