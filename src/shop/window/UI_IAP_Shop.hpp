#pragma once
#include "ui/UIElement.hpp"

class ScrollView;
class UIMoneys;

/// The shop: one long page of gems, coins, packs and VIP, with counters of its own.
class UI_IAP_Shop final : public UIElement {
public:
    DESCRIBED(UI_IAP_Shop);
    static Ref<UI_IAP_Shop> Find(); ///< none in a scene without it
    /// Opens the scene's shop at its gems.
    static void ShowGems(const std::string& source);

    void Show() override { Show(_defaultAnalyticsSource, true); }
    /// `source`: what has led the player here.
    void Show(const std::string& source, bool resetPosition);
    void Hide() override;

    /// Brings the counters up to date. `animateTime`: seconds in which the numbers count to the new amounts; 0 = they
    /// change at once.
    void UpdateShopMoneys(float animateTime);
    void SetScrollVerticalPosition(float normalizedValue); ///< 1 = the top
    void SetScrollPositionToGems();
    void SetSource(const std::string& source);
    /// Says whether the HUD's counters are to stand above the windows once this one has closed.
    void LiftCountersLater(bool areLifted) { _moneysOverlayEnabled = areLifted; }

private:
    Ref<UIMoneys> _uimoneys;
    Ref<ScrollView> _scroll;
    Ref<Element> _gemsTransform;
    std::string _defaultAnalyticsSource;
    bool _moneysOverlayEnabled = false;
};
