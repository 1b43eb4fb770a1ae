#pragma once
#include "engine/object/Routine.hpp"
#include "items/effects/GameplayEffect.hpp"
#include "items/effects/MagnitudeModifier.hpp"

/// Changes attributes and tags of an actor. The changes are applied while the actor's own tags allow it: see
/// `requireTags`.
class UniversalEffect final : public GameplayEffect, public IMagnitudeApplication {
public:
    DESCRIBED(UniversalEffect);
    enum class DirationType : int { Instant, HasDuration, Infinity };
    struct Tags {
        GameplayTags selfTags;    ///< these describe the effect itself
        GameplayTags added;       ///< the actor gets these while the effect is applied
        GameplayTags removed;     ///< the actor loses these while the effect is applied
        GameplayTags requireTags; ///< the effect is applied only while the actor has all of these
        GameplayTags ignoreTargs; ///< the effect is applied only while the actor has none of these
        DESCRIBED(Tags);
    };
    struct Application {
        float chanceToApplyToTarget = 1;
        GameplayTags requireTags, ignoreTargs; ///< checked only once, when the effect is added
        DESCRIBED(Application);
    };
    struct Staking {
        GameplayTag tag = GameplayTag::None;
        DESCRIBED(Staking);
    };

    /// Asked once, when the effect is added: chance and the actor's tags decide, as `Application` says.
    bool CanApply(GameplayAttributes& attrs) override;
    /// Ends older effects with the same stacking tag.
    void Activate(GameplayAttributes& attrs) override;
    void Deactivate(GameplayAttributes& attrs) override;
    bool HasAllSelfTags(const GameplayTags& tags) const override;

    void ApplyMagnitudes(const LevelMagnitude& magnitudes) override;
    /// Multiplies the duration and all buffs.
    void ApplyMultiplier(float multiplier);
    void SetCurrentStackLength(int length);

    // These apply the buffs to the given numbers, not to the actor.
    void EvaluateVars(const AttributeVars& vars, const GameplayTags& sourceTags) const;
    void EvaluateVarsWithMagnitudes(const AttributeVars& vars, const std::vector<LevelMagnitude>& levelMagnitudes,
                                    int level) const;

private:
    void CheckState();
    void OnTagsChanged();
    void SetApplied(bool isApplied);

    DirationType _dirationType = DirationType::Infinity;
    float _duration = 1; ///< seconds; only used with `HasDuration`
    /// `_duration` is multiplied by this number of the skill's level or the tool's tier.
    VariableMagnitude _durationMagnitude = VariableMagnitude::NotUse;
    std::shared_ptr<IMagnitudeModifier> _durationModifier;
    std::vector<Buff> _buffs;
    Tags _tags;
    Application _application;
    Staking _staking;
    int _stackLength = 1; ///< `SetCurrentStackLength` multiplies duration and buffs by `length` / `_stackLength`

    bool _isActive = false;
    bool _enable = false; ///< whether the changes are applied now
    bool _ignoreTagChanged = false;
    Ref<GameplayAttributes> _attrs;
    RoutineId _ending = 0;
};
ENUM_NAMES(UniversalEffect::DirationType, Instant, HasDuration, Infinity)
