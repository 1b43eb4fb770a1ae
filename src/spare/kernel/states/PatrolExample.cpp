// How a state machine is built in code: a guard who walks up and down, and turns red while he attacks.
#include "engine/navigation/NavigationAgent.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "kernel/services/IDiNode.hpp"
#include "kernel/states/Fsm.hpp"

namespace Example {

// Holds the flags that steer the guard. The component never changes them by itself: they are set
// from outside.
class AttackDetectorDummy final : public Component {
public:
    DESCRIBED(AttackDetectorDummy);
    bool Attack = false, isDead = false;
    void SetAttack(bool value) { Attack = value; }
};

// Walks between two points that are fixed once, on waking. The object needs a `NavigationAgent`,
// which `Awake` and `HeadFor` use without a check.
class PartrolAction final : public Kernel::Action {
public:
    DESCRIBED(PartrolAction);
    void Awake(Ref<IDiNode> node) override
    {
        constexpr float reach = 3; // metres
        _agent = node->Get<NavigationAgent>();
        const SceneObject& guard = _agent->Owner();
        // Three metres behind and three ahead of where he stands now, so the way is six metres
        // long. Later turns do not move it.
        _points = {guard.GetPosition() - guard.Forward() * reach, guard.GetPosition() + guard.Forward() * reach};
    }
    // Each entry starts again with the point behind him, wherever he stopped before.
    void Enter() override { HeadFor(0); }
    void Update() override
    {
        constexpr float nearEnough = 0.3f; // metres
        // The remainder makes the index go 0, 1, 0 and so on.
        if (_agent->GetRemainingDistance() < nearEnough) HeadFor((_current + 1) % _points.size());
    }
    void Exit() override
    {
        if (_agent) _agent->ResetPath();
    }

private:
    // Stores the index together with the destination, so `_current` matches the point he is
    // heading for.
    void HeadFor(std::size_t point) { _agent->SetDestination(_points[_current = point]); }

    Ref<NavigationAgent> _agent;
    std::array<Vector3, 2> _points;
    std::size_t _current = 0;
};

class AttackAction final : public Kernel::Action {
public:
    DESCRIBED(AttackAction);
    void Awake(Ref<IDiNode> node) override { _renderer = node->Get<ModelRenderer>(); }
    void Enter() override { Paint({1, 0, 0}); }
    // Paints white, not the colour that the model had before.
    void Exit() override { Paint({1, 1, 1}); }

private:
    void Paint(Color color)
    {
        if (_renderer) _renderer->material.Set("_Color", color);
    }
    Ref<ModelRenderer> _renderer;
};

// Finds the detector once, so that derived conditions only have to read a flag in `Decide`.
class DetectorCondition : public Kernel::Condition {
public:
    void Awake(Ref<IDiNode> node) override { _detector = node->Get<AttackDetectorDummy>(); }

protected:
    Ref<AttackDetectorDummy> _detector;
};

class IsReadyToAttackCondition final : public DetectorCondition {
public:
    DESCRIBED(IsReadyToAttackCondition);
    bool Decide() override { return _detector->Attack; }
};

class IsDeadExample final : public DetectorCondition {
public:
    DESCRIBED(IsDeadExample);
    bool Decide() override { return _detector->isDead; }
};

class Npc final : public Component {
public:
    DESCRIBED(Npc);

protected:
    void OnWake() override
    {
        // Reads the same flag as the lambda below but expects false, which leads the guard back to
        // Movement. It finds its detector through the node, while the lambda uses the field
        // `AttackDetector`. Both must be the same component, or the two transitions follow
        // different flags.
        const auto hasCalmedDown = MakeOwned<IsReadyToAttackCondition>();
        hasCalmedDown->SetEquals(false);
        _fsm.emplace(&IDiNode::Of(Owner()));
        _fsm->AddState("Movement").Action(MakeOwned<PartrolAction>()).Transition("Attack", [this] {
            return AttackDetector->Attack;
        });
        _fsm->AddState("Attack").Action(MakeOwned<AttackAction>()).Transition("Movement", {hasCalmedDown});
        _fsm->Entry("Movement");
    }
    void OnFrame() override
    {
        // The machine does not exist before `OnWake`.
        if (_fsm) _fsm->Update();
    }
    void OnDestroyed() override
    {
        if (_fsm) _fsm->Exit();
    }

private:
    Ref<AttackDetectorDummy> AttackDetector;
    std::optional<Fsm<std::string>> _fsm;
};

}

DESCRIBE(Example::AttackDetectorDummy)
{
    FIELDS(Attack, isDead);
    OPERATIONS(SetAttack);
}
DESCRIBE(Example::PartrolAction) {}
DESCRIBE(Example::AttackAction) {}
DESCRIBE(Example::IsReadyToAttackCondition) {}
DESCRIBE(Example::IsDeadExample) {}
DESCRIBE(Example::Npc) { FIELDS(AttackDetector); }
