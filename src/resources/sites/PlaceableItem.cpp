/*
 * Puts an item into the world once its build site is complete. `PlaceItem` takes effect only once,
 * whether it is called directly, on waking or by the site's event. A site restored as complete
 * skips the pop animation and `onBuilt`.
 */
#include "resources/sites/PlaceableItem.hpp"
#include "engine/time/Tween.hpp"
#include "resources/sites/CraftableObject.hpp"

DESCRIBE(PlaceableItem)
{
    FIELDS(_placeableItemType, _disableGraphicOnPlace, _craftableObject, _graphicRoot, onPlaced, onInit, onBuilt);
    OPERATIONS(PlaceItem, ShowItem, HideItem);
}

void PlaceableItem::OnWake()
{
    _isInit = true;
    onInit();
    // A site that woke earlier may have raised its completion already, so its state is checked
    // before waiting for the event.
    if (InstantPlace() || _craftableObject->IsCraftComplete())
        PlaceItem();
    else
        _craftableObject->onCraftCompleted.Add(this, &PlaceableItem::PlaceItem);
}

void PlaceableItem::OnEnabled()
{
    if (!std::exchange(_isShowed, true)) onShowItem(this);
}

void PlaceableItem::PlaceItem()
{
    if (std::exchange(_isPlaced, true)) return;
    // Closes the site if the item was placed directly; does nothing if the site is complete
    // already.
    if (_craftableObject) _craftableObject->SetComplete();
    if (_disableGraphicOnPlace)
        _graphicRoot->SetActive(false);
    else
        ShowGraphic();
    onItemPlaced();
    onPlaced();
    if (!IsPlacedWithSaves()) onBuilt(_graphicRoot.Get());
}

void PlaceableItem::ShowGraphic()
{
    constexpr float popTime = 0.35f;
    _graphicRoot->SetActive(true);
    // Grows from 0 to the scale that the graphic has now.
    if (!IsPlacedWithSaves())
        Tween::Scale(*_graphicRoot, _graphicRoot->GetLocalScale(), popTime).From(0.f).Ease(OutBack);
}

bool PlaceableItem::IsPlacedWithSaves() const { return _craftableObject && _craftableObject->IsCompleteWithSaves(); }
