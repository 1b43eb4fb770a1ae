/*
 * Supplies the title and the rows of the popup that ends a bench's level-up. The base class takes
 * the tier from the panel and offers one row with the new level; derived classes name the tool,
 * and the vacuum gun's class replaces that row with two magnitudes. All this must be asked for
 * before the level rises, while `CurrentLevel` is still the index of the new tier.
 */
#include "items/equipment/EquipmentItem.hpp"
#include "upgrades/UpgradeHelpers.hpp"
#include "upgrades/bench/IUpgradeBenchEquipmentInfo.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

/// Tells only the new level.
class BenchInfo : public Component, public IUpgradeBenchEquipmentInfo {
public:
    DESCRIBED(BenchInfo);
    std::vector<PopupInfo::PopupSlot> GetPopupSlots() const override
    {
        PopupInfo popup;
        // Tiers count from 0, the popup from 1: when the third is bought, `NewTier` is 2 and the
        // row shows 3.
        popup.AddSlot("LVL", "lvl", float(NewTier() + 1));
        return popup.popupSlots;
    }

protected:
    /// The popup is built before the level rises.
    int NewTier() const { return _upgradePanel->CurrentLevel(); }
    static std::string Title(const std::string& what)
    {
        return Localized("upgrade_panel_popup_upgrade_to", "Upgraded") + " " + what;
    }

private:
    Ref<UpgradePanel> _upgradePanel;
};

DESCRIBE(BenchInfo) { FIELDS(_upgradePanel); }

class PickaxeBenchInfo final : public BenchInfo {
public:
    DESCRIBED(PickaxeBenchInfo);
    std::string GetTitleString() const override { return Title(Localized("upgrade_panel_label_pickaxe", "PICKAXE")); }
};

DESCRIBE(PickaxeBenchInfo) {}

class FlamethrowerBenchInfo final : public BenchInfo {
public:
    DESCRIBED(FlamethrowerBenchInfo);
    std::string GetTitleString() const override
    {
        return Title(Localized("upgrade_panel_label_flamethrower", "FLAMETHROWER"));
    }
};

DESCRIBE(FlamethrowerBenchInfo) {}

/// Tells the vacuum gun's power and capacity.
class HooverBenchInfo final : public BenchInfo {
public:
    DESCRIBED(HooverBenchInfo);
    std::string GetTitleString() const override
    {
        return Title("<color=green>" + Localized("lvl", "lvl " + std::to_string(NewTier() + 1)) + "</color>");
    }

    std::vector<PopupInfo::PopupSlot> GetPopupSlots() const override
    {
        PopupInfo popup;
        AddRow(popup, "Power", "upgrade_panel_slot_power", VariableMagnitude::Weapon_VG_Power);
        AddRow(popup, "Capacity", "upgrade_panel_slot_capacity", VariableMagnitude::Weapon_VG_ResourceCapacity);
        return popup.popupSlots;
    }

private:
    void AddRow(PopupInfo& popup, const char* name, const char* key, VariableMagnitude magnitude) const
    {
        const int tier = NewTier();
        // The first tier has none before it, so its old value is 0. For tier 2, the row compares
        // the magnitudes of tiers 1 and 2.
        const float oldValue = tier > 0 ? _equipmentItem->GetMagnitude(tier - 1, magnitude) : 0;
        // Held by reference, so that the settings below reach the row inside `popup`; a copy would
        // lose them.
        PopupInfo::PopupSlot& row = popup.AddSlot(name, key, _equipmentItem->GetMagnitude(tier, magnitude), oldValue);
        row.overrideSpacingSlots = 25;
        row.overridePaddingTopSlots = 15;
        row.overrideExpandSlots = 83;
        row.nameAnimationEnable = false;
        if (tier == 0) row.newValueOverridePos = Vector3();
    }

    Ref<EquipmentItem> _equipmentItem;
};

DESCRIBE(HooverBenchInfo) { FIELDS(_equipmentItem); }
