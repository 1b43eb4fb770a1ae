#pragma once
#include "backend/offers/OfferData.hpp"
#include "ui/UIElement.hpp"

class PurchaseSlot;
class UIResourceSlots;

/// The window of one offer of the server, or one page of their list. It steps back while any popup is open, so it must
/// never count as one itself. It ends when it is closed, bought or over.
class UIOffer final : public UIElement {
public:
    DESCRIBED(UIOffer);
    /// Opens the window as soon as no popup is open.
    void ShowOffer(const OfferData& offer);
    /// To be called once, and before the window is switched on.
    void Fill(const OfferData& offer);
    /// It shrinks into the gift button.
    void HideInButton();

    // For a page of the list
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
    Ref<Element> _popupGroup; ///< all that is seen, below a `panelScale` without a size
    Ref<UIResourceSlots> _epicSlots, _resourcesSlots;
    Ref<SceneObject> _exitButton, _saleOffIcon;
    Ref<SceneObject> _lineRect; ///< through the old price
    Ref<PurchaseSlot> _slot;
    std::vector<Ref<Sprite>> _headers, _windowSprites, _iconSprites; ///< the server chooses by their numbers
    std::vector<Ref<Sprite>> _backgroundTimerSprites;                ///< a dark and a light one
    Vector2 _buttonPlace{59, 207}; ///< of the gift button, from the middle of the left edge

    OfferData _data;
    bool _disableAutoHide = false;
};
