/*
 * Decides whether a buy panel shows the way to the list of missing resources, and fits the button
 * in beside or below the panel's own one. The holder's update event and the opening of the panel
 * both lead to `OnUpdateContent`, then `Refresh`, which compares the price with the player's
 * inventory. `UpdateContent` also copies the whole price into `_recipe`, which `OnClick` hands to
 * the list. `SetButtonState` works from the place it cached on its first call, so repeated changes
 * do not add up.
 */
#include "shop/missing/GetResourceTransitionButton.hpp"
#include "engine/Engine.hpp"
#include "engine/canvas/Image.hpp"
#include "items/inventory/CharacterInventoryCollection.hpp"
#include "shop/Shopper.hpp"
#include "shop/gems/GemsCurrencyConfig.hpp"
#include "shop/missing/UIGetResourcesSlotsPopup.hpp"
#include "sounds/UISounds.hpp"
#include "ui/UIManager.hpp"
#include "upgrades/IGetResourceTransitionButton.hpp"

DESCRIBE(GetResourceTransitionButton)
{
    FIELDS(_disableOriginal, _originalButton, _transitionButton, _resourcesIcons, _currencyConfig, _narrowWidth,
           _stepDown, _roomBeside);
    OPERATIONS(OnClick, OnUpdateContent);
}

namespace {
// Lives in the engine's shared storage. The accessors below return references, so callers can
// change the values directly.
struct GetResourceSwitches {
    bool isForced = false, isActivated = true;
};
}
bool& GetResourceTransitionButton::ForceEnabled() { return Engine::Get().Shared<GetResourceSwitches>().isForced; }

bool& GetResourceTransitionButton::IsActivated() { return Engine::Get().Shared<GetResourceSwitches>().isActivated; }

void GetResourceTransitionButton::OnWake()
{
    _iGetResourceTransitionButton = Owner().GetComponentInParent<IGetResourceTransitionButton>();
    // Without a holder there is no price to check, and `OnUpdateContent` returns early each time.
    if (_iGetResourceTransitionButton)
        _iGetResourceTransitionButton->OnUpdate().Add(this, &GetResourceTransitionButton::OnUpdateContent);
}

void GetResourceTransitionButton::OnEnabled()
{
    _hasJustOpened = true;
    OnUpdateContent();
}

void GetResourceTransitionButton::OnUpdateContent()
{
    constexpr float holderSettles = 0.05f; // seconds
    if (!_iGetResourceTransitionButton || !IsLive()) return;
    if (_hasJustOpened) Refresh(); // or he would see the button of his last visit
    // Refreshes again after the holder has had time to settle. Until then `_hasJustOpened` stays
    // set, so further events in this span refresh at once as well.
    DelayCall(holderSettles, [this] {
        _hasJustOpened = false;
        Refresh();
    });
}

void GetResourceTransitionButton::Refresh()
{
    const Ref inventory = Shopper::Inventory();
    // `ForceEnabled` overrides only the holder's permission; the inventory and `IsServed` are
    // still required.
    if (inventory && Shopper::IsServed() && (_iGetResourceTransitionButton->IsEnableGetResource() || ForceEnabled()))
        UpdateContent(_iGetResourceTransitionButton->Collection(), *inventory);
    else
        SetButtonState(false);
}

void GetResourceTransitionButton::UpdateContent(const IInventory& recipeCollection, const IInventory& playerInventory)
{
    for (const auto& icon : _resourcesIcons) icon->Owner().SetActive(false);
    _recipe.ClearSlots();
    bool isAnyMissing = false;
    for (std::size_t i = 0; i < recipeCollection.GetSlots().size(); ++i) {
        const InventorySlot& cost = *recipeCollection.GetSlots()[i];
        // Takes every cost, also those the player can pay, because the list does its own filtering
        // when it opens.
        _recipe.Add(cost.element, cost.amount);
        if (cost.amount <= 0 || playerInventory.Has(cost.element, cost.amount)) continue;
        if (!_currencyConfig->CanGetResource(cost.element.Get())) continue;
        // Set before the icons are checked, so the button appears even if the price has more
        // entries than there are icons.
        isAnyMissing = true;
        if (i >= _resourcesIcons.size()) continue;
        // Icons keep the index of their cost: if only the second of three items is missing, only
        // the second icon lights up.
        _resourcesIcons[i]->SetSprite(cost.element->DefaultIcon());
        _resourcesIcons[i]->Owner().SetActive(true);
    }
    SetButtonState(isAnyMissing);
}

void GetResourceTransitionButton::SetButtonState(bool show)
{
    // The first call has to save the place before anything moves. Setting `_state` to the opposite
    // of `show` makes that call pass the early return below and apply its result.
    if (!_cache) {
        _cache = {_originalButton->GetSize(), _originalButton->GetAnchoredPosition()};
        _state = !show;
    }
    const bool changesPosition = _iGetResourceTransitionButton && _iGetResourceTransitionButton->ChangePosition();
    // Compares the cached width, not the current one. A button 160 wide goes beside; once narrowed
    // by 77 it measures 83, which is under 100 and would wrongly switch to below.
    const bool isBelow = changesPosition && _cache->size.x < _narrowWidth, isBeside = changesPosition && !isBelow;
    // Done even if `show` has not changed, so this button follows the holder's one when that has
    // moved.
    const Vector2 original = _originalButton->GetAnchoredPosition();
    if (isBelow) _transitionButton->SetAnchoredPosition({original.x, original.y - _stepDown});
    if (isBeside) _transitionButton->SetAnchoredPosition({_transitionButton->GetAnchoredPosition().x, original.y});

    if (show == std::exchange(_state, show)) return;
    _transitionButton->Owner().SetActive(show);
    if (_disableOriginal) _originalButton->Owner().SetActive(!show);
    if (!isBeside) return;
    const Vector2 room{show ? _roomBeside : 0, 0};
    _originalButton->SetSize(_cache->size - room);
    // Width 160 becomes 83 and the centre moves right by 38.5, so with a centred pivot the right
    // edge stays put and the room opens on the left. When hiding, `room` is zero, which restores
    // the cached place.
    _originalButton->SetAnchoredPosition(_cache->position + room / 2);
}

void GetResourceTransitionButton::OnClick()
{
    if (const Ref list = UIManager::GetModule<UIGetResourcesSlotsPopup>())
        list->Show(_recipe, [holder = _iGetResourceTransitionButton] {
            if (holder) holder->OnSMH()();
        });
    UISounds::Instance().PlayClickSound1();
}
