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
    /// Whether he is free. The first call that returns false also subscribes to the events of the bars.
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
