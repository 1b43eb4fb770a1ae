#pragma once
#include "analytics/CustomEventsService.hpp"
#include "shop/videos/VideoCounterButton.hpp"
#include "ui/UIElement.hpp"

class CommonItem;
class GemsButtonController;
class GemsCurrencyConfig;
class Image;

/// One card that offers a missing resource. A `Reward` card gives some of it for a video (a VIP needs no video), a
/// `Gems` card sells it for gems, and a `Select` card opens a window with both offers.
class GetResourceSlot final : public UIElement, public VideoCounterButton {
public:
    DESCRIBED(GetResourceSlot);
    enum class Counter_State : int { Video, Vip };
    enum class Slot_State : int { Select, Reward, Gems };

    Event<> OnBuy; ///< raised when the player has received the resource
    Event<> OnSMH; ///< raised when the player asks to be shown where he finds the resource

    /// `amount`: how much the card gives; for a `Select` card, how much the player needs.
    void InitOrUpdate(GroupType type, CommonItem& item, int amount, Slot_State state);
    int Amount() const { return _amount; }
    /// For a plank: "ad_rewarded_resource_get_plank".
    static std::string GetAdPlacement(const CommonItem* item);

    // Called by the buttons
    void GetResourcesRV();
    void GetResources(); ///< called by the button for gems after the payment
    void SelectResource();
    void OnSMHClick();

protected:
    void OnWake() override;
    void OnFrame() override { ShowTimeLeft(); }

private:
    enum Face { VideoFace, VipFace, GemsFace, SelectFace };
    void UpdateLocalizationState();
    void SetItemData(CommonItem& item, int amount);
    void SetSelectState();
    void SetGemsState();
    void UpdateState();
    void UpdateRewardState(bool ctrTrack);
    void OnRewardEnded(bool isEarned);
    CustomEventsService::CurrencyType GetCurrencyType() const;
    void RewardTrackOffer(CustomEventsService::RewardType rewardType, CustomEventsService::CurrencyType currencyType);

    Ref<GemsButtonController> _gemsButtonController;
    Ref<GemsCurrencyConfig> _gemsCurrencyConfig;
    std::vector<Ref<SceneObject>> _buttonStates; ///< one for each `Face`; only the current one is shown
    Ref<Image> _resIcon;
    Ref<Text> _resAmountText;
    /// Captions of the buttons: `_defaultStates` are shown in English, `_localizationStates` in all other languages.
    std::vector<Ref<SceneObject>> _defaultStates, _localizationStates;

    Counter_State _state = Counter_State::Video;
    Slot_State _slotState = Slot_State::Select;
    Ref<CommonItem> _item;
    int _amount = 0;
    bool _needTrackRewardOffer = true, _needTrackRewardOfferGems = true;
};
