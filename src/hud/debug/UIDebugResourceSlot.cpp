/*
 * Shows one item in the developer's resource list and puts it into the player's inventory, or
 * takes it out, on request. `Init` must come first, as it supplies the item and the panel whose
 * dropdown sets the amount.
 */
#include "hud/debug/UIDebugResourceSlot.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Sequence.hpp"
#include "hud/debug/UIDebugResourcesPanel.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/inventory/CharacterInventoryCollection.hpp"
#include "kernel/utilities/StringUtilities.hpp"
#include "shop/Shopper.hpp"

DESCRIBE(UIDebugResourceSlot)
{
    FIELDS(_icon, _itemName, _graphic);
    OPERATIONS(AddResource, PlayScaleAnimation);
}

void UIDebugResourceSlot::Init(CommonItem& item, UIDebugResourcesPanel& panel)
{
    _item = &item;
    _debugResourcesPanel = &panel;
    _icon->SetSprite(item.DefaultIcon());
    // An item without an icon gets no image at all, rather than an empty one.
    _icon->SetEnabled(item.DefaultIcon() != nullptr);
    _itemName->SetText(item.name);
    // `UpdateFind` searches the names of these objects, so "wood" finds an item called "Wood".
    Owner().name = StringUtilities::ToLower(item.name);
}

void UIDebugResourceSlot::AddResource()
{
    if (!_item) return Log::Warning("Debug resource = null!");
    const Ref bag = Shopper::Inventory();
    if (!bag) return;
    // A multiplier of 0 means removal: the whole amount held is taken out, if there is a slot for
    // the item.
    if (const int amount = _debugResourcesPanel->GetTakeResourceMultiplier(); amount > 0)
        bag->Add(_item.Get(), amount);
    else if (bag->HasSlot(_item.Get()))
        bag->Remove(_item.Get(), bag->GetAmount(_item.Get()));
}

void UIDebugResourceSlot::PlayScaleAnimation()
{
    // Running animations are stopped and the size reset, so quick taps do not start from a
    // half-grown slot.
    Tween::KillAllOf(*_graphic);
    _graphic->SetLocalScale({1, 1, 1});
    Sequence(*_graphic)
        .Append(Tween::Scale(*_graphic, 1.2f, 0.2f).Ease(OutBack))
        .Append(Tween::Scale(*_graphic, 1, 0.1f).Ease(Linear));
    Tween::KillAllOf(*_icon);
    Tween::Alpha(*_icon, 0.8f, 0.1f).From(1.0f).Ease(Linear).BackAndForth(2);
}
