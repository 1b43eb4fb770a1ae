/*
 * Replaces the animator's graph while the effect acts and restores the earlier one afterwards.
 * Effects that overlap form a chain through `_next`, in which each remembers the graph it found.
 * Only the end of the chain installs a graph when it stops; one that stops earlier passes its
 * remembered graph on.
 */
#include "engine/animation/Animator.hpp"
#include "engine/animation/AnimatorGraph.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "spare/kernel/objects/AnimatorSavedParameters.hpp"

/// Lets the actor move by another graph meanwhile, such as that of a ride.
class SwitchActorAnimationController final : public GameplayEffect {
public:
    DESCRIBED(SwitchActorAnimationController);

    void Activate(GameplayAttributes& attrs) override
    {
        _animator = attrs.Owner().GetComponentInChildren<Animator>();
        if (!_animator) return;
        // Has to be read before `Install`, which overwrites it in the animator.
        _previousController = _animator->GetGraph();
        Install(_controller.Get());
        // The end of the chain is the enabled effect that has no successor yet; this one is hooked
        // on behind it.
        const auto isLast = [](const auto& other) { return other.IsEnabled() && !other._next; };
        if (auto* const last = attrs.FindEffect<SwitchActorAnimationController>(isLast)) last->_next = this;
    }

    /// Who ends early hands on what he would have restored.
    void Deactivate(GameplayAttributes& attrs) override
    {
        if (!_animator) return;
        const Ref next = std::exchange(_next, nullptr);
        // Say A found graph G, and B then found A's graph. If A ends first, B's graph stays and B
        // receives G, so that B later restores G and not the graph of A.
        if (next)
            next->_previousController = _previousController;
        else
            Install(_previousController.Get());
        const auto isBefore = [this](const auto& other) { return other._next == this; };
        // Joins the neighbours on both sides so that the chain stays whole. Without a successor,
        // the one before becomes the end again.
        if (auto* const before = attrs.FindEffect<SwitchActorAnimationController>(isBefore)) before->_next = next;
    }

private:
    void Install(AnimatorGraph* graph) const
    {
        // The parameters have to be saved while the old graph is still set, and can be applied
        // only once the new one is.
        const AnimatorSavedParameters parameters(*_animator);
        _animator->SetGraph(graph);
        parameters.Apply(*_animator);
    }

    Ref<AnimatorGraph> _controller;

    Ref<Animator> _animator;
    Ref<AnimatorGraph> _previousController;
    Ref<SwitchActorAnimationController> _next; ///< the one that began while this one acted
};

DESCRIBE(SwitchActorAnimationController) { FIELDS(_controller); }
