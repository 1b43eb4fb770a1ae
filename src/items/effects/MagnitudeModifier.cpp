/*
 * Runs a number through the owner's active effects by way of a temporary variable, so the actor's
 * own attributes stay untouched.
 */
#include "items/effects/MagnitudeModifier.hpp"
#include "items/attributes/GameplayAttributes.hpp"

DESCRIBE(OwnerMetaAttributeModifier) { FIELDS(_metaAttribute); }

float OwnerMetaAttributeModifier::Apply(float value, Object* owner) const
{
    const auto* const attributes = dynamic_cast<const GameplayAttributes*>(owner);
    // Any other owner, or none, leaves the number unchanged.
    if (!attributes) return value;
    BuffVariable variable(value);
    attributes->EvaluateVars({{_metaAttribute, &variable}}, {GameplayTag::UseBuffForEvaluateVar});
    return variable.value();
}
