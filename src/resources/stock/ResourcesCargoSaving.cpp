#include "engine/platform/Log.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/elements/InventoryRoot.hpp"
#include "kernel/assets/RootDatabase.hpp"
#include "resources/stock/ResourceCargoObject.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "save/SaveableExtension.hpp"

DESCRIBE(ResourcesCargoSaveData::ResourceSlot) { FIELDS(resource, pos, amountData); }
DESCRIBE(ResourcesCargoSaveData) { FIELDS(slots, resourcesGenerated); }

static std::string WriteCargoCell(CargoCell cell, const std::string& between)
{
    return std::to_string(cell.x) + between + std::to_string(cell.y) + between + std::to_string(cell.z);
}

std::string ResourcesCargo::Save()
{
    if (!_isLoad) return {}; // before the load, the stored record still holds
    ResourcesCargoSaveData record{{}, _onStartGenerated};
    for (const CargoCell cell : _grid.Cells(CargoGrid::Order::XZY))
        if (const ResourceCargoObject* const object = _grid.At(cell))
            record.slots.push_back({object->Data()->name, cell, object->amountData});
    return WriteRecord(record);
}

void ResourcesCargo::Load()
{
    if (!_save) return;
    if (ResourcesCargoSaveData record; SaveableExtension::LoadData(*this, record)) {
        _onStartGenerated = record.resourcesGenerated;
        for (const auto& slot : record.slots) try {
                Restore(slot);
            } catch (const std::exception& error) {
                Log::Error(Owner().name + " + " + slot.resource + ":::" + WriteCargoCell(slot.pos, "+") + ", " +
                               WriteCargoCell(maxResources, " + ") + " + " + error.what(),
                           this);
            }
        onUpdateAmount();
        if (debug) {
            Log::Info(std::to_string(record.slots.size()), this);
            Log::Info(std::to_string(FillSlots()), this);
        }
    }
    _isLoad = true;
    OnLoad();
}

void ResourcesCargo::Restore(const ResourcesCargoSaveData::ResourceSlot& slot)
{
    auto* item = dynamic_cast<CommonItem*>(RootDatabase::Get<InventoryRoot>()->FindElement(slot.resource));
    if (!item || slot.amountData.FilledAmount() < 0) return SaveDamage::Report(SaveableExtension::GetKey(*this, ""));
    // Since the save an update may have put another item here, and nobody could take the old one away.
    if (!collectableResources && _cargoResourceType) item = _cargoResourceType.Get();
    if (!HasEmptySlot()) return;
    const std::optional<CargoCell> cell = FindCellToRestore(slot.pos);
    if (!cell)
        return SaveDamage::Report(SaveableExtension::GetKey(*this, "") + "/places",
                                  "ResourcesCargo: resourceCargoObject == null on Load, (" +
                                      WriteCargoCell(slot.pos, ", ") + "), " + WriteCargoCell(maxResources, " ") +
                                      " at " + Owner().name);
    ResourceCargoObject& object = CreateObjectAt(*item, *cell, false);
    Enter(*cell, object);
    const int saved = slot.amountData.FilledAmount();
    const bool hasAmount = saved > 0; // an object without an amount in the record comes back full
    AddUnits(object, std::min(hasAmount ? saved : _resourceAmount, GetFreeSlotsCount()), hasAmount);
}

/// The lowest free cell of its column: it may have been saved above a gap. The column may be full, of what came before
/// the load, or because the grid had more layers at an earlier level.
std::optional<CargoCell> ResourcesCargo::FindCellToRestore(CargoCell saved)
{
    if (saved.y < 0 || !_grid.Contains({saved.x, 0, saved.z})) {
        Log::Warning("Слот для добавление в cargo не доступен", this);
        return std::nullopt;
    }
    if (const auto cell = _grid.FindFreeCellBelow({saved.x, maxResources.y, saved.z})) return cell;
    if (!GetFreeSlotCoord()) SetCapacity({maxResources.x, maxResources.y + 1, maxResources.z}, false, _capacity);
    return GetFreeSlotCoord();
}
