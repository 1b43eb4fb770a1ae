/*
 * Gets a caged villager out of the way of the bars through events and a delayed call. Polling
 * `IsCompleted` hooks him up to the lattice; the start of the breaking plays his animation, and
 * one second later `MoveToPoint` sends the agent to the lattice's point. `OnFrame` waits for the
 * arrival and turns him to the point's rotation.
 */
#include "villagers/people/VillagerHasLattice.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/navigation/NavigationAgent.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Tween.hpp"
#include "kernel/objects/AgentExtensions.hpp"
#include "obstacles/barriers/BreakableLattice.hpp"
#include "player/character/PlayIdleAnimations.hpp"

DESCRIBE(VillagerHasLattice) { FIELDS(_animator, _agent, _playIdleAnimations, _lattice); }

bool VillagerHasLattice::IsCompleted()
{
    if (!_lattice || !_lattice->Owner().IsActiveInHierarchy() || _lattice->IsDone()) return true;
    // `exchange` returns the old flag, so the first poll goes on to subscribe and later ones leave
    // here; otherwise each poll would add the handlers again.
    if (std::exchange(_initialized, true)) return false;
    _lattice->OnLatticeStartBreaking.Add(this, &VillagerHasLattice::OnProgress);
    _lattice->OnLatticeBreak.Add(this, [this] { Log::Info("Complete Resque", this); });
    return false;
}

void VillagerHasLattice::OnProgress()
{
    constexpr float fade = 0.6f, untilHeStepsBack = 1;
    Log::Info("Start Resque", this);
    if (_playIdleAnimations) _playIdleAnimations->Owner().SetActive(false);
    _animator->CrossFade("lattice up", fade);
    Tween::Call(*this, untilHeStepsBack, [this] { MoveToPoint(); }).Unscaled();
}

void VillagerHasLattice::MoveToPoint()
{
    _agent->SetEnabled(true);
    if (_lattice && _lattice->npcPoint()) _isMoving = _agent->SetDestination(_lattice->npcPoint()->GetPosition());
}

void VillagerHasLattice::OnFrame()
{
    constexpr float turnTime = 0.2f;
    if (!_isMoving || !AgentExtensions::IsReached(*_agent)) return;
    // Cleared first, so that one walk starts one turn.
    _isMoving = false;
    Tween::Rotation(_agent->Owner(), _lattice->npcPoint()->GetRotation(), turnTime);
}
