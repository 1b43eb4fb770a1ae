#pragma once
#include "ui/UIElement.hpp"

class CommonItem;
class GetResourceSlot;

/// Offers the missing amount of one resource. When the popup closes, the list of all missing resources comes back.
class UIGetResourcePopup final : public UIElement {
public:
    DESCRIBED(UIGetResourcePopup);

    using UIElement::Show;
    void Show(CommonItem& item, int amount, std::function<void()> onSMH);
    void Hide() override;

protected:
    void OnWake() override;

private:
    void HideOnSMH();
    void Close();

    Ref<GetResourceSlot> _videoSlot, _rubySlot;
    std::function<void()> _onSMH;
};
