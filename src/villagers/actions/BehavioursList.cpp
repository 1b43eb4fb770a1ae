/*
 * Runs child actions as a single one. In sequence, a routine enters a child and looks in each
 * frame whether it is complete before it goes on; in parallel, all are entered together and their
 * OnComplete calls are counted. Exit stops the routine and interrupts the children.
 */
#include "engine/Engine.hpp"
#include "engine/object/SceneObject.hpp"
#include "kernel/services/IDiNode.hpp"
#include "spots/SmartActionObjectBehaviour.hpp"

/// Several actions as one: one after the other, or all at once. It ends when all have.
class BehavioursList final : public SmartActionObjectBehaviour {
public:
    DESCRIBED(BehavioursList);
    enum class RunType : int { Sequence, Parallel };

protected:
    void Enter(SceneObject& actor, IDiNode& container) override
    {
        if (_runType == RunType::Sequence) return void(StartRoutine(*this, RunSequence(&actor, &container)));
        _completeCount = 0;
        // All are subscribed before the first is entered, as a child may complete while it is
        // being entered and would otherwise not be counted.
        for (const auto& child : _list) child->OnComplete.Add(this, &BehavioursList::OnChildComplete);
        for (const auto& child : _list) EnterChild(*child, actor, container);
        // Without children, no OnComplete would ever come to end the action.
        if (_list.empty()) EndAction();
    }

    void Exit(bool) override
    {
        // Otherwise the sequence would go on entering children after the exit.
        Engine::Get().routines.StopAllOf(*this);
        for (const auto& child : _list) {
            // Comes before the interrupt, so that a child that reports its end there no longer
            // counts.
            child->OnComplete.Remove(this, &BehavioursList::OnChildComplete);
            child->InteruptInternal();
        }
    }

private:
    void EnterChild(SmartActionObjectBehaviour& child, SceneObject& actor, IDiNode& container) const
    {
        if (IsActionLoaded()) child.MarkActionAsLoaded();
        child.EnterInternal(actor, container);
    }

    Routine RunSequence(Ref<SceneObject> actor, Ref<IDiNode> container)
    {
        for (const auto& child : _list) {
            EnterChild(*child, *actor, *container);
            while (!child->IsComplete()) co_await NextFrame{};
        }
        EndAction();
    }

    void OnChildComplete()
    {
        if (++_completeCount == _list.size()) EndAction();
    }

    RunType _runType = RunType::Sequence;
    std::vector<std::shared_ptr<SmartActionObjectBehaviour>> _list;

    std::size_t _completeCount = 0;
};
ENUM_NAMES(BehavioursList::RunType, Sequence, Parallel)
DESCRIBE(BehavioursList) { FIELDS(_runType, _list); }
