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
        _previousController = _animator->GetGraph();
        Install(_controller.Get());
    }

    void Deactivate(GameplayAttributes&) override
    {
        if (_animator) Install(_previousController.Get());
    }

private:
    void Install(AnimatorGraph* graph) const
    {
        const AnimatorSavedParameters parameters(*_animator);
        _animator->SetGraph(graph);
        parameters.Apply(*_animator);
    }

    Ref<AnimatorGraph> _controller;

    Ref<Animator> _animator;
    Ref<AnimatorGraph> _previousController;
};

DESCRIBE(SwitchActorAnimationController) { FIELDS(_controller); }
