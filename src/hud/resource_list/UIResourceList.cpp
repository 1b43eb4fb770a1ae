/*
 * Fills a scrolling list with rows for the items in the player's inventory. The first frame makes
 * rows for the slots that exist by then; later changes arrive in `OnSlotChanged`, which adds a
 * missing row, raises `onUpdate` and then scrolls. Rows leave on their own: each raises
 * `onSlotRemoved`, and the list then drops it from `_panels`.
 */
#include "hud/resource_list/UIResourceList.hpp"
#include "engine/canvas/Mask.hpp"
#include "engine/canvas/layout/Layout.hpp"
#include "hud/resource_list/UIResourceListSortingConfig.hpp"
#include "hud/resource_list/UIResourceSlotPanel.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/inventory/CharacterInventoryCollection.hpp"
#include "kernel/services/DiNodeExternal.hpp"

DESCRIBE(UIResourceList)
{
    FIELDS(_scrollOnUpdate, _sortingConfig, _scrollType, _smoothMask, _countShowSlots, _slotSize, _panelsParent,
           _panelTemplate, _panelRectMask, _scrollRectTransform, _pivot);
    OPERATIONS(OnScrollUpdateSoftness);
}

void UIResourceList::OnWake()
{
    constexpr float margin = 20; // units of the view beyond its rows
    _panelsParent->Owner().DestroyChildrenNow();
    // With 5 rows of 45 units the height is 5 × 45 + 20 = 245.
    _scrollRectTransform->SetSize({_scrollRectTransform->GetSize().x, _slotSize * float(_countShowSlots) + margin});
    // The list hears the bag also while it is hidden, or it would lack the rows of what came in meanwhile.
    _collection = DiNodeExternal::TryGet<CharacterInventoryCollection>("player-inventory-collection");
    if (_collection) _collection->OnSlotChanged.Add(this, &UIResourceList::OnSlotChanged);
}

void UIResourceList::OnFirstFrame()
{
    if (!_collection) return;
    for (const auto& slot : _collection->GetSlots()) AddPanel(slot->element.Get());
}

void UIResourceList::OnSlotChanged(const ChangeArgs& change)
{
    if (change.type == Items::ChangeType::Add) AddPanel(change.element.Get());
    auto* const item = dynamic_cast<CommonItem*>(change.element.Get());
    // Has to stand between adding and scrolling: listeners may look for the new row, and the
    // scroll must use the place that the row ends up in. `item` is null for elements of another
    // type.
    onUpdate(item); // may move its row
    if (_scrollOnUpdate) ScrollAfterChange(item);
}

// ---- Rows

void UIResourceList::AddPanel(InventoryElement* element)
{
    auto* const item = dynamic_cast<CommonItem*>(element);
    // An item that came in between `OnWake` and `OnFirstFrame` has a row already, so the pass over
    // the slots must not add a second one.
    if (!item || FindPanel(item) || _sortingConfig->IsContainsBlackList(item)) return;
    auto* const panel = _panelTemplate->Owner().Copy(&_panelsParent->Owner()).GetComponent<UIResourceSlotPanel>();
    // The row is entered and its removal is listened to before `InitPanel`, since that call
    // removes the row at once if the amount is below 1.
    _panels.push_back(panel);
    panel->onSlotRemoved.Add(this, [this](UIResourceSlotPanel* removed) { std::erase(_panels, removed); });
    panel->InitPanel(*_collection, *item);
}

UIResourceSlotPanel* UIResourceList::FindPanel(const CommonItem* item) const
{
    for (const Ref<UIResourceSlotPanel>& panel : _panels)
        if (panel->element() == item) return panel.Get();
    return nullptr;
}

// Rounds down, so that the margin does not count as a row: 245 / 45 gives 5. This holds while
// `_slotSize` is above 20, the size of the margin.
int UIResourceList::CountShowSlots() const { return int(_scrollRectTransform->GetSize().y / _slotSize); }

// ---- Scrolling

void UIResourceList::ScrollAfterChange(const CommonItem* item)
{
    float offset = 0;
    if (_scrollType == ScrollType::ToElement) {
        const UIResourceSlotPanel* const panel = FindPanel(item);
        // Items without a row, such as those on the black list, leave the list where it is.
        if (!panel) return;
        Layout::ArrangeNow(*_panelsParent); // a new row has no place yet
        // A row at y = -200 gives 200 - 22.5 = 177.5; the lower limit of 0 keeps the list from
        // moving above its start.
        offset = std::max(0.f, -panel->Owner().GetLocalPosition().y - _slotSize / 2);
    }
    _panelsParent->SetAnchoredPosition({_panelsParent->GetAnchoredPosition().x, offset});
}

void UIResourceList::OnScrollUpdateSoftness()
{
    constexpr float nearEnough = 1; // units
    // Rows of 450 units in a view of 245 end at 205, so the fade goes off from 204 on. If all rows
    // fit, `end` is not above 0 and an unmoved list shows no fade.
    const float end = _panelsParent->GetSize().y - _scrollRectTransform->GetSize().y;
    const bool isAtEnd = _panelsParent->GetAnchoredPosition().y >= end - nearEnough;
    _panelRectMask->SetFade({_panelRectMask->GetFade().x, isAtEnd ? 0 : float(_smoothMask)});
}
