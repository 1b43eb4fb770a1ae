#pragma once
#include "ui/UIElement.hpp"

class HorizontalLayout;
class UIOffer;
class UIScrollSwipe;
struct OfferData;

/// The window with all current offers, one on each page. Closes when no offer is left.
class UIOffersList final : public UIElement {
public:
    DESCRIBED(UIOffersList);
    void Show() override;
    /// Does nothing if the offer is not a page of the open list.
    static void RemoveOfferFromList(const UIOffer& offer);

protected:
    void OnWake() override;
    void OnEnabled() override { ShowExit(); }

private:
    void Fill();
    void AddOffer(const OfferData& data);
    void RemoveFromList(const UIOffer& offer);
    void UpdatePages();
    void ShowExit() { FadeExit(1); }
    void HideExit() { FadeExit(0); }
    void FadeExit(float alpha);

    /// Template of a page. It has no width: the spacing of `_layout` alone sets the pages apart.
    Ref<UIOffer> _offerUI;
    Ref<UIScrollSwipe> _swipe;
    Ref<HorizontalLayout> _layout;
    Ref<SceneObject> _root;
    Ref<Group> _exitButton;

    std::vector<Ref<UIOffer>> _items;
};
