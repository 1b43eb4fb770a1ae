/*
 * Stores the names of worn items and, on waking, looks each name up in the inventory and wears the
 * slot found there. The inventory must therefore have loaded first.
 */
#include "items/equipment/CharacterEquipmentSave.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "save/SaveableExtension.hpp"

DESCRIBE(CharacterEquipmentSave::SaveData) { FIELDS(EquipedItems); }
DESCRIBE(CharacterEquipmentSave) { FIELDS(_inventory, _equipment, _externalSave, _externalKey); }

void CharacterEquipmentSave::OnWake()
{
    // The key must be set before `LoadData` looks for the record.
    if (_externalSave) SaveableExtension::SetKey(*this, _externalKey);
    SaveData data;
    const bool hasRecord = SaveableExtension::LoadData(*this, data);
    if (hasRecord && !_inventory->IsLoaded()) // the bag is always saved together with this
        return SaveDamage::Report(_externalKey, "The save tells what he wears, but not what he has");
    for (const std::string& name : data.EquipedItems) {
        const auto slot = _inventory->Collection().GetSlot<EquipmentItemSlot>(name);
        if (!slot)
            SaveDamage::Report(name, "Сохраненного эквипа в инвентаре не найдено");
        else if (slot->Data() && !slot->Data()->DisableEquipOnLoad())
            _equipment->WearEquipment(slot);
    }
}

std::string CharacterEquipmentSave::Save()
{
    SaveData data;
    // An item worn without being in the inventory is left out, because `OnWake` could not find its
    // slot there.
    for (const auto& slot : _equipment->AllSlots())
        if (_inventory->Collection().Has(slot->element, 1)) data.EquipedItems.push_back(slot->element->name);
    return WriteRecord(data);
}

SaveableKeySource CharacterEquipmentSave::Source() const
{
    return _externalSave ? SaveableKeySource::ExternalSave : SaveableKeySource::SceneSave;
}
