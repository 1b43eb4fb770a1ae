/*
 * Fills a group of the trader's window with copies of a slot template. Whenever the popup raises
 * onShow, the old slots are destroyed, the offers are ordered and filtered by the two hooks that
 * subclasses override, and each one that passes gets a slot of its own. The group then shows or
 * hides itself, depending on whether a slot still has purchases left.
 */
#include "trade/trader/TraderGroup.hpp"
#include "crafting/stations/CraftStationInstanceData.hpp"
#include "crafting/stations/window/UICraftStationPopup.hpp"
#include "trade/trader/TraderConfig.hpp"
#include <algorithm>

DESCRIBE(TraderGroup)
{
    FIELDS(_craftStationPopup, _parent, _template, _tab, onInitSlots);
    OPERATIONS(SetSlotTemplate, UpdateEnable);
}

void TraderGroup::OnWake() { _craftStationPopup->onShow.Add(this, &TraderGroup::InitSlots); }

void TraderGroup::InitSlots(CraftStationInstanceData& data)
{
    _slots.clear();
    _parent->DestroyChildrenNow();
    auto offers = data.Process().RecipeSlotsData();
    // The partition is stable, so offers keep their order within both halves: if B and D come
    // first, A B C D becomes B D A C.
    std::ranges::stable_partition(offers, [this](const auto& offer) { return ComesFirst(*offer); });
    for (const auto& offer : offers) {
        if (!Lists(*offer)) continue;
        _slots.push_back(_template->Owner().Copy(_parent.Get()).GetComponent<TraderSlot>());
        _slots.back()->SetData(data, offer);
    }
    _isBuilt = true;
    UpdateEnable();
    onInitSlots();
}

/// Returns false until the group is built: its tabs would keep it from waking.
bool TraderGroup::IsDisable() const
{
    // all_of also holds for an empty list, so a built group to which no offer belongs is hidden as
    // well.
    return _isBuilt && std::ranges::all_of(_slots, [](const auto& slot) { return slot->IsDisable(); });
}

/// The open offers of one category, the new ones first.
class UITraderSlotsGroup final : public TraderGroup {
public:
    DESCRIBED(UITraderSlotsGroup);

protected:
    bool Lists(const TraderSlot::Record& offer) const override
    {
        return offer.isUnlock && offer.toggleType == int(_traderCategory);
    }
    bool ComesFirst(const TraderSlot::Record& offer) const override { return offer.showNewMarker; }

private:
    TraderConfig::TraderCategory _traderCategory = TraderConfig::TraderCategory::Quest;
};
DESCRIBE(UITraderSlotsGroup) { FIELDS(_traderCategory); }

/// The locked offers of all categories.
class UITraderLockedSlotsGroup final : public TraderGroup {
public:
    DESCRIBED(UITraderLockedSlotsGroup);

protected:
    bool Lists(const TraderSlot::Record& offer) const override { return !offer.isUnlock; }
};
DESCRIBE(UITraderLockedSlotsGroup) {}
