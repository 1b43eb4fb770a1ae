#pragma once
#include "engine/behaviour/TreeNode.hpp"
#include <optional>

/// Base of actions and conditions. Each has an agent: the object or component that it works on. The first run looks for
/// the agent and calls `OnInit`.
class Task : public TreeNode {
protected:
    /// Returns an empty text, or the reason why the task can't work. The reason is logged, the task fails, and the next
    /// run tries again.
    virtual std::string OnInit() { return {}; }
    bool Prepare();

    template <class T> bool FindAgent(Ref<T>& agent) const
    {
        if constexpr (std::is_same_v<T, SceneObject>)
            agent = &Host();
        else
            agent = Host().GetComponentInChildren<T>(SceneObject::Search::All);
        return bool(agent);
    }

private:
    virtual bool FindAgent() = 0;
    SceneObject& Host() const;

    bool _isPrepared = false;
};

/// A task that may take many frames. A run calls `OnExecute` once, `OnUpdate` in each frame including the first, and
/// `OnStop` at the end.
class ActionTaskBase : public Task {
protected:
    virtual void OnExecute() {}
    virtual void OnUpdate() {}
    virtual void OnStop(bool /*isInterrupted*/) {}

    /// Ends the run of the task. Further calls in the same run do nothing.
    void EndAction(bool isSuccess);
    /// Starts a routine that is stopped when the run of the task ends.
    void StartRoutine(Routine routine);
    /// Scaled seconds since the run began.
    float ElapsedTime() const;

private:
    Status OnTick(bool isFirst) final;
    void OnInterrupt() final { Stop(true); }
    void Stop(bool isInterrupted);

    std::optional<bool> _result;
    bool _hasBegun = false, _hasRoutines = false;
    double _startTime = 0;
};

/// A task that only answers yes or no.
class ConditionTaskBase : public Task {
protected:
    virtual bool OnCheck() = 0;

private:
    Status OnTick(bool) final { return Prepare() && OnCheck() ? Status::Success : Status::Failure; }
};

/// T is the agent's class. For a component, the agent is the first one on or below the tree's object; for
/// `SceneObject`, it is that object itself.
template <class Base, class T> class TaskWithAgent : public Base {
protected:
    T& Agent() const { return *_agent; }

private:
    bool FindAgent() final { return Task::FindAgent(_agent); }
    Ref<T> _agent;
};
template <class T = SceneObject> using ActionTask = TaskWithAgent<ActionTaskBase, T>;
template <class T = SceneObject> using ConditionTask = TaskWithAgent<ConditionTaskBase, T>;
