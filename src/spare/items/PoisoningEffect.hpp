#pragma once
#include "engine/object/Routine.hpp"
#include "items/effects/GameplayEffect.hpp"
#include "items/effects/MagnitudeModifier.hpp"

class CharacterSkill;

/// Poisons an actor in doses. Each dose wears off by itself; the more doses, the stronger the effect.
class PoisoningEffect final : public GameplayEffect {
public:
    DESCRIBED(PoisoningEffect);
    class Spec;

    void Activate(GameplayAttributes& attrs) override;
    void Deactivate(GameplayAttributes& attrs) override;
    /// Adds doses. If there are too many, the oldest are removed.
    void AddStacks(int count, float duration);
    int GetStackCount() const { return int(_list.size()); }
    float CalculateDuration(Object* owner) const;

private:
    Routine WearOff();
    void ApplyModificators(int oldCount);

    int _stackLength = 30;           ///< how many doses an actor can have at once
    float _damageResistance = 0.05f; ///< each dose adds this to `_damageResistanceAttribute`; below 0 = less resistance
    float _duration = 2;             ///< seconds that a dose lasts
    std::shared_ptr<IMagnitudeModifier> _durationModifier;
    Attribute _damageResistanceAttribute = Attribute::None; ///< `None` = the doses change nothing
    Attribute _stackLengthAttribute = Attribute::None;      ///< its base value is set to the number of doses

    std::vector<float> _list; ///< seconds left for each dose, the oldest first
    int _cacheCount = 0;      ///< number of doses at the last update
    Ref<GameplayAttributes> _attrs;
    RoutineId _wearingOff = 0;
};

/// Gives an actor doses of poison.
class PoisoningEffect::Spec final : public IMagnitudeApplication {
public:
    DESCRIBED(Spec);
    void Apply(GameplayAttributes& target, Object* owner) const;
    void ApplyMagnitudes(const LevelMagnitude& magnitudes) override;

private:
    Ref<CharacterSkill> _source; ///< the skill whose effects include the poison
    int _stackCount = 1;         ///< how many doses it gives
    VariableMagnitude _stackCountMagnitude = VariableMagnitude::NotUse;
};
