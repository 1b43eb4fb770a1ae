/*
 * Puts one item's data into the widgets of a slot; the progress bar is set apart from the icon and
 * count.
 */
#include "spare/resources/UIResourcesCargoSlot.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "items/elements/InventoryElement.hpp"

DESCRIBE(UIResourcesCargoSlot)
{
    FIELDS(_fillProgress, _icon, _countText);
    OPERATIONS(SetProgressCraft);
}

void UIResourcesCargoSlot::SetData(const InventoryElement& item, const Ref<Sprite>& icon, int countItem)
{
    _item = &item;
    _icon->SetSprite(icon);
    _countText->SetText(std::to_string(countItem));
}

void UIResourcesCargoSlot::SetProgressCraft(float value)
{
    constexpr float asGoodAsDone = 0.95f;
    // For example, 0.5 fills half of the bar, while 0.95 and 1 both empty it.
    _fillProgress->SetFill(value >= asGoodAsDone ? 0 : value);
}
