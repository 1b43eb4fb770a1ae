#pragma once
#include "engine/object/Routine.hpp"
#include "items/effects/GameplayEffect.hpp"
#include "items/effects/MagnitudeModifier.hpp"

class CharacterSkill;

/// Poison in doses, each of which wears off by itself. What they do to the actor grows with their number.
class PoisoningEffect final : public GameplayEffect {
public:
    DESCRIBED(PoisoningEffect);
    class Spec;

    void Activate(GameplayAttributes& attrs) override;
    void Deactivate(GameplayAttributes& attrs) override;
    /// Adds doses. The oldest ones go when there are too many.
    void AddStacks(int count, float duration);
    int GetStackCount() const { return int(_list.size()); }
    float CalculateDuration(Object* owner) const;

private:
    Routine WearOff();
    void ApplyModificators(int oldCount);

    int _stackLength = 30;           ///< doses at most
    float _damageResistance = 0.05f; ///< added by each dose
    float _duration = 2;             ///< seconds that a dose lasts
    std::shared_ptr<IMagnitudeModifier> _durationModifier;
    Attribute _damageResistanceAttribute = Attribute::None; ///< that the doses change
    Attribute _stackLengthAttribute = Attribute::None;      ///< whose base is their number

    std::vector<float> _list; ///< seconds that each has left, the oldest first
    int _cacheCount = 0;      ///< at the last update
    Ref<GameplayAttributes> _attrs;
    RoutineId _wearingOff = 0;
};

/// What gives an actor doses of poison.
class PoisoningEffect::Spec final : public IMagnitudeApplication {
public:
    DESCRIBED(Spec);
    void Apply(GameplayAttributes& target, Object* owner) const;
    void ApplyMagnitudes(const LevelMagnitude& magnitudes) override;

private:
    Ref<CharacterSkill> _source; ///< whose effects hold the poison
    int _stackCount = 1;         ///< doses
    VariableMagnitude _stackCountMagnitude = VariableMagnitude::NotUse;
};
