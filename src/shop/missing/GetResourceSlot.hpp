#pragma once
#include "analytics/CustomEventsService.hpp"
#include "shop/videos/VideoCounterButton.hpp"
#include "ui/UIElement.hpp"

class CommonItem;
class GemsButtonController;
class GemsCurrencyConfig;
class Image;

/// One card that offers some of a missing resource: for a video or as a VIP, for gems, or in a window of its own.
class GetResourceSlot final : public UIElement, public VideoCounterButton {
public:
    DESCRIBED(GetResourceSlot);
    enum class Counter_State : int { Video, Vip };
    enum class Slot_State : int { Select, Reward, Gems };

    Event<> OnBuy; ///< the player has got it
    Event<> OnSMH; ///< the camera shows him a source instead

    /// `amount`: what it gives; of a `Select` card what is needed.
    void InitOrUpdate(GroupType type, CommonItem& item, int amount, Slot_State state);
    /// "ad_rewarded_resource_get_plank"
    static std::string GetAdPlacement(const CommonItem* item);

    // The presses
    void GetResourcesRV();
    void GetResources(); ///< the gems are paid
    void SelectResource();
    void OnSMHClick();

protected:
    void OnWake() override { UpdateLocalizationState(); }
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
    std::vector<Ref<SceneObject>> _buttonStates; ///< by `Face`
    Ref<Image> _resIcon;
    Ref<Text> _resAmountText;
    std::vector<Ref<SceneObject>> _defaultStates, _localizationStates; ///< shown in English; in other languages

    Counter_State _state = Counter_State::Video;
    Slot_State _slotState = Slot_State::Select;
    Ref<CommonItem> _item;
    int _amount = 0;
    bool _needTrackRewardOffer = true, _needTrackRewardOfferGems = true;
};
