/*
 * Builds the list of recipes and keeps it in step with the records in `_slots`. `InitList` gives
 * each record its row, so it must run before a tab is chosen. Choosing a tab decides which rows
 * are active; `UpdateSlots` then refreshes them, fits the height of the list and sorts.
 * `UpdateSlots` alone can hide a row but not show it again, which takes another `OnClickToggle`.
 */
#include "crafting/workshop/UICraftTable.hpp"
#include "crafting/workshop/window/UICraftTableSlot.hpp"
#include "crafting/workshop/window/UICraftTableToggle.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/canvas/controls/ScrollView.hpp"
#include "engine/canvas/layout/Layout.hpp"
#include "kernel/canvas/ScrollRectExtension.hpp"
#include <algorithm>

void UICraftTable::InitList()
{
    _slotsContent->Owner().DestroyChildrenNow();
    for (const auto& slot : _slots) {
        slot->uiCraftSlot = _slotTemplate->Owner().Copy(&_slotsContent->Owner()).GetComponent<UICraftTableSlot>();
        slot->uiCraftSlot->Init(*this, *slot);
    }
    for (const auto& toggle : _toggles) toggle->Init(*this);
    // Last, since choosing a tab already works on the rows and toggles set up above.
    SelectAll();
}

// ---- Tabs

void UICraftTable::SelectAll()
{
    const auto all =
        std::ranges::find(_toggles, CraftTableSlot::TypeToggle::All, [](const auto& toggle) { return toggle->Type(); });
    if (all != _toggles.end()) OnClickToggle(**all);
}

void UICraftTable::OnClickToggle(const UICraftTableToggle& toggle)
{
    constexpr float leastListHeight = 340.3f;
    for (const auto& each : _toggles) {
        const auto isListed = [&each](const auto& slot) { return slot->IsListedIn(each->Type()); };
        each->Owner().SetActive(each == &toggle || std::ranges::any_of(_slots, isListed));
        each->SetEnable(each == &toggle);
    }
    if (_toggleSelectSound && _isShow) _toggleSelectSound->Play();

    for (const auto& slot : _slots) slot->uiCraftSlot->Owner().SetActive(slot->IsListedIn(toggle.Type()));
    UpdateSlots();
    Layout::ArrangeNow(*_toggleGroup);
    // `UpdateSlots` has just sized the list without a least height, so this call must follow it.
    ResizeList(leastListHeight);
    SnapTo();
}

// ---- Rows

void UICraftTable::UpdateSlots()
{
    // Ahead of the test, so that the finders are kept right even before the window is set up.
    UpdateFinders();
    if (!_isInit) return;
    for (const auto& slot : _slots) {
        if (!slot->IsListedIn(CraftTableSlot::TypeToggle::All)) slot->uiCraftSlot->Owner().SetActive(false);
        slot->uiCraftSlot->SetNewMarker(slot->showNewMarker);
        slot->uiCraftSlot->Refresh();
    }
    ResizeList(0);
    SortingSlotsToOrder();
}

void UICraftTable::ResizeList(float leastHeight) const
{
    const float rows =
        std::ranges::count_if(_slots, [](const auto& slot) { return slot->uiCraftSlot->Owner().IsActive(); });
    // Half a row is added at the end: with `_sizeSlot` at 100, 2 active rows give 250, which a
    // `leastHeight` of 340.3 raises to 340.3.
    _slotsContent->SetSize({_slotsContent->GetSize().x, std::max(_sizeSlot * (rows + 0.5f), leastHeight)});
}

void UICraftTable::SortingSlotsToOrder() const
{
    auto sorted = _slots;
    // False sorts first: unlocked and new, unlocked, locked and new, locked. Ties keep the order
    // of `_slots`, which is itself left alone.
    std::ranges::stable_sort(sorted, {},
                             [](const auto& slot) { return std::pair(!slot->isUnlock, !slot->showNewMarker); });
    for (int place = 0; const auto& slot : sorted) slot->uiCraftSlot->Owner().SetSiblingIndex(place++);
}

void UICraftTable::UpdateShowNewMarkerSlots() const
{
    for (const auto& slot : _slots)
        if (slot->countCraft > 0) slot->showNewMarker = false;
}

// ---- Scrolling. The list hangs from the upper edge of its view.

void UICraftTable::SnapTo()
{
    // Otherwise a list that is still gliding would leave the top again.
    _scrollRect->SetVelocity({});
    _slotsContent->SetAnchoredPosition({});
}

void UICraftTable::SnapTo(const UpgradeRecipe* recipe)
{
    const CraftTableSlot* const slot = FindOrComplain(recipe);
    if (!slot) return;
    ScrollRectExtension::SnapToY(*_scrollRect, slot->uiCraftSlot->Require<Element>());
    // Below 0 the list would hang lower than the edge and leave a gap above its first row.
    if (_slotsContent->GetAnchoredPosition().y < 0) SnapTo();
}

void UICraftTable::SetScrollEnable(bool enable) { _scrollRect->SetVertical(enable); }
