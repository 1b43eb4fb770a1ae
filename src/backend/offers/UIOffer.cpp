/*
 * Shows one offer and keeps the window in step with popups, the clock and the purchase. `Fill`
 * stores the offer in `_data`, dresses the parts and hooks up the purchase slot; the countdown,
 * the tracking and the hand-over of the loot all read that copy later. A window of its own goes
 * through `ShowOffer`, which also follows the popup count, whereas a list page gets `Fill` alone.
 * A purchase or the end of the time leads to `End`, while `HideInButton` takes the slower way,
 * with an animation towards the gift button.
 */
#include "backend/offers/UIOffer.hpp"
#include "backend/offers/BuyOfferLoot.hpp"
#include "backend/offers/OffersAnalytics.hpp"
#include "backend/offers/UIOfferButton.hpp"
#include "backend/offers/UIOffersList.hpp"
#include "config/localization/LocalizationConfig.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/services/PopupQueueElement.hpp"
#include "kernel/time/TimeStaticService.hpp"
#include "shop/ShopTexts.hpp"
#include "shop/store/PurchaseSlot.hpp"
#include "sounds/UISounds.hpp"
#include "ui/widgets/UIResourceSlots.hpp"
#include <algorithm>

DESCRIBE(UIOffer)
{
    FIELDS(_headerLabel, _timeLeft, _discountPercent, _originalPrice, _discountPrice, _timeBackground, _header,
           _windowBackground, _icon, _popupGroup, _epicSlots, _epicRows, _resourcesSlots, _exitButton, _saleOffIcon,
           _lineRect, _slot, _headers, _windowSprites, _iconSprites, _backgroundTimerSprites, _buttonPlace);
    OPERATIONS(HideInButton);
}

void UIOffer::ShowOffer(const OfferData& offer)
{
    // Must come first: `UpdateHideState` may show the window at once, and `OnEnabled` then reads
    // the dates from `_data`.
    Fill(offer);
    PopupQueueElement::OnChangeElementsCount.Add(this, &UIOffer::UpdateHideState);
    // The event tells only of changes, so the present state needs a look of its own.
    UpdateHideState();
}

void UIOffer::UpdateHideState()
{
    const bool isFree = PopupQueueElement::IsScreenUnclaimed();
    // If a popup is open when the offer arrives, both sides are false and nothing happens.
    // `_isHeard` thus stays untouched until the window really shows for the first time.
    if (_disableAutoHide || isFree == IsShowed()) return;
    isFree ? Show() : Hide();
    _isHeard = false; // from now on it only steps aside and comes back
}

// ---- What it shows

void UIOffer::Fill(const OfferData& offer)
{
    _data = offer;
    SetView(offer.CustomData);
    SetResources();
    _timeBackground->Owner().SetActive(offer.StartAt && offer.ExpireAt);
    SetPurchase();
}

void UIOffer::SetView(const OfferCustomData& look)
{
    // Numbers start at 1 and are clamped to the list: with three sprites, 0 gives the first and 7
    // the third. The list must hold at least one sprite.
    const auto numbered = [](const std::vector<Ref<Sprite>>& sprites, int number) {
        return sprites.at(std::clamp(number, 1, int(sprites.size())) - 1).Get();
    };
    _headerLabel->SetText(TranslateHeader(look.HeaderLabel));
    _header->SetSprite(numbered(_headers, look.HeaderType));
    _windowBackground->SetSprite(numbered(_windowSprites, look.WindowBackgroundType));
    _icon->SetSprite(numbered(_iconSprites, look.IconType));

    // Tests the number as sent, not the clamped one: 0 shows the first window but leaves the
    // timer's sprite and colour as they were.
    if (look.WindowBackgroundType != 1 && look.WindowBackgroundType != 2) return;
    constexpr Color white, violet{0.35f, 0, 0.55f, 1};
    _timeBackground->SetSprite(numbered(_backgroundTimerSprites, look.WindowBackgroundType));
    _timeLeft->SetColor(look.WindowBackgroundType == 1 ? white : violet);
}

/// Translates each "<key>" in the header; all get the text of the first one.
std::string UIOffer::TranslateHeader(const std::string& header) const
{
    std::string result;
    std::optional<std::string> translation;
    std::size_t done = 0;
    // With T as the translation, "Save <sale> now <x>" becomes "Save T now T". `done` counts in
    // `header`, not in `result`, so brackets inside a translation are not searched. "<>" is copied
    // as it stands, and a "<" that is never closed ends the loop, with the rest added unchanged.
    for (std::size_t open, close; (open = header.find('<', done)) != header.npos; done = close + 1) {
        if ((close = header.find('>', open)) == header.npos) break;
        const std::string key = header.substr(open + 1, close - open - 1);
        if (!key.empty() && !translation) {
            // An unknown first key empties the whole header, not just its own place. Later keys
            // are not checked, as their text is not used.
            if (!LocalizationConfig::CheckKey(key, this)) return "";
            translation = LocalizationConfig::GetLocalizationFromKey(key, header);
        }
        result += header.substr(done, open - done) + (key.empty() ? "<>" : *translation);
    }
    return result + header.substr(done);
}

void UIOffer::SetResources()
{
    const auto show = [](UIResourceSlots& grid, const std::optional<OfferLoot::Items>& items) {
        std::vector<UIResourceSlot::UIResourceSlotInfo> tiles;
        OfferLoot::FillResourcesList(items, tiles);
        grid.UpdateSlots(tiles, {}, true);
    };
    show(*_resourcesSlots, _data.Loot.resources);
    const auto& epic = _data.Loot.epicResources;
    // One epic item or none goes to `_epicSlots`, two or more to `_epicRows`. The grid that is not
    // chosen is left as it is.
    show(epic && epic->size() > 1 ? *_epicRows : *_epicSlots, epic);
}

void UIOffer::SetPurchase()
{
    const Product* const full = Store::Get().FindProduct(_data.DiscountProductID);
    _originalPrice->Owner().SetActive(full != nullptr);
    _lineRect->SetActive(full != nullptr);
    _saleOffIcon->SetActive(!_data.DiscountProductID.empty());
    // Without a product to compare with there is no old price, and the discount price moves to
    // take up the room.
    full ? _originalPrice->SetText(full->price) : _discountPrice->SetAnchoredPosition({0, 4});
    _discountPercent->SetText("-" + _data.DiscountValue + "%\n" +
                              LocalizationConfig::GetLocalizationFromKey("offer_off", "OFF"));

    _slot->SetProductId(_data.ProductID);
    // These handlers are added at each `Fill`, so a second call would track and react twice.
    _slot->onVisible.Add(this, [this] { OffersAnalytics::TrackImp(_data); });
    _slot->onPressed.Add(this, [this] {
        // The loot is handed over at the press, not when the window opens: the list may hold
        // several filled pages, and the one pressed counts.
        if (const Ref loot = DiNodeExternal::Get<BuyOfferLoot>()) loot->Fill(_data);
        OffersAnalytics::TrackClick(_data);
    });
    _slot->onSucceeded.Add(this, &UIOffer::End);
    _slot->onFailed.Add(this, [this](PurchaseFailure reason) { OffersAnalytics::TrackFail(_data, reason); });
}

// ---- Its time

/// Begins the count again, which ended when the offer stepped back for a popup.
void UIOffer::OnEnabled()
{
    // The same condition as for the timer's background: if either date is missing, nothing counts
    // down and time alone does not end the window.
    if (_data.StartAt && _data.ExpireAt) StartRoutine(CountDown());
}

static std::string FormatOfferTime(double seconds)
{
    constexpr double day = 86400, longest = 9999 * day;
    const float shown = float(std::clamp(seconds, 0.0, longest));
    // From a full day on, only days and hours are shown: 90000 seconds are one day and one hour. A
    // time that has run out counts as 0.
    if (shown < day) return TimeStaticService::FormatTime(shown);
    const auto parts = TimeStaticService::FormatTimeSeparateDHMS(shown, true);
    return parts.days + " " + parts.hours;
}

Routine UIOffer::CountDown()
{
    // `left` starts at 1 only to enter the loop. The text is set before the test, so the player
    // still sees zero for a quarter of a second before `End`.
    for (double left = 1; left > 0;) {
        left = _data.DurationLeft();
        _timeLeft->SetText(LocalizationConfig::GetLocalizationFromKey("ends_in", "ENDS IN") + " " +
                           ShopTexts::Time(FormatOfferTime(left)));
        co_await Seconds{0.25f};
    }
    End();
}

// ---- Its end

void UIOffer::End()
{
    // Must be read before the next line, which sets the flag for every offer.
    _isHeard = !_disableAutoHide; // a page of the list goes without a sound
    DisableAutoHide();
    // Takes a page out of the open list before it unloads, so that the list can move on to another
    // page. For a window of its own this does nothing.
    UIOffersList::RemoveOfferFromList(*this);
    Unload(IsShowed());
}

void UIOffer::HideInButton()
{
    // Keeps a change in the popup count from showing or hiding the window during the animation.
    DisableAutoHide();
    UISounds::Instance().PlayCloseSound();
    FindParts();
    canvas->SetInteractive(false);
    // With its delay, the fade ends 0.15 seconds after the shrinking, so its end is the one that
    // closes the window and brings up the button.
    Tween::Alpha(*canvas, 0, hideDuration).Delay(0.15f).Unscaled().EndWith(*this).OnComplete([this] {
        onScreenClose();
        Owner().SetActive(false);
        if (auto* const button = DiNodeExternal::TryGet<UIOfferButton>()) button->ShowAfterFirstOffer();
    });
    onScreenClose.Add(this, [this] { Unload(false); });

    // The offer shrinks towards `panelScale`. So that object moves to the button, and the popup on it stays where it
    // was.
    const Vector2 pixel = _popupGroup->ToScreen({});
    // `pixel` is measured before this move and converted back after it, which keeps the popup in
    // place while its parent jumps. The anchors are the point from which `_buttonPlace` is
    // measured.
    panelScale->SetAnchors({0, 0.5f}, {0, 0.5f});
    panelScale->SetAnchoredPosition(_buttonPlace);
    _popupGroup->SetAnchoredPosition(panelScale->FromScreen(pixel).value_or(Vector2()));
    // An earlier tween on this object could otherwise work against the shrinking.
    Tween::KillAllOf(panelScale->Owner());
    Tween::Scale(panelScale->Owner(), 0, hideDuration).Ease(InSine).Unscaled();
}
