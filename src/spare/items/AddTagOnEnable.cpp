/*
 * Looks up the attributes once on waking, then adds the authored tags on each enabling and removes
 * them on each disabling.
 */
#include "items/attributes/GameplayAttributes.hpp"

/// Gives the actor above tags while the object is on.
class AddTagOnEnable final : public Component {
public:
    DESCRIBED(AddTagOnEnable);

protected:
    void OnWake() override { _attributes = Owner().GetComponentInParent<GameplayAttributes>(); }
    void OnEnabled() override
    {
        for (const GameplayTag tag : _tags) _attributes->AddTag(tag);
    }
    void OnDisabled() override
    {
        // Goes through the same list as `OnEnabled`, which nothing here changes in between, so
        // each tag added is matched by one removal.
        for (const GameplayTag tag : _tags) _attributes->RemoveTag(tag);
    }

private:
    GameplayTags _tags;
    Ref<GameplayAttributes> _attributes;
};
DESCRIBE(AddTagOnEnable) { FIELDS(_tags); }
