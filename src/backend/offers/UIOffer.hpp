#pragma once
#include "backend/offers/OfferData.hpp"
#include "ui/UIElement.hpp"

class PurchaseSlot;
class UIResourceSlots;

/// The window of one offer, or a page of `UIOffersList`. Hides while any popup is open, but does not count as a popup
/// itself. Ends when the offer is closed, bought or expired.
class UIOffer final : public UIElement {
public:
    DESCRIBED(UIOffer);
    /// Opens the window as soon as no popup is open.
    void ShowOffer(const OfferData& offer);
    /// Call this once, before the window is switched on.
    void Fill(const OfferData& offer);
    /// Closes the window, which shrinks into the gift button.
    void HideInButton();

    // For pages of `UIOffersList`
    void HideExitButton() { _exitButton->SetActive(false); }
    void DisableAutoHide() { _disableAutoHide = true; }

protected:
    void OnEnabled() override;

private:
    void SetView(const OfferCustomData& look);
    std::string TranslateHeader(const std::string& header) const;
    void SetResources();
    void SetPurchase();
    Routine CountDown();
    void UpdateHideState();
    void End();

    Ref<Text> _headerLabel, _timeLeft, _discountPercent, _originalPrice, _discountPrice;
    Ref<Image> _timeBackground, _header, _windowBackground, _icon;
    Ref<Element> _popupGroup; ///< holds all visible parts; must be a child of `UIElement::panelScale`
    Ref<UIResourceSlots> _epicSlots, _resourcesSlots;
    Ref<UIResourceSlots> _epicRows; ///< in place of `_epicSlots` where there are several
    Ref<SceneObject> _exitButton, _saleOffIcon;
    Ref<SceneObject> _lineRect; ///< the line through the old price
    Ref<PurchaseSlot> _slot;
    /// All pictures from which offers can choose. An offer's `OfferCustomData` has their numbers.
    std::vector<Ref<Sprite>> _headers, _windowSprites, _iconSprites;
    std::vector<Ref<Sprite>> _backgroundTimerSprites; ///< the timer's backgrounds: a dark one, then a light one
    Vector2 _buttonPlace{59, 207}; ///< where the gift button is, from the middle of the screen's left edge

    OfferData _data;
    bool _disableAutoHide = false;
};
