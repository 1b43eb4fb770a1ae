/*
 * Adds effects, timed protection and death to a plain `Health`. Healing plays particles, and dying
 * changes tags, movement and animation. `Die` runs only when called, since nothing here ties it to
 * the health reaching zero.
 */
#include "spare/player/battle/HealthComponent.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/render/particles/ParticleSystem.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "kernel/services/IDiNode.hpp"
#include "player/movement/MovementEngine.hpp"

DESCRIBE(HealthComponent)
{
    FIELDS(_health, _isInvulnerability, _deathAnimKey, _healFx);
    OPERATIONS(Heal, HealPercent, HealFull, SetInvulnerable, Die);
}

void HealthComponent::OnWake()
{
    const IDiNode& node = IDiNode::Of(Owner());
    // A character may lack movement or an animator, so `Die` tests for both.
    _movementEngine = node.TryGet<MovementEngine>();
    _animator = node.TryGet<Animator>();
    _attrs = node.Get<GameplayAttributes>();
}

void HealthComponent::Heal(int value)
{
    _health.Heal(float(value));
    if (_healFx) _healFx->Play();
}

// A half goes to the even number in the usual rounding mode: 0.25 of 50 is 12.5 and heals 12.
void HealthComponent::HealPercent(float value) { Heal(int(std::nearbyint(_health.max() * value))); }

void HealthComponent::HealFull()
{
    _health.SetMax();
    if (_healFx) _healFx->Play();
}

void HealthComponent::SetInvulnerable(float time)
{
    if (time <= 0 && time != forGood) return;
    // Protection without a running timer is for good, also when the flag was already set in the
    // scene.
    const bool isForGood = _isInvulnerability && !_untilVulnerable.IsRunning();
    if (isForGood) return;
    _isInvulnerability = true;
    // The old timer would end the new protection too early: 5 seconds, followed 2 seconds later by
    // 10, must end at 12 and not at 5.
    _untilVulnerable.Kill();
    if (time > 0) _untilVulnerable = Tween::Call(*this, time, [this] { _isInvulnerability = false; });
}

void HealthComponent::Die()
{
    constexpr float fade = 0.25f; // seconds
    _attrs->SetEneableAllGameplayEffects(false);
    _attrs->AddTag(GameplayTag::Died);
    if (_movementEngine) {
        _movementEngine->SetInput({});
        _movementEngine->lookAtTarget = nullptr;
        _movementEngine->SetKinematic(true);
    }
    if (!_animator) return;
    _animator->CrossFade(_deathAnimKey, fade);
    // These layers would otherwise lay their own poses over the death animation.
    for (const int upperLayer : {1, 2}) _animator->SetLayerWeight(upperLayer, 0);
}
