/*
 * Lets the player put out a fire in a number of cycles once the panel is paid. OnUpgrade opens the
 * spot, Rotate turns him to the fire and starts the vibration, and AddCycle counts up to Stop.
 * Rotate also blocks his mining; StopPouring undoes that and the vibration, both on an
 * interruption and at the end. A finished record or a replayed payment goes straight to
 * Stop(true).
 */
#include "obstacles/barriers/PutOutObject.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/data/Record.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/render/particles/ParticleSystem.hpp"
#include "engine/time/Tween.hpp"
#include "kernel/space/Flat.hpp"
#include "player/PlayerRoot.hpp"
#include "save/SaveableExtension.hpp"
#include "sounds/world/AudioTrigger.hpp"
#include "spots/SmartActionObject.hpp"
#include "upgrades/LevelReplay.hpp"

DESCRIBE(PutOutObject::SaveData) { FIELDS(isDone); }
DESCRIBE(PutOutObject)
{
    FIELDS(_countCycle, _so, _upgradePanel, _parentColliders, _disableGo, _collider, _fireFx, _cloudStopFx, _cloudFx,
           _audioTrigger);
    OPERATIONS(OnUpgrade, Rotate, AddCycle);
}

void PutOutObject::OnWake()
{
    _tapticBehaviour.emplace(TapticType::PourFire, HapticType::LightImpact, false, false);
    _player = PlayerRoot::Find();
    _so->OnInterupt.Add(this, &PutOutObject::StopPouring);
}

void PutOutObject::OnFirstFrame()
{
    SetCollidersEnabled(false);
    _so->Owner().SetActive(false);
    SetMiningBlocked(false);
    SaveData saved;
    if (!SaveableExtension::LoadData(*this, saved) || !saved.isDone) return;
    _upgradePanel->SetActive(false);
    OnUpgrade();
    // Comes after OnUpgrade, which outside a replay switches the spot on.
    Stop(true);
}

// _isDone is set by the payment, not by the last cycle, so a game saved between the two loads with
// the fire already out.
std::string PutOutObject::Save() { return WriteRecord(SaveData{_isDone}); }

void PutOutObject::OnUpgrade()
{
    if (std::exchange(_isDone, true)) return; // the module may replay the payment after this record
    SetCollidersEnabled(true);
    _disableGo->SetActive(false);
    // Comes after the parent colliders are switched on, so this one stays off even if it is among
    // them.
    _collider->SetEnabled(false);
    if (LevelReplay::IsUnderWay()) return Stop(true); // he has paid in an earlier game, but this record is missing
    _so->Owner().SetActive(true);
}

void PutOutObject::Rotate()
{
    constexpr float turnTime = 0.25f;
    Tween::Rotation(*_player, Quaternion::Look(Flat(Owner().GetPosition() - _player->GetPosition())), turnTime);
    SetMiningBlocked(true);
    // Keeps a repeated call from leaving two vibration loops running.
    StopRoutine(_taptic);
    _taptic = StartRoutine(Vibrate());
}

void PutOutObject::StopPouring()
{
    SetMiningBlocked(false);
    StopRoutine(_taptic);
}

void PutOutObject::AddCycle()
{
    if (_currentCountCycle == 0) _cloudStopFx->Play();
    // With _countCycle 3 the third call ends the fire; 0 or less counts as 1. Calls beyond the
    // count do not end it again.
    if (++_currentCountCycle == std::max(_countCycle, 1)) Stop(false);
}

void PutOutObject::Stop(bool instant)
{
    if (_audioTrigger) _audioTrigger->EndFor(Owner());
    // Frees the player's mining in both cases, before the instant path returns.
    StopPouring();
    _so->Owner().SetActive(false);
    if (instant) {
        _fireFx->Owner().SetActive(false);
        _cloudStopFx->Owner().SetActive(false);
        return;
    }
    _player->RequireInChildren<Animator>().CrossFade("Movement", 0.1f);
    _fireFx->Stop();
    _cloudFx->Play();
    _cloudStopFx->Stop();
}

void PutOutObject::SetCollidersEnabled(bool isEnabled) const
{
    // The search covers inactive objects too, so their colliders have the right state when they
    // appear.
    for (Collider* collider : _parentColliders->GetComponentsInChildren<Collider>(SceneObject::Search::All))
        collider->SetEnabled(isEnabled);
}

void PutOutObject::SetMiningBlocked(bool isBlocked) const
{
    auto& attributes = _player->Require<GameplayAttributes>();
    // Changes the tag only when needed, since StopPouring can run twice in a row or without a
    // Rotate before it.
    if (attributes.HasTag(GameplayTag::StopExtraction) == isBlocked) return;
    isBlocked ? attributes.AddTag(GameplayTag::StopExtraction) : attributes.RemoveTag(GameplayTag::StopExtraction);
}

Routine PutOutObject::Vibrate()
{
    for (;;) {
        _tapticBehaviour->RunTaptic();
        co_await NextFrame{};
    }
}
