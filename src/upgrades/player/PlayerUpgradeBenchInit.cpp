/*
 * On its first frame, hands one pair of equipment and inventory to each live bench that the world
 * lists at that moment; without a world, nothing happens.
 */
#include "items/equipment/CharacterEquipment.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "upgrades/bench/UpgradeBenchEquipment.hpp"
#include "world/World.hpp"

/// Tells all benches of the scene whose tools they sharpen.
class PlayerUpgradeBenchInit final : public Component {
public:
    DESCRIBED(PlayerUpgradeBenchInit);
    static constexpr int order = -10;

protected:
    void OnFirstFrame() override
    {
        // Both fields must be set as soon as there is a bench, because they are dereferenced here.
        if (const Ref world = World::GetActualWorld())
            for (const auto& bench : world->All<UpgradeBenchEquipment>())
                if (bench) bench->SetEquipmentAndInventory(*_equipment, *_inventory);
    }

private:
    Ref<CharacterEquipment> _equipment;
    Ref<CharacterInventory> _inventory;
};

DESCRIBE(PlayerUpgradeBenchInit) { FIELDS(_equipment, _inventory); }
