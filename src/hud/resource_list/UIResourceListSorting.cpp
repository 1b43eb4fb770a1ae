/*
 * Puts rows in order by giving their objects new sibling indices. A change reported by the list
 * goes to `UpdateSorting`, which may pin the row and then sorts; `OnFrame` counts the pins down,
 * and `Release` drops a pin and sorts again. `_priorityOrders` holds both the time left and the
 * order of the pinned rows, so any change to it needs a `Sort` afterwards.
 */
#include "hud/resource_list/UIResourceListSorting.hpp"
#include "engine/time/Time.hpp"
#include "hud/resource_list/UIResourceList.hpp"
#include "hud/resource_list/UIResourceListSortingConfig.hpp"
#include "hud/resource_list/UIResourceSlotPanel.hpp"
#include "items/elements/CommonItem.hpp"
#include <algorithm>

DESCRIBE(UIResourceListSorting) { FIELDS(_timePriority, _uiResourceList, _config); }

void UIResourceListSorting::OnWake()
{
    _uiResourceList->onUpdate.Add(this, [this](CommonItem* item) { UpdateSorting({item}); });
}

// ---- Pins

void UIResourceListSorting::UpdateSorting(const std::vector<CommonItem*>& items, std::optional<float> overrideTime)
{
    // While all rows fit in view, nothing is pinned, not even for a call with -1; the rows are
    // only sorted.
    if (_uiResourceList->CountSlots() > _uiResourceList->CountShowSlots())
        for (CommonItem* item : items) PinItem(item, overrideTime.value_or(_timePriority));
    Sort();
}

void UIResourceListSorting::PinItem(CommonItem* item, float seconds)
{
    if (seconds == 0) return Release(item); // or its row would jump up for a single frame
    UIResourceSlotPanel* const panel = _uiResourceList->FindPanel(item);
    // Needs a row and an entry in the configured order. This also turns away the null that the
    // list passes for other elements.
    if (!panel || std::ranges::count(_config->GetItems(), item, &Ref<CommonItem>::Get) == 0) return;
    panel->EnableSelect(true);
    const auto pin = std::ranges::find(_priorityOrders, Ref(item), &Pin::item);
    if (pin == _priorityOrders.end())
        _priorityOrders.push_back({item, seconds});
    else
        pin->secondsLeft = seconds;
}

void UIResourceListSorting::OnFrame()
{
    // Runs from the back because `Release` erases the entry at `i`; going forward would skip the
    // one after it. `pin` must not be used after that call.
    for (std::size_t i = _priorityOrders.size(); i-- > 0;) {
        Pin& pin = _priorityOrders[i];
        // Pins without a time limit are left alone. A timed pin is not mistaken for one, as it is
        // released in the same frame in which it reaches 0 or less.
        if (pin.secondsLeft < 0) continue;
        pin.secondsLeft -= Time::Delta();
        if (pin.secondsLeft <= 0) Release(pin.item.Get());
    }
}

void UIResourceListSorting::ResetToPriority(const std::vector<CommonItem*>& items)
{
    for (const CommonItem* item : items) Release(item);
}

void UIResourceListSorting::Release(const CommonItem* item)
{
    // Items without a pin or a row are fine here: nothing is erased, and the rows are just sorted.
    std::erase_if(_priorityOrders, [item](const Pin& pin) { return pin.item == item; });
    if (UIResourceSlotPanel* const panel = _uiResourceList->FindPanel(item)) panel->EnableSelect(false);
    Sort();
}

// ---- Order

void UIResourceListSorting::Sort()
{
    // Sorts a copy, so `Panels` keeps the order in which the rows were made. The sort is stable,
    // so rows of equal rank stay in that order too.
    std::vector<Ref<UIResourceSlotPanel>> panels = _uiResourceList->Panels();
    std::ranges::stable_sort(panels, {}, [this](const auto& panel) { return GetRank(panel->element().Get()); });
    for (int place = 0; const Ref<UIResourceSlotPanel>& panel : panels) panel->Owner().SetSiblingIndex(place++);
}

/// Pinned items come first, then those that the configuration lists; all others share the last rank.
std::size_t UIResourceListSorting::GetRank(const CommonItem* item) const
{
    const auto pin = std::ranges::find(_priorityOrders, item, [](const Pin& each) { return each.item.Get(); });
    if (pin != _priorityOrders.end()) return pin - _priorityOrders.begin();
    const std::vector<Ref<CommonItem>>& listed = _config->GetItems();
    // With 2 pins and 10 listed items, the third listed item gets 2 + 2 = 4 and an unlisted one 2
    // + 10 = 12.
    return _priorityOrders.size() + (std::find(listed.begin(), listed.end(), item) - listed.begin());
}
