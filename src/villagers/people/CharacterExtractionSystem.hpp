#pragma once
#include "engine/object/Component.hpp"
#include "kernel/animation/AnimationGenericPlay.hpp"
#include "resources/nodes/ExtractableResource.hpp"

class CharacterInventory;

/// Lets a villager cut down or mine a resource. What the resource drops goes straight into his inventory.
class CharacterExtractionSystem final : public Component {
public:
    DESCRIBED(CharacterExtractionSystem);

    Ref<ExtractableResource> Resource() const { return _resource; }
    void SetTarget(ExtractableResource* resource) { _resource = resource; }
    void SetDamage(float damage) { _damage = damage; }

    /// Lets him swing his tool until the target is used up, or until `StopExtract` is called.
    void PlayExtract();
    void StopExtract();
    /// Called when a swing hits.
    void OnExtract();

protected:
    void OnFrame() override;

private:
    void GetDrop(const ExtractableResource::DropData& drop);

    float _damage = 1;
    Ref<Animator> _animator;
    Ref<CharacterInventory> _inventory;
    AnimationGenericPlay _extractAnimation;
    SceneEvent<> _onPlay, _onStop;

    Ref<ExtractableResource> _resource;
    bool _isSwinging = false;
};
