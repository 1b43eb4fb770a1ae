#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"
#include "spare/player/battle/Health.hpp"

class Animator;
class GameplayAttributes;
class MovementEngine;
class ParticleSystem;

/// A character's health, his healing and his death. Code that deals damage has to check `IsInvulnerable` itself.
class HealthComponent final : public Component {
public:
    DESCRIBED(HealthComponent);
    static constexpr float forGood = -1;

    Health& health() { return _health; }
    bool IsInvulnerable() const { return _isInvulnerability; }

    void Heal(int value);
    /// Heals a share of the maximum health, rounded to whole points. `value`: 0 to 1, despite the name.
    void HealPercent(float value);
    void HealFull();
    /// `time`: seconds, or `forGood`. Of several times the latest call counts; nothing ends `forGood`.
    void SetInvulnerable(float time);
    void Die();

protected:
    void OnWake() override;

private:
    Health _health;
    bool _isInvulnerability = false;
    std::string _deathAnimKey;
    Ref<ParticleSystem> _healFx; ///< may be missing

    Tween _untilVulnerable;
    Ref<GameplayAttributes> _attrs;
    Ref<MovementEngine> _movementEngine;
    Ref<Animator> _animator;
};
