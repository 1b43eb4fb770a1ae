/*
 * Fills one item tile with a picture, an amount and, where there is a text for it, the item's
 * name. `SetInfo` sets the whole tile and keeps what it was given, while `SetCountText` afterwards
 * replaces only the amount text, and its colour if `_updateColor` is set.
 */
#include "ui/widgets/UIResourceSlot.hpp"
#include "config/localization/LocalizationConfig.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/elements/InventoryElement.hpp"
#include "items/equipment/EquipmentItem.hpp"
#include "kernel/utilities/StringUtilities.hpp"

DESCRIBE(UIResourceSlot)
{
    FIELDS(_updateColor, _enableColor, _disableColor, _icon, _background, _countText, _nameText, _countLabel);
}

static std::string SlotCountText(int count, bool useFormat)
{
    return useFormat ? StringUtilities::GetFormatedMoneysText(count, 1, 1000) : std::to_string(count);
}

static std::string SlotItemName(const InventoryElement& item)
{
    // The key for the translation lies in different classes, so each is tried in turn. An item
    // that is neither kind shows its plain `name`.
    if (const auto* const common = dynamic_cast<const CommonItem*>(&item))
        return LocalizationConfig::GetLocalizationFromKey(common->localizationKey(), common->displayName());
    const auto* const equipment = dynamic_cast<const EquipmentItem*>(&item);
    return equipment ? LocalizationConfig::GetLocalizationFromKey(equipment->LocalizationKey(), item.name) : item.name;
}

void UIResourceSlot::SetInfo(const UIResourceSlotInfo& info, bool useFormat)
{
    // Kept because `UIResourceSlots` finds a tile again by the key in here.
    _info = info;
    _icon->SetSprite(info.icon);
    _icon->Owner().SetActive(true);
    _countText->SetText(SlotCountText(info.count, useFormat));
    _countText->SetColor(info.colorText);
    _countLabel->SetActive(!info.disableCountLabel);
    // Without an item the earlier name stays.
    if (_nameText && info.item) _nameText->SetText(SlotItemName(*info.item));
}

void UIResourceSlot::SetCountText(int has, int price, bool useFormat)
{
    _countText->SetText(SlotCountText(has, useFormat) + "/" + SlotCountText(price, useFormat));
    // Having exactly the price is enough: 5/5 gets `_enableColor`, 3/5 `_disableColor`.
    if (_updateColor) _countText->SetColor(has < price ? _disableColor : _enableColor);
}

void UIResourceSlot::SetBackground(const Ref<Sprite>& sprite)
{
    if (_background) _background->SetSprite(sprite);
}
