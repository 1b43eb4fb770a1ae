/*
 * Builds the slots of the craft pack on offer anew at each showing, and reports to
 * `CraftPackService` when a purchase starts or fails. The popup class wraps such a view: it shows
 * and hides it along with itself, and tells its listeners through `onHide` that it has closed.
 */
#include "shop/packs/craft/UICraftPack.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "items/elements/CommonItem.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "shop/Shopper.hpp"
#include "shop/packs/craft/CraftPackService.hpp"
#include "shop/store/PurchaseSlot.hpp"
#include "sounds/UISounds.hpp"
#include "ui/widgets/UIResourceSlot.hpp"

DESCRIBE(UICraftPack)
{
    FIELDS(_hideOnAwake, _showOnEnable, _sequenceConfig, _parentSlots, _slotTemplate, _gemsIcon, _countColor,
           _purchaseSlot);
}

void UICraftPack::OnWake()
{
    _purchaseSlot->onPressed.Add(this, [this] {
        if (const Ref service = DiNodeExternal::Get<CraftPackService>())
            service->SavePackForPurchase(_purchaseSlot->ProductId(), Config().Get());
    });
    _purchaseSlot->onFailed.Add(this, [this](PurchaseFailure) {
        // `RemovePurchasedPack` takes a reference, so `_config` is tested here.
        // `SavePackForPurchase` takes a pointer and reports null itself.
        if (const Ref service = DiNodeExternal::Get<CraftPackService>(); service && _config)
            service->RemovePurchasedPack(_purchaseSlot->ProductId(), *_config);
    });
    if (_hideOnAwake && !_showOnEnable) InstantHide();
}

// Without `_showOnEnable` the slots are only filled, and the view stays as it is until someone
// calls `Show`.
void UICraftPack::OnEnabled() { _showOnEnable ? Show() : InitSlots(); }

void UICraftPack::Show()
{
    // `OnEnabled` calls `Show` again with the object active, and that call passes this test. Going
    // on here as well would fill the slots and play the sound twice.
    if (_showOnEnable && !Owner().IsActive()) return Owner().SetActive(true); // which shows it
    UIElement::Show();
    InitSlots();
    UISounds::Instance().PlayDynPopupAppearSound();
}

void UICraftPack::Hide()
{
    UIElement::Hide();
    UISounds::Instance().PlayDynPopupDisappearSound();
}

void UICraftPack::InitSlots()
{
    const auto* const offer = _sequenceConfig->GetSequenceElement(Shopper::QuestId());
    // A debug pack goes before the offer. With neither, the slots are cleared and nothing is
    // added.
    _config = _overrideConfig ? _overrideConfig : offer ? offer->Config : nullptr;
    // Without this, each showing would add its slots to those of the last one.
    _parentSlots->DestroyChildrenNow();
    if (!_config) return;

    _purchaseSlot->SetPurchaseType(_config->GetPurchaseType());
    // Gems are not among the items and get the first slot. Unlike them, an item with a count of 0
    // still gets a slot.
    if (_config->GemsCount() > 0) AddSlot(_gemsIcon, _config->GemsCount());
    for (const auto& [item, count] : _config->GetItems()) AddSlot(item->icon(), count);
}

void UICraftPack::SetDebugConfig(CraftPackConfig* config)
{
    _overrideConfig = config;
    InitSlots();
}

void UICraftPack::AddSlot(const Ref<Sprite>& icon, int count) const
{
    UIResourceSlot::UIResourceSlotInfo info;
    info.icon = icon;
    info.count = count;
    info.colorText = _countColor;
    // The template must not lie under `_parentSlots`, or `InitSlots` would destroy it before it is
    // copied.
    _slotTemplate->Owner().Copy(_parentSlots.Get()).Require<UIResourceSlot>().SetInfo(info, false);
}

// ---- The popup

DESCRIBE(UICraftPackPopup) { FIELDS(_uiStarterPack); }

void UICraftPackPopup::Show()
{
    UIElement::Show();
    _uiStarterPack->Show();
}

void UICraftPackPopup::Hide()
{
    UIElement::Hide();
    _uiStarterPack->Hide();
    // Comes last, so that listeners find the popup already hidden. `CraftPackTimer` restarts its
    // loop time here.
    onHide();
}
