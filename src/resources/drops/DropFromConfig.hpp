#pragma once
#include "engine/object/Component.hpp"
#include "resources/drops/RequirementDropLevel.hpp"

class ExtractableResource;
class ExtractableResource_Step;
class PickUpResource;

/// Lets the resource node on the same object drop what a table lists for the node's level. The level is read once, when
/// this component wakes.
class DropFromConfig final : public Component {
public:
    DESCRIBED(DropFromConfig);

    Ref<RequirementDropLevel> DropConfig() const { return _dropConfig; }
    /// Throws the drops of all steps at once, without a hit. Unlike pickups from hits, these are lost if the player
    /// leaves the scene without them.
    void Drop();
    void LastHitDrop();

protected:
    void OnWake() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnAfterRead() const;
    void OnStepEnd(ExtractableResource_Step* step);
    void ThrowEarned(const CommonItem& item, int count);
    PickUpResource* Throw(const CommonItem& item);

    Ref<RequirementDropLevel> _dropConfig;

    Ref<ExtractableResource> _resource;
    std::vector<RequirementDropLevel::Item> _items;
    Ref<SceneObject> _player;
};
