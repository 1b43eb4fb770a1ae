#pragma once
#include "engine/object/Describe.hpp"
#include <functional>

class IDiNode;

namespace Kernel {

/// What a state machine does in a state.
class Action : public Object {
public:
    DESCRIBED(Action);
    /// Called each time the machine starts.
    virtual void Awake([[maybe_unused]] Ref<IDiNode> node) {}
    virtual void Enter() {}
    virtual void Update() {}
    virtual void Exit() {}
};

class ActionFunc final : public Action {
public:
    std::function<void()> OnEnter, OnExit, OnUpdate; ///< each of them may be empty

    ActionFunc(std::function<void()> onEnter, std::function<void()> onExit, std::function<void()> onUpdate)
        : OnEnter(std::move(onEnter)), OnExit(std::move(onExit)), OnUpdate(std::move(onUpdate))
    {}
    void Enter() override { Call(OnEnter); }
    void Update() override { Call(OnUpdate); }
    void Exit() override { Call(OnExit); }

private:
    static void Call(const std::function<void()>& action)
    {
        if (action) action();
    }
};

}
