#pragma once
#include "engine/object/Component.hpp"
#include "kernel/states/Action.hpp"
#include "kernel/states/Condition.hpp"

/// One state of a machine that is authored in a scene. It is current while its object is on; the states on its object's
/// children are its inner states.
class MonoState final : public Component {
public:
    DESCRIBED(MonoState);
    enum class HiearchyType {
        Root,        ///< no state above it, so no transitions of its own
        ParentState, ///< a state above it, and objects below
        State,       ///< nothing below it, so no entry and any-state transitions
    };
    struct Transition {
        Ref<MonoState> _targetState;
        std::vector<std::shared_ptr<Kernel::Condition>> _conditions; ///< all must be met; none = always
        DESCRIBED(Transition);
        bool operator==(const Transition&) const = default;
    };

    float GetTime() const { return _time; } ///< scaled seconds since it was entered

    // For machines that code puts together before they wake. What it has already is not added again.
    void AddAction(std::shared_ptr<Kernel::Action> action);
    void AddTransition(Transition transition); ///< to a sibling

protected:
    void OnWake() override;
    void OnEnabled() override;
    void OnFrame() override;
    void OnDisabled() override;

private:
    void SetupHiearchy();
    /// The inner state to which the transition leads now; none when it does not hold or that state is on already.
    MonoState* FindOpenTarget(const Transition& transition) const;
    static void SetState(MonoState* previousState, MonoState& target);
    MonoState* FindCurrentChild() const;

    std::vector<std::shared_ptr<Kernel::Action>> _actions;
    std::vector<Transition> _transitions;         ///< to its siblings
    std::vector<Transition> _anyStateTransitions; ///< from whichever inner state is current to another
    std::vector<Transition> _entryTransitions;    ///< to the inner states with which it begins

    HiearchyType _hiearchyType = HiearchyType::Root;
    Ref<MonoState> _rootState; ///< the one above it
    std::vector<Ref<MonoState>> _childStates;
    float _time = 0;
};
