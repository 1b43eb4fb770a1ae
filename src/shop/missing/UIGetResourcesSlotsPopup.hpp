#pragma once
#include "ui/UIElement.hpp"

class CommonItem;
class GemsButtonController;
class GemsCurrencyConfig;
class GetResourcePanel;
class IInventory;

/// Lists the resources that the player lacks to pay a price, and offers them for videos and gems.
class UIGetResourcesSlotsPopup final : public UIElement {
public:
    DESCRIBED(UIGetResourcesSlotsPopup);

    using UIElement::Show;
    /// `onSMH`: called when the player asks to be shown where to find a resource; may be empty.
    void Show(const IInventory& collection, std::function<void()> onSMH);
    void UpdateSlots();
    void ShowIfNeeded(); ///< opens the last list again, if there was one
    /// Gives the player all that is missing, for free.
    void GetAllResources();

protected:
    void OnWake() override;
    void OnFrame() override;

private:
    struct Need {
        Ref<CommonItem> item;
        int amount;
    };
    void AddPanel(const Need& need, bool isSingle);
    void FitView() const;
    void HideOnSMH();

    Ref<Element> _slotsParent;
    Ref<Element> _view;        ///< the visible part of the list
    float _roomAroundView = 0; ///< height that the window needs above and below the list, in units
    Ref<GetResourcePanel> GetResourcePanelTemplate;
    Ref<GemsButtonController> _gemsButtonController; ///< may be missing
    Ref<GemsCurrencyConfig> _gemsCurrencyConfig;

    std::vector<Need> _neededResources; ///< all resources of the price, even those that the player has
    std::vector<Ref<GetResourcePanel>> _instancedPanels;
    float _timeComplete = 0; ///< seconds since nothing is missing any more
    std::function<void()> _onSMH;
};
