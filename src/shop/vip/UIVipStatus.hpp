#pragma once
#include "ui/UIElement.hpp"

class Image;
class Text;
class UiActiveIapsPanel;
class VipCustomTimerService;

/// The card of the shop that shows how long VIP lasts.
class UIVipStatus final : public UIElement {
public:
    DESCRIBED(UIVipStatus);

    void Init(VipCustomTimerService& timerService);
    void UpdateState(bool updateIapspanel);
    void Show() override;
    Image& Icon() const;

protected:
    void OnFrame() override;

private:
    Ref<Image> _icon;
    Ref<Text> _daysText, _hoursText, _minutesText;
    Ref<UiActiveIapsPanel> _activeIapsPanel;
    Ref<VipCustomTimerService> _timerService;
};
