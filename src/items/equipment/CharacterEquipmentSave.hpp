#pragma once
#include "items/equipment/CharacterEquipment.hpp"
#include "save/ISaveable.hpp"

class CharacterInventory;

/// Saves what an actor wears, and puts it on him again when the game is loaded. The items themselves are saved with his
/// inventory.
class CharacterEquipmentSave final : public Component, public ISaveable {
public:
    DESCRIBED(CharacterEquipmentSave);
    static constexpr int order = 1; ///< wakes after the inventory has loaded
    struct SaveData {
        std::vector<std::string> EquipedItems; ///< names of the items
        DESCRIBED(SaveData);
    };

    std::string Save() override;
    SaveableKeySource Source() const override;

protected:
    void OnWake() override;

private:
    Ref<CharacterInventory> _inventory;
    Ref<CharacterEquipment> _equipment;
    bool _externalSave = false; ///< keeps the equipment from scene to scene
    std::string _externalKey;   ///< the key of the record that scenes share
};
