#pragma once
#include "ui/UIElement.hpp"

class HorizontalLayout;
class UIOffer;
class UIScrollSwipe;
struct OfferData;

/// All offers that run, a page for each. It closes with the last one.
class UIOffersList final : public UIElement {
public:
    DESCRIBED(UIOffersList);
    void Show() override;
    /// Nothing happens when it is no page of an open list.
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

    Ref<UIOffer> _offerUI; ///< a template without a width: the layout's spacing leads from page to page
    Ref<UIScrollSwipe> _swipe;
    Ref<HorizontalLayout> _layout;
    Ref<SceneObject> _root;
    Ref<Group> _exitButton;

    std::vector<Ref<UIOffer>> _items;
};
