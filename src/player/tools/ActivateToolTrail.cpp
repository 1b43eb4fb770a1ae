#include "engine/render/particles/Trail.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "kernel/services/IDiNode.hpp"

/// Lets the tool below it draw its trail while the figure mines.
class ActivateToolTrail final : public Component {
public:
    DESCRIBED(ActivateToolTrail);

protected:
    void OnWake() override
    {
        const IDiNode& node = IDiNode::Of(Owner());
        _attrs = node.Get<GameplayAttributes>();
        _attrs->onTagsChanged.Add(this, &ActivateToolTrail::OnTagsChanged);
        node.Get<CharacterEquipment>()->OnEquipmentAdded.Add(this, &ActivateToolTrail::OnEquipmentAdded);
    }

private:
    void OnEquipmentAdded()
    {
        constexpr float delay = 0.5f; // seconds; the tool before it has left the hand by then
        DelayCall(delay, [this] {
            _trail = Owner().GetComponentInChildren<Trail>(SceneObject::Search::All);
            if (_trail) _trail->SetEnabled(false);
        });
    }

    void OnTagsChanged()
    {
        if (_trail) _trail->SetEnabled(_attrs->HasTag(GameplayTag::PickaxeActive));
    }

    Ref<GameplayAttributes> _attrs;
    Ref<Trail> _trail;
};
DESCRIBE(ActivateToolTrail) {}
