#pragma once
#include "shop/videos/VideoCountGroupService.hpp"
#include "ui/UIElement.hpp"

class Image;
class PurchasesConfig;
class SingleIconFlyAnimation;
class Text;
class UiActiveIapsPanel;
class UIVipStatus;

/// Offers VIP and lists what it brings, as a popup or as a card in the shop. The offer disappears once VIP is on; the
/// card comes back when VIP ends.
class UIVipPopup final : public UIElement {
public:
    DESCRIBED(UIVipPopup);

    bool ShowPopup() const; ///< despite its name, only tells whether there is something to offer
    void Show() override;
    void Hide() override;

    /// "TIMES EVERY 2h", "TIMES EVERY 30m"
    static std::string FormatPeriod(int seconds);

protected:
    void OnWake() override;
    void OnEnabled() override { UpdateTexts(); }

private:
    void UpdateTexts();
    void UpdateVideoGroupText(VideoCountGroupService::GroupType type, Text* count, Text* period) const;
    static int FormatToHour(int sec) { return sec / 3600; }
    static bool EndsWith2_3_4ButNot12_13_14(int number);
    static std::string GetLocalizationKeyTimeEvery(int seconds);

    bool _inShop = false;
    Ref<PurchasesConfig> _config;
    // Each of these may be missing.
    Ref<SceneObject> _fx;
    Ref<Text> _durationText, _gemsCountText, _coinsCountText, _timeVipDurationText, _daysCountText, _daysText;
    Ref<Text> _skipTimeEveryCount, _skipTimeEveryHour, _getTimeEveryCount, _getTimeEveryHour, _toolsTimeEveryCount,
        _toolsTimeEveryHour;
    // Only for the card in the shop: after the purchase its icon flies to `_vipTimer`
    Ref<Image> _icon;
    Ref<SingleIconFlyAnimation> _iconAnimation;
    Ref<UiActiveIapsPanel> _activeIapsPanel;
    Ref<UIVipStatus> _vipTimer;
};
