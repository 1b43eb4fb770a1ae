#pragma once
#include "engine/object/Component.hpp"
#include "kernel/states/Action.hpp"
#include "kernel/states/Condition.hpp"

/// One state of a state machine that is built in a scene. The state is current while its object is switched on. States
/// on child objects are its inner states.
class MonoState final : public Component {
public:
    DESCRIBED(MonoState);
    enum class HiearchyType {
        Root,        ///< the outermost state; cannot have `_transitions`
        ParentState, ///< an inner state that has child objects
        State,       ///< an inner state without child objects
    };
    struct Transition {
        Ref<MonoState> _targetState;
        std::vector<std::shared_ptr<Kernel::Condition>> _conditions; ///< all must be met; none = always
        DESCRIBED(Transition);
        bool operator==(const Transition&) const = default;
    };

    float GetTime() const { return _time; } ///< scaled seconds since it was entered

    // For state machines that are built by code. Call these before the state wakes. Duplicates are ignored.
    void AddAction(std::shared_ptr<Kernel::Action> action);
    void AddTransition(Transition transition); ///< the target must be a sibling

protected:
    void OnWake() override;
    void OnEnabled() override;
    void OnFrame() override;
    void OnDisabled() override;

private:
    void SetupHiearchy();
    /// The transition's target; none if its conditions are not met or the target is current already.
    MonoState* FindOpenTarget(const Transition& transition) const;
    static void SetState(MonoState* previousState, MonoState& target);
    MonoState* FindCurrentChild() const;

    std::vector<std::shared_ptr<Kernel::Action>> _actions;
    std::vector<Transition> _transitions;         ///< these lead to its siblings
    std::vector<Transition> _anyStateTransitions; ///< these lead from any inner state to another
    std::vector<Transition> _entryTransitions;    ///< these choose the first inner state

    HiearchyType _hiearchyType = HiearchyType::Root;
    Ref<MonoState> _rootState; ///< the state on the parent object; none for the outermost state
    std::vector<Ref<MonoState>> _childStates;
    float _time = 0;
};
