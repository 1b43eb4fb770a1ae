#pragma once
#include "items/effects/GameplayEffect.hpp"
#include "items/skills/LevelMagnitude.hpp"

/// Lets the effects that act on an actor (the `owner`) change an authored number, such as a duration.
class IMagnitudeModifier : public Object {
public:
    virtual float Apply(float value, Object* owner) const = 0;
};

struct MagnitudeModifierExtension {
    /// Without a modifier the value stays as it is.
    static float ApplyModifier(float value, const std::shared_ptr<IMagnitudeModifier>& modifier, Object* owner)
    {
        return modifier ? modifier->Apply(value, owner) : value;
    }
};

/// Applies the owner's buffs for `_metaAttribute` to the number. Only buffs with the source tag `UseBuffForEvaluateVar`
/// count.
class OwnerMetaAttributeModifier final : public IMagnitudeModifier {
public:
    DESCRIBED(OwnerMetaAttributeModifier);
    float Apply(float value, Object* owner) const override;

private:
    Attribute _metaAttribute = Attribute::None;
};

/// An effect whose numbers depend on the skill's level or the tool's tier.
class IMagnitudeApplication {
public:
    virtual ~IMagnitudeApplication() = default;
    /// Called once, before the effect acts.
    virtual void ApplyMagnitudes(const LevelMagnitude& magnitudes) = 0;

    /// Calls `ApplyMagnitudes` on each effect that is an `IMagnitudeApplication`.
    static void ApplyAll(const GameplayEffects& effects, const LevelMagnitude& magnitudes)
    {
        for (const auto& effect : effects)
            if (auto* const application = dynamic_cast<IMagnitudeApplication*>(effect.get()))
                application->ApplyMagnitudes(magnitudes);
    }
};
