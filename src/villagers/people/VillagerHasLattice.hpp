#pragma once
#include "engine/object/Component.hpp"

class Animator;
class BreakableLattice;
class NavigationAgent;
class PlayIdleAnimations;

/// Lets a caged villager step back from the bars when the player starts to cut them.
class VillagerHasLattice final : public Component {
public:
    DESCRIBED(VillagerHasLattice);
    /// Whether he is free. To be called at least once while he is caged, or he will not step back.
    bool IsCompleted();

protected:
    void OnFrame() override;

private:
    void OnProgress();
    void MoveToPoint();

    Ref<Animator> _animator;
    Ref<NavigationAgent> _agent;
    Ref<PlayIdleAnimations> _playIdleAnimations;
    Ref<BreakableLattice> _lattice;

    bool _isMoving = false, _initialized = false;
};
