#pragma once
#include "engine/object/Component.hpp"
#include "spots/IActorWorkPlace.hpp"

class ResourceFinder;
class UICraftTable;

/// The workshop's table in the world: the player opens the workshop's window here. When he searches for one of its
/// products, the camera shows him this table.
class CraftTable final : public Component, public IActorWorkPlace {
public:
    DESCRIBED(CraftTable);

    void Show();
    ResourceFinder& Finder() const;

    void SetActive(SceneObject*) override {}
    bool InProgress() const override;
    bool IsComplete() const override { return false; }
    bool IsBuilded() const override { return false; }

protected:
    void OnWake() override;

private:
    Ref<ResourceFinder> _resourceFinder;

    Ref<UICraftTable> _uiCraftTable;
};
