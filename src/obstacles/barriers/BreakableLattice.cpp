/*
 * Breaks the bars of a cage in steps that are called from outside, with _isDone as the lasting
 * state. PlayAnimation brings in the gas can and the spot, the taptic calls frame the cutting,
 * PushLattice hands the bars to physics, and CompleteBreak clears spot and can away. On wake,
 * finished bars skip all of this and are simply switched off.
 */
#include "obstacles/barriers/BreakableLattice.hpp"
#include "engine/data/Record.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/time/Tween.hpp"
#include "resources/pickups/ExpeditionTreasureType.hpp"
#include "save/SaveableExtension.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "spots/SmartActionObject.hpp"
#include "ui/widgets/AnimatedEdges.hpp"
#include "upgrades/conditions/UIConditionModule.hpp"

DESCRIBE(BreakableLattice)
{
    FIELDS(_pushForce, _upgradePanel, _edges, _so, _latice, _dirPoint, _collider, _gasCanPosition, _npcPoint,
           _uiCondition, _emptyOnceFound);
    OPERATIONS(PlayAnimation, StartTaptic, StopTaptic, PushLattice, CompleteBreak, OnChanged);
}
DESCRIBE(BreakableLattice::SaveData) {}

static constexpr float gasCanTime = 0.2f;

void BreakableLattice::OnWake()
{
    _tapticBehaviour.emplace(TapticType::WeldWireMesh, HapticType::LightImpact, false, false);
    _so->Owner().SetActive(false);
    // Vibrate never ends by itself, so both ways of leaving the spot have to stop it.
    _so->OnInterupt.Add(this, &BreakableLattice::StopTaptic);
    _so->OnComplete.Add(this, &BreakableLattice::StopTaptic);
    SaveData saved;
    // The |= keeps a true that RestoreAsBroken set before the wake.
    _isDone |= SaveableExtension::LoadData(*this, saved) || (_emptyOnceFound && _emptyOnceFound->IsComplete());
    if (!_isDone) return;
    if (_edges) _edges->Owner().SetActive(false);
    _latice->SetActive(false);
    _upgradePanel->SetActive(false);
}

std::string BreakableLattice::Save() { return _isDone ? WriteRecord(SaveData{}) : ""; }

void BreakableLattice::PlayAnimation()
{
    if (_isDone) return;
    if (_edges) _edges->Hide(true);
    _gasCanPosition->SetActive(true);
    Tween::Scale(*_gasCanPosition, 1, gasCanTime).From(0.f);
    _so->Owner().SetActive(true);
    OnLatticeStartBreaking();
}

void BreakableLattice::StartTaptic()
{
    // Without this, a second start would leave the first loop running with its id lost.
    StopTaptic();
    _taptic = StartRoutine(Vibrate());
}

Routine BreakableLattice::Vibrate()
{
    for (;;) {
        _tapticBehaviour->RunTaptic();
        co_await NextFrame{};
    }
}

void BreakableLattice::PushLattice()
{
    constexpr float untilItLies = 2;
    // Lets the push happen once. The flag is also set before the save below, so that Save writes
    // the record.
    if (std::exchange(_isDone, true)) return;
    const Ref<Body> bars = _latice->GetComponent<Body>();
    // Physics must take over first: a kinematic body is not moved by its velocity.
    bars->isKinematic = false;
    bars->velocity += _dirPoint->Forward() * _pushForce;
    User::GetData().SaveDataAsync();
    OnLatticeBreak();
    // Two seconds of real time later the bars are frozen where they lie and the collider is
    // switched off.
    Tween::Call(*this, untilItLies, [this, bars] {
        bars->isKinematic = true;
        _collider->SetEnabled(false);
    }).Unscaled();
}

void BreakableLattice::CompleteBreak()
{
    _so->Owner().SetActive(false);
    // The can is switched off only after it has shrunk to nothing.
    Tween::Scale(*_gasCanPosition, 0, gasCanTime).From(1.f).OnComplete([can = _gasCanPosition] {
        can->SetActive(false);
    });
}

void BreakableLattice::OnChanged()
{
    if (_uiCondition) _uiCondition->UpdateSlots();
}
