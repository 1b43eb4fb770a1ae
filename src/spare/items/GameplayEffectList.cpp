/*
 * Gives authored effects to the attributes found above on enabling and takes them away on
 * disabling. Waking prepares them once: each gets its source and owner, then the first level's
 * magnitudes. Removal names this component instead of the effects, so the source has to be set
 * before they are added.
 */
#include "engine/object/Component.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "items/effects/MagnitudeModifier.hpp"

/// Effects that act on the actor above while the object is on.
class GameplayEffectList final : public Component {
public:
    DESCRIBED(GameplayEffectList);

protected:
    void OnWake() override
    {
        _attrs = Owner().GetComponentInParent<GameplayAttributes>();
        // With no attributes above there is nothing to act on, so it switches itself off before
        // touching the effects.
        if (!_attrs) return SetEnabled(false);
        for (const auto& effect : _effects) {
            effect->source = this;
            effect->owner = _attrs;
        }
        // Done on waking and not on enabling, so that switching the object off and on does not
        // apply the magnitudes again.
        if (!_levels.empty()) IMagnitudeApplication::ApplyAll(_effects, _levels[0]);
    }
    void OnEnabled() override { _attrs->AddEffects(_effects); }
    void OnDisabled() override
    {
        // The attributes are missing here if `OnWake` found none.
        if (_attrs) _attrs->RemoveEffects(*this);
    }

private:
    GameplayEffects _effects;
    std::vector<LevelMagnitude> _levels; ///< only the first one counts

    Ref<GameplayAttributes> _attrs;
};
DESCRIBE(GameplayEffectList) { FIELDS(_effects, _levels); }
