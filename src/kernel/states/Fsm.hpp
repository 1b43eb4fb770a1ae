#pragma once
#include "engine/platform/Log.hpp"
#include "engine/time/Time.hpp"
#include "kernel/states/Action.hpp"
#include "kernel/states/Condition.hpp"
#include "kernel/utilities/KeyText.hpp"
#include <algorithm>

/// A state machine that is built in code; its keys are an enumeration or texts:
///     _fsm.AddState(Idle).Transition(Walk, [this] { return _target != nullptr; });
///     _fsm.AddState(Walk).Action([this] { StartToWalk(); }).Transition(Idle, [this] { return HasArrived(); });
///     _fsm.Entry(Idle);
/// Its owner updates it every frame.
template <class Key> class Fsm {
    using ConditionList = std::vector<std::shared_ptr<Kernel::Condition>>;

public:
    class State {
    public:
        explicit State(Key key) : _key(std::move(key)) {}

        State& Action(std::shared_ptr<Kernel::Action> action)
        {
            if (action && std::find(_actions.begin(), _actions.end(), action) == _actions.end())
                _actions.push_back(std::move(action));
            return *this;
        }
        State& Action(std::function<void()> onEnter, std::function<void()> onExit = {},
                      std::function<void()> onUpdate = {})
        {
            return Action(MakeOwned<Kernel::ActionFunc>(std::move(onEnter), std::move(onExit), std::move(onUpdate)));
        }
        /// Leads to another state once all conditions are met. When several transitions are possible, the one that was
        /// added last wins.
        State& Transition(Key target, ConditionList conditions = {})
        {
            _transitions.push_back({std::move(target), std::move(conditions)});
            return *this;
        }
        State& Transition(Key target, std::function<bool()> decide, ConditionList conditions = {})
        {
            conditions.insert(conditions.begin(), MakeOwned<Kernel::ConditionFunc>(std::move(decide)));
            return Transition(std::move(target), std::move(conditions));
        }

        const Key& GetKey() const { return _key; }
        float GetTime() const { return _time; } ///< scaled seconds since the state was entered

    private:
        friend class Fsm;
        struct TransitionData {
            Key target;
            ConditionList conditions;
        };
        Key _key;
        std::vector<std::shared_ptr<Kernel::Action>> _actions;
        std::vector<TransitionData> _transitions;
        float _time = 0;
        std::size_t _enteredCount = 0; ///< how many of `_actions` have been entered
    };

    /// Through `node`, actions and conditions find the other parts of their object.
    explicit Fsm(Ref<IDiNode> node = {}) : _node(node) {}

    /// Throws std::invalid_argument when the key is taken.
    State& AddState(Key key)
    {
        if (Find(key)) throw std::invalid_argument("Two states " + TextOfKey(key));
        return *_states.emplace_back(std::make_unique<State>(std::move(key)));
    }
    /// Throws std::out_of_range when no state has the key.
    State& GetState(const Key& key) const
    {
        State* const found = Find(key);
        if (!found) throw std::out_of_range("No state " + TextOfKey(key));
        return *found;
    }
    /// A state that is updated together with the current one, so its transitions work in every state. It is never
    /// entered or left itself.
    State& AnyState() { return *_anyState; }

    void Entry(const Key& key)
    {
        State* const first = _isActive ? nullptr : Need(key);
        if (!first) return;
        Wake(*_anyState);
        for (const auto& state : _states) Wake(*state);
        _isActive = true;
        _current = first;
        if (IsDebug) Log::Info("Fsm entry: " + TextOfKey(key));
        Enter(*first);
    }
    void Update()
    {
        if (!_isActive) return;
        Update(*_current);
        Update(*_anyState);
    }
    /// Goes to another state. When an action calls this while a state is being entered or left, the new call wins.
    void SetState(const Key& key)
    {
        if (!_isActive || key == GetInner().GetKey()) return;
        State* const next = Need(key);
        const int number = ++_switchCount;
        if (next && IsDebug) Log::Info("Fsm enter state: " + TextOfKey(key));
        Leave();
        if (number != _switchCount) return;
        _isActive = next != nullptr;
        if (next) Enter(*next);
    }
    void Exit()
    {
        if (!_isActive) return;
        ++_switchCount;
        Leave();
        _isActive = false;
        _current = nullptr;
    }

    bool IsActive() const { return _isActive; }
    /// None before the start. While a new state is being entered, this is still the old one.
    State* CurrentState() const { return _current; }
    // These throw std::logic_error when there is no current state.
    const Key& CurrentStateKey() const { return NeedCurrent().GetKey(); }
    float StateTime() const { return NeedCurrent().GetTime(); }
    bool IsDebug = false; ///< logs each change of state

private:
    State* Find(const Key& key) const
    {
        const auto found = std::find_if(_states.begin(), _states.end(), [&](auto& own) { return own->_key == key; });
        return found == _states.end() ? nullptr : found->get();
    }
    State* Need(const Key& key) const
    {
        State* const found = Find(key);
        if (!found) Log::Error("Not found state " + TextOfKey(key));
        return found;
    }
    const State& NeedCurrent() const
    {
        if (!_current) throw std::logic_error("The state machine is in no state");
        return *_current;
    }
    void Wake(State& state)
    {
        for (const auto& action : state._actions) action->Awake(_node);
        for (const auto& transition : state._transitions)
            for (const auto& condition : transition.conditions) condition->Awake(_node);
    }
    /// The state that `SetState` has to leave: the one that is being entered right now, or else `_current`.
    State& GetInner() const { return _entering ? *_entering : *_current; }

    void Enter(State& state)
    {
        const int number = _switchCount;
        _entering = &state;
        state._time = 0;
        for (const auto& action : state._actions) {
            ++state._enteredCount;
            action->Enter();
            if (number != _switchCount) return;
        }
        _entering = nullptr;
        _current = &state;
    }
    void Leave()
    {
        State& state = GetInner();
        _entering = nullptr;
        const std::size_t count = std::exchange(state._enteredCount, 0);
        for (std::size_t i = 0; i < count; ++i) state._actions[i]->Exit();
    }
    void Update(State& state)
    {
        state._time += Time::Delta();
        for (const auto& action : state._actions) action->Update();
        for (const auto& [target, conditions] : state._transitions)
            if (std::all_of(conditions.begin(), conditions.end(), [](auto& condition) { return condition->IsMet(); }))
                SetState(target);
    }

    Ref<IDiNode> _node;
    std::vector<std::unique_ptr<State>> _states;
    std::unique_ptr<State> _anyState = std::make_unique<State>(Key{});
    State* _current = nullptr;
    State* _entering = nullptr;
    /// Counts the changes of state. So an older change notices that an action has called `SetState` meanwhile, and
    /// stops.
    int _switchCount = 0;
    bool _isActive = false;
};
