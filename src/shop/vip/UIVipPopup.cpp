/*
 * Offers VIP while the player has none and EnableVIP is on, in two forms that _inShop tells apart.
 * Both hide when IAPHandler reports VIP as enabled, but only the card in the shop listens for its
 * end and shows again. The labels are written anew at each enabling, from PurchasesConfig and from
 * the limits that the video groups grant with VIP. Showing also muffles the game through
 * OfferMood: only the music for the card, the effects and the ambience too for the popup.
 */
#include "shop/vip/UIVipPopup.hpp"
#include "config/localization/LocalizationConfig.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "kernel/utilities/StringUtilities.hpp"
#include "shop/ShopTexts.hpp"
#include "shop/store/IAPHandler.hpp"
#include "shop/store/PurchasesConfig.hpp"
#include "shop/videos/VideoGroupConfig.hpp"
#include "shop/vip/UIVipStatus.hpp"
#include "shop/window/OfferMood.hpp"
#include "shop/window/SingleIconFlyAnimation.hpp"
#include "shop/window/UiActiveIapsPanel.hpp"
#include "sounds/UISounds.hpp"
#include <regex>

DESCRIBE(UIVipPopup)
{
    FIELDS(_inShop, _config, _fx, _durationText, _gemsCountText, _coinsCountText, _timeVipDurationText, _daysCountText,
           _daysText, _skipTimeEveryCount, _skipTimeEveryHour, _getTimeEveryCount, _getTimeEveryHour,
           _toolsTimeEveryCount, _toolsTimeEveryHour, _icon, _iconAnimation, _activeIapsPanel, _vipTimer);
}

void UIVipPopup::OnWake()
{
    FindParts(); // now, while the card has its full size
    IAPHandler::onVipEnabled.Add(this, &UIVipPopup::Hide);
    if (_inShop) IAPHandler::onVipDisabled.Add(this, &UIVipPopup::Show);
    // The object goes inactive, but the subscriptions above stay, and a card in the shop comes
    // back through them when VIP ends.
    if (!ShowPopup()) Owner().SetActive(false);
}

// ---- Coming and going

bool UIVipPopup::ShowPopup() const { return !IAPHandler::HasVIP() && _config->EnableVIP; }

void UIVipPopup::Show()
{
    // Callers need no check of their own: with VIP on or the offer switched off, nothing is shown
    // or muffled.
    if (!ShowPopup()) return;
    if (_fx) _fx->SetActive(true);
    UIElement::Show();
    if (_inShop) _activeIapsPanel->UpdateState(true);
    if (!IsLive()) return; // it is in a shop that is closed
    _inShop ? OfferMood::MuffleMusic(true) : OfferMood::MuffleWorld(true);
}

void UIVipPopup::Hide()
{
    if (!IsShowed()) return;
    if (_fx) _fx->SetActive(false);
    if (!_inShop) {
        UIElement::Hide();
        return OfferMood::MuffleWorld(false);
    }
    if (IsLive()) UISounds::Instance().PlayCloseSound();
    // The card has to stay visible while its icon flies to the timer, so it is hidden only when
    // the animation calls back.
    _iconAnimation->Animate(Require<Element>(), _vipTimer->Require<Element>(), *_icon, _vipTimer->Icon(),
                            [this] { InstantHide(); });
    _activeIapsPanel->UpdateState(true);
}

// ---- Texts

void UIVipPopup::UpdateTexts()
{
    const auto write = [](const Ref<Text>& label, const std::string& text) {
        if (label) label->SetText(text);
    };
    write(_durationText, ShopTexts::VipHeadline(_config->VipDurationSeconds));
    write(_coinsCountText, ShopTexts::Gain(_config->VipCoinsCount, "CAPS", "shop_reward_coins"));
    write(_gemsCountText, ShopTexts::Gain(_config->VipGemsCount, "GEMS", "shop_reward_gems"));
    write(_daysCountText, ShopTexts::VipDays(_config->VipDurationSeconds));
    write(_daysText, LocalizationConfig::GetLocalizationFromKey("shop_vip_description_days", "DAYS"));
    write(_timeVipDurationText, "20\n" + LocalizationConfig::GetLocalizationFromKey("timer_min", "min"));
    if (_daysCountText) _daysCountText->Owner().SetActive(!_config->DisableVIPTextCount);

    using enum VideoCountGroupService::GroupType;
    UpdateVideoGroupText(SkipTime, _skipTimeEveryCount.Get(), _skipTimeEveryHour.Get());
    UpdateVideoGroupText(GiveResources, _getTimeEveryCount.Get(), _getTimeEveryHour.Get());
    UpdateVideoGroupText(RVTools, _toolsTimeEveryCount.Get(), _toolsTimeEveryHour.Get());
}

void UIVipPopup::UpdateVideoGroupText(VideoCountGroupService::GroupType type, Text* count, Text* period) const
{
    const auto* const group = VideoCountGroupService::FindGroup(type);
    // Unless the group and both its labels exist, neither label is touched.
    if (!group || !count || !period) return;
    for (Text* text : {count, period}) text->Owner().SetActive(!_config->DisableVIPTextCount);
    count->SetText(std::to_string(group->Config->WatchedCountMaxVip()));
    period->SetText(FormatPeriod(group->Config->RestoreTimeSecVip()));
}

/// The 2 stands for the hours, so no translation may hold another one.
std::string UIVipPopup::FormatPeriod(int seconds)
{
    const std::string text =
        LocalizationConfig::GetLocalizationFromKey(GetLocalizationKeyTimeEvery(seconds), "TIMES EVERY 2h");
    // Only whole hours count: 7200 seconds give 2, and 5400 give 1, as the division drops the half
    // hour. Below 3600 the hours are 0 and the text takes minutes instead: 1800 / 60 = 30.
    if (FormatToHour(seconds) > 0) return StringUtilities::Replace(text, "2", std::to_string(FormatToHour(seconds)));
    static const std::regex hours("2\\s*\\S*"); // with their unit, however a translation writes it
    return std::regex_replace(text, hours, ShopTexts::Time(std::to_string(seconds / 60) + "m"));
}

std::string UIVipPopup::GetLocalizationKeyTimeEvery(int seconds)
{
    return EndsWith2_3_4ButNot12_13_14(FormatToHour(seconds)) ? "vip_popup_times_every_2" : "vip_popup_times_every";
}

bool UIVipPopup::EndsWith2_3_4ButNot12_13_14(int number)
{
    // The tens digit decides: 22 gives 2 and 2 and passes, while 112 gives 2 and 1 and fails. 0
    // fails as well, so periods under an hour use the general key.
    return number % 10 >= 2 && number % 10 <= 4 && number % 100 / 10 != 1;
}
