/*
 * Keeps a bench's upgrade panel in step with the tool the player owns, and hands over or raises
 * that tool on a purchase. `SetEquipmentAndInventory` supplies the player's side; from then on
 * slot changes and level-ups reach the panel through `UpLevelEquipmentSlot`, while a purchase runs
 * from `OnUpgrade` into `WearEquipment`. Tiers count from 0 and panel levels from 1, with 0 for no
 * tool, hence the repeated + 1.
 */
#include "upgrades/bench/UpgradeBenchEquipment.hpp"
#include "analytics/CustomEventsService.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/platform/Log.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "ui/widgets/AnimatedEdges.hpp"
#include "upgrades/LevelReplay.hpp"
#include "upgrades/bench/IUpgradeBenchEquipmentInfo.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "upgrades/timer/ProcessTimer.hpp"
#include "upgrades/timer/UP_Timer.hpp"

DESCRIBE(UpgradeBenchEquipment)
{
    FIELDS(_benchType, _itemName, _wearEquipAtPickup, _recipe, _equipmentItem, _upgradePanel, _animatedEdges,
           _npcStayPoint, _toolBenchInfo);
}

// ---- Following the tool

void UpgradeBenchEquipment::SetEquipmentAndInventory(CharacterEquipment& equipment, CharacterInventory& inventory)
{
    _characterEquipment = &equipment;
    _inventory = &inventory;
    inventory.Collection().OnSlotChanged.Add(this, &UpgradeBenchEquipment::OnSlotChanged);
    // A tool that is already owned brings no slot change of its own, so its level-ups have to be
    // followed from here.
    if (const auto slot = GetSlot()) Follow(*slot);
    _upgradePanel->UpdateContent({}, true);
}

void UpgradeBenchEquipment::OnFirstFrame()
{
    // `Restore` sets a level on the panel, so it waits until the panel is initialised.
    _upgradePanel->WhenInit(this, [this] { Restore(); });
}

void UpgradeBenchEquipment::Restore()
{
    // Named, so that it lives to the end of the method and spans both calls below; a temporary
    // would end on this line.
    const LevelReplay replay;
    _upgradePanel->Restore(GetCurrentLevel());
    HideOutlineIfSoldOut();
}

void UpgradeBenchEquipment::OnSlotChanged(const ChangeArgs& change)
{
    // A slot of another class, or no slot at all, casts to null and is ignored, as is a slot with
    // a different tool.
    auto* const slot = dynamic_cast<EquipmentItemSlot*>(change.slot.get());
    if (!slot || slot->Data() != Item()) return;
    UpLevelEquipmentSlot(*slot);
    Follow(*slot);
}

void UpgradeBenchEquipment::Follow(EquipmentItemSlot& slot)
{
    // Stores the new slot and compares it with the old one in a single step. Without this test,
    // each change of the same slot would add another handler, and one level-up would update the
    // panel several times.
    if (std::exchange(_followed, &slot) == &slot) return;
    slot.OnLevelUp.Add(this, [this, &slot](int) { UpLevelEquipmentSlot(slot); });
}

void UpgradeBenchEquipment::UpLevelEquipmentSlot(const EquipmentItemSlot& slot)
{
    // Tier 2 is shown as level 3.
    _upgradePanel->UpdateContent(slot.TierLevel() + 1, true);
    HideOutlineIfSoldOut();
    onUpgrade.RaiseGuarded();
}

void UpgradeBenchEquipment::HideOutlineIfSoldOut()
{
    // Reads the panel, so callers must have given it the new level first.
    if (_animatedEdges && _upgradePanel->IsMaxLevel()) _animatedEdges->Hide(true);
}

std::shared_ptr<EquipmentItemSlot> UpgradeBenchEquipment::GetSlot() const
{
    // Both pointers are set together, so this test covers `_characterEquipment` too.
    if (!_inventory) return nullptr;
    // The worn tool takes precedence; the inventory is searched only when none is worn.
    if (const auto worn = _characterEquipment->GetSlot(*_equipmentItem)) return worn;
    return _inventory->Collection().GetSlot<EquipmentItemSlot>(_equipmentItem);
}

int UpgradeBenchEquipment::GetCurrentLevel() const
{
    const auto slot = GetSlot();
    return slot ? slot->TierLevel() + 1 : 0;
}

// ---- Selling

std::vector<LevelInfo> UpgradeBenchEquipment::GetLevelsInfo() const
{
    std::vector<LevelInfo> levels = _recipe->GetLevelsInfo(_itemName, nullptr);
    // A recipe with five levels for a tool with three tiers keeps its first three.
    if (int(levels.size()) > _equipmentItem->TiersCount()) levels.resize(_equipmentItem->TiersCount());
    for (LevelInfo& level : levels) level.icon = _equipmentItem->GetIcon(level.level);
    return levels;
}

bool UpgradeBenchEquipment::IsProcess() const
{
    const Ref timer = _upgradePanel->Up_Timer();
    return timer && timer->processTimer().IsProcess();
}

PopupInfo UpgradeBenchEquipment::GetPopupInfo() const
{
    return {_toolBenchInfo->GetTitleString(), _toolBenchInfo->GetPopupSlots(),
            _equipmentItem->GetIcon(_upgradePanel->CurrentLevel())};
}

void UpgradeBenchEquipment::OnUpgrade()
{
    // Raised before `WearEquipment`, so that listeners still find the old tier here.
    onUpgrade.RaiseGuarded();
    WearEquipment();
    HideOutlineIfSoldOut();
    // The recipe's index is one below the panel's level: level 1 runs the actions of index 0.
    _recipe->OnRecipeActions(Owner(), _upgradePanel->CurrentLevel() - 1);
}

void UpgradeBenchEquipment::WearEquipment()
{
    if (!_inventory) return Log::Error("Inventory = null!", this);
    std::shared_ptr<EquipmentItemSlot> slot = GetSlot();
    if (slot) {
        // An owned tool is raised in its existing slot, so that the player does not get a second
        // one.
        slot->SetLevel(slot->TierLevel() + 1);
    } else {
        slot = MakeOwned<EquipmentItemSlot>(_equipmentItem);
        _inventory->Collection().AddAnyway(slot);
    }
    // Read after the change and counted from 1, so tier 1 is reported as 2.
    CustomEventsService::Track_Upgrade_Item(_equipmentItem->name, slot->TierLevel() + 1);
    if (_wearEquipAtPickup) _characterEquipment->WearEquipment(slot);
}
