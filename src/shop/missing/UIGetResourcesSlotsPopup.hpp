#pragma once
#include "ui/UIElement.hpp"

class CommonItem;
class GemsButtonController;
class GemsCurrencyConfig;
class GetResourcePanel;
class IInventory;

/// Lists what the player lacks of a price, and offers it for videos and gems.
class UIGetResourcesSlotsPopup final : public UIElement {
public:
    DESCRIBED(UIGetResourcesSlotsPopup);

    using UIElement::Show;
    /// `onSMH`: the player lets the camera show him a source; may be empty.
    void Show(const IInventory& collection, std::function<void()> onSMH);
    void Hide() override;
    void UpdateSlots();
    void ShowIfNeeded(); ///< again, with what it has listed last
    /// Gives all that is missing, and asks nothing for it.
    void GetAllResources();

protected:
    void OnWake() override;
    void OnFrame() override { FitView(); } ///< the screen may turn

private:
    struct Need {
        Ref<CommonItem> item;
        int amount;
    };
    void AddPanel(const Need& need, bool isSingle);
    void FitView() const;
    void HideOnSMH();

    Ref<Element> _slotsParent;
    Ref<Element> _view;        ///< through which the player sees the list
    float _roomAroundView = 0; ///< units of the screen's height that the rest of the window needs
    Ref<GetResourcePanel> GetResourcePanelTemplate;
    Ref<GemsButtonController> _gemsButtonController; ///< may be missing
    Ref<GemsCurrencyConfig> _gemsCurrencyConfig;

    std::vector<Need> _neededResources; ///< the whole price
    std::vector<Ref<GetResourcePanel>> _instancedPanels;
    std::function<void()> _onSMH;
};
