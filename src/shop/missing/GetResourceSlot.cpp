/*
 * Runs one card in any of its three kinds. `InitOrUpdate` sets the kind, the item and the amount,
 * then picks the face; it can be called again at any time to refresh the card. A `Reward` card
 * also refreshes itself when the VIP status or the shared count of videos changes. A press gives
 * the resource first, then refreshes the card, and raises `OnBuy` last, so that listeners already
 * see the new holdings. Two flags remember whether the next display counts as a new offer for the
 * analytics, so that mere refreshes are not reported.
 */
#include "shop/missing/GetResourceSlot.hpp"
#include "config/ads/AdvertisingAdapter.hpp"
#include "config/localization/LocalizationConfig.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "items/elements/CommonItem.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/utilities/StringUtilities.hpp"
#include "quests/search/Player_FindResources.hpp"
#include "sdk/MoravixSdk.hpp"
#include "shop/Shopper.hpp"
#include "shop/gems/GemsButtonController.hpp"
#include "shop/gems/GemsCurrencyConfig.hpp"
#include "shop/missing/UIGetResourcePopup.hpp"
#include "shop/missing/UIGetResourcesSlotsPopup.hpp"
#include "shop/store/IAPHandler.hpp"
#include "sounds/UISounds.hpp"
#include "ui/UIManager.hpp"
#include "ui/widgets/ButtonAccessController.hpp"

DESCRIBE(GetResourceSlot)
{
    FIELDS(_gemsButtonController, _gemsCurrencyConfig, _accessController, _buttonStates, _resIcon, _resAmountText,
           _counterText, _timeText, _counterPanel, _defaultStates, _localizationStates);
    OPERATIONS(GetResourcesRV, GetResources, SelectResource, OnSMHClick);
}

std::string GetResourceSlot::GetAdPlacement(const CommonItem* item)
{
    if (!item) return "";
    std::string words;
    for (const char letter : item->name) {
        const bool isCapital = letter >= 'A' && letter <= 'Z';
        // "IronPlank" becomes "iron_plank": a capital starts a new word, except at the very
        // beginning, where `words` is still empty.
        if (!words.empty() && (isCapital || letter == ' ')) words += '_';
        if (letter != ' ') words += isCapital ? char(letter - 'A' + 'a') : letter;
    }
    return "ad_rewarded_resource_get_" + words;
}

// ---- What it shows

void GetResourceSlot::OnWake()
{
    UpdateLocalizationState();
    IAPHandler::onVipEnabled.Add(this, &GetResourceSlot::UpdateState);
    IAPHandler::onVipDisabled.Add(this, &GetResourceSlot::UpdateState);
}

void GetResourceSlot::UpdateLocalizationState()
{
    const Ref texts = LocalizationConfig::Instance();
    // With localization switched off the texts are taken as English, whatever language the SDK
    // reports.
    const bool isEnglish =
        (texts && !texts->LocalizationEnable()) || MoravixSdk::Get().GetLanguage() == MoravixLanguage::English;
    for (const auto& caption : _defaultStates) caption->SetActive(isEnglish);
    for (const auto& caption : _localizationStates) caption->SetActive(!isEnglish);
}

void GetResourceSlot::InitOrUpdate(GroupType type, CommonItem& item, int amount, Slot_State state)
{
    // Subscribes only when the group is first found, or each refresh would add another handler.
    // Later calls keep that group, even if they pass another `type`.
    if (!_groupInstance && (_groupInstance = VideoCountGroupService::FindGroup(type)))
        _groupInstance->OnChangeState.Add(this, &GetResourceSlot::UpdateState);
    if (!IsShowed()) Show();
    _slotState = state;
    // Must precede the faces: they use `_item` and `_amount`, and a `Select` card replaces the
    // text that is written here.
    SetItemData(item, amount);
    if (state == Slot_State::Gems) SetGemsState();
    if (state == Slot_State::Select) SetSelectState();
    UpdateRewardState(true);
}

void GetResourceSlot::SetItemData(CommonItem& item, int amount)
{
    constexpr Color ink{0.26f, 0.17f, 0.14f, 1};
    _item = &item;
    _amount = amount;
    _resIcon->SetSprite(item.icon());
    _resAmountText->SetColor(ink);
    _resAmountText->SetText("+" + StringUtilities::GetFormatedMoneysText(amount));
}

void GetResourceSlot::SetSelectState()
{
    _counterPanel->SetActive(false);
    ShowFace(_buttonStates, SelectFace);
    _resAmountText->SetColor({1, 0, 0, 1});
    // Need 10, held 4 reads "4/10" in place of "+10".
    _resAmountText->SetText(std::to_string(Shopper::Holds(*_item)) + "/" + std::to_string(_amount));
}

void GetResourceSlot::SetGemsState()
{
    _counterPanel->SetActive(false);
    ShowFace(_buttonStates, GemsFace);
    // Reports the offer once; refreshes after that find the flag cleared.
    if (std::exchange(_needTrackRewardOfferGems, false)) _gemsButtonController->SetNeedTrackRewardOffer();
    _gemsButtonController->UpdateData(_gemsCurrencyConfig->GetElementGemsPrice(_item.Get(), _amount),
                                      GetAdPlacement(_item.Get()));
}

void GetResourceSlot::UpdateState()
{
    // The events also reach a card that is not on display. It can skip them, because
    // `InitOrUpdate` works everything out again.
    if (IsLive()) UpdateRewardState(true);
}

void GetResourceSlot::UpdateRewardState(bool ctrTrack)
{
    if (_slotState != Slot_State::Reward) return;
    _state = IsVipUse() ? Counter_State::Vip : Counter_State::Video;
    ShowFace(_buttonStates, IsVipUse() ? VipFace : VideoFace);
    if (!HasCounter()) return ShowWithoutCounter();

    ShowUses(IsUsable());
    UISounds::Instance().PlayClaimSound();
    // An offer that cannot be used now counts as new once it can be used again.
    if (!_activeState) _needTrackRewardOffer = true;
    // The order of the conditions matters: the flag is cleared only if the report is really sent.
    // With `ctrTrack` false, or while the card is inactive, it waits for a later update.
    if (ctrTrack && _activeState && std::exchange(_needTrackRewardOffer, false))
        RewardTrackOffer(CustomEventsService::RewardType::Screen, GetCurrencyType());
}

// ---- Presses

void GetResourceSlot::GetResourcesRV()
{
    // Read before the reward: for a VIP `onEnd` runs within this call and refreshes `_state`, but
    // the report must name what the player pressed.
    const auto currency = GetCurrencyType();
    _needTrackRewardOffer = true;
    ShowBusy();
    // The video pays also when its window has closed meanwhile.
    const auto onEnd = [slot = Ref(this), group = _groupInstance, item = _item, amount = _amount](bool isEarned) {
        // Works on copies of the item and amount, since the card may show something else by the
        // time the video ends. A video that was not earned gives nothing and uses up nothing.
        if (isEarned) Shopper::Give(*item, amount);
        if (isEarned && group) group->Count();
        if (slot) slot->OnRewardEnded(isEarned);
    };
    if (_state == Counter_State::Vip)
        onEnd(true);
    else
        AdvertisingAdapter::ShowRewardedAd(onEnd, GetAdPlacement(_item.Get()));
    RewardTrackOffer(CustomEventsService::RewardType::Use, currency);
}

void GetResourceSlot::OnRewardEnded(bool isEarned)
{
    // Needed after a failed video too, because the press left the card busy. It sends no report,
    // so the flag stays set for the next update.
    UpdateRewardState(false);
    if (isEarned) OnBuy();
}

void GetResourceSlot::GetResources()
{
    _needTrackRewardOffer = true;
    Shopper::Give(*_item, _amount);
    SetGemsState();
    OnBuy();
    // Set after `OnBuy`, whose listeners may refresh this card at once. That refresh still belongs
    // to the old offer; the next one is reported as new.
    _needTrackRewardOfferGems = true;
    UISounds::Instance().PlayBuySound();
}

void GetResourceSlot::SelectResource()
{
    constexpr float listHides = 0.3f; // seconds
    if (const Ref list = UIManager::GetModule<UIGetResourcesSlotsPopup>()) list->Hide();
    // Waits until the list has gone. The missing amount is worked out only then: need 10, held 4
    // opens the window for 6.
    OpenLater(*this, listHides, [this] {
        const Ref window = UIManager::GetModule<UIGetResourcePopup>();
        if (!window) return;
        window->Show(*_item, _amount - Shopper::Holds(*_item), [slot = Ref(this)] {
            if (slot) slot->OnSMH();
        });
    });
}

void GetResourceSlot::OnSMHClick()
{
    auto* const search = DiNodeExternal::TryGet<Player_FindResources>();
    // `OnSMH` makes the owner close its window, so it is raised only if the search has found
    // something to show.
    if (search && search->FindAndFocusResource({_item.Get()})) OnSMH();
}

// ---- Reports

CustomEventsService::CurrencyType GetResourceSlot::GetCurrencyType() const
{
    using enum CustomEventsService::CurrencyType;
    // Goes by what the card last showed, not by the VIP status at this moment.
    return _state == Counter_State::Vip ? Vip : Video;
}

void GetResourceSlot::RewardTrackOffer(CustomEventsService::RewardType rewardType,
                                       CustomEventsService::CurrencyType currencyType)
{
    const bool isVip = currencyType == CustomEventsService::CurrencyType::Vip;
    const std::string placement = GetAdPlacement(_item.Get());
    // Uses are reported the same way for both currencies. Views are split: a VIP sees no ad, so
    // only the offer of a video goes through the ad adapter.
    if (rewardType == CustomEventsService::RewardType::Use)
        CustomEventsService::UseCustomTrackRewardOffer("get_resource",
                                                       {placement, isVip ? "vip" : "none", 1, UsesLeft()});
    else if (isVip)
        CustomEventsService::ScreenCustomTrackRewardOffer("get_resource", placement);
    else
        AdvertisingAdapter::TrackRewardedOffer(placement);
}
