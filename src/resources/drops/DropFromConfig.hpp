#pragma once
#include "engine/object/Component.hpp"
#include "resources/drops/RequirementDropLevel.hpp"

class ExtractableResource;
class ExtractableResource_Step;
class PickUpResource;

/// Beside a node that drops nothing itself: throws the player what a table lists for the level that the node has when
/// it wakes.
class DropFromConfig final : public Component {
public:
    DESCRIBED(DropFromConfig);

    RequirementDropLevel* DropConfig() const { return _dropConfig.Get(); }
    /// Drops all at once what is otherwise spread over the steps. These pickups are lost when they are left lying.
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
