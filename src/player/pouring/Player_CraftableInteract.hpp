#pragma once
#include "engine/object/Component.hpp"
#include "resources/sites/ICraftable.hpp"
#include <array>

class AudioSource;
class CharacterInventory;
class Collider;
class EventBus;
class Player_DropResourceBooster;

/// While the player stands at a building site, pours in what the site still needs, portion by portion.
class Player_CraftableInteract final : public Component {
public:
    DESCRIBED(Player_CraftableInteract);

protected:
    void OnWake() override;
    void OnPhysicsStep() override;

private:
    bool UpdateCurrentCraftable();
    void Pour(ICraftable& site, CommonItem& resource, int neededCount);
    void Throw(CommonItem& resource, const ICraftable& site);
    void PlayLandingSound(const CommonItem& resource);

    // Authored
    float _cooldown = 0; ///< seconds between portions
    LayerMask _layerMask;
    float _radius = 3.5f;           ///< metres
    bool _ignoreVoxelCount = false; ///< for testing: lets him build at once, without any items
    float _viewScale = 0.5f;        ///< scale of the items that fly to the site
    Ref<AudioSource> _audioSource;  ///< plays when an item lands; may be none

    Ref<ICraftable> _currentCraftable;
    float _pause = 0; ///< seconds until the next portion
    Ref<Player_DropResourceBooster> _dropResourceBooster;
    Ref<CharacterInventory> _inventory;
    Ref<EventBus> _bus;
    // Kept, so that looking for a site needs no new memory
    std::array<Ref<Collider>, 100> _colliders;
    std::vector<RequiredResourceInfo> _missing;
};
