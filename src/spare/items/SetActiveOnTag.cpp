#include "items/attributes/GameplayAttributes.hpp"

/// Switches objects on while the actor above has certain tags, and off while he has all of the excluding ones.
class SetActiveOnTag final : public Component {
public:
    DESCRIBED(SetActiveOnTag);
    void UpdateActivity()
    {
        const bool isWanted = _attrs->HasTags(_tags) != _inverse;
        SetTargets(isWanted && !_attrs->HasTags(_exludeTags));
    }

protected:
    void OnWake() override { _attrs = Owner().GetComponentInParent<GameplayAttributes>(); }
    void OnEnabled() override
    {
        UpdateActivity();
        _attrs->onTagsChanged.Add(this, &SetActiveOnTag::OnTagsChanged);
    }
    void OnDisabled() override
    {
        _attrs->onTagsChanged.Remove(this, &SetActiveOnTag::OnTagsChanged);
        SetTargets(false);
    }

private:
    void OnTagsChanged()
    {
        if (IsLive()) UpdateActivity();
    }
    void SetTargets(bool isActive) const
    {
        for (const auto& target : _targets) target->SetActive(isActive);
    }

    bool _inverse = false;
    GameplayTags _exludeTags; ///< without any the targets stay off
    GameplayTags _tags;
    std::vector<Ref<SceneObject>> _targets;

    Ref<GameplayAttributes> _attrs;
};
DESCRIBE(SetActiveOnTag)
{
    FIELDS(_inverse, _exludeTags, _tags, _targets);
    OPERATIONS(UpdateActivity);
}
