#pragma once
#include "engine/object/Component.hpp"

class RewardVipButtonStateController;
class UIElement;
class UITwoPointsState;

/// The popup over a reward, with the button that gives it to the player. Destroys itself once it has closed.
class UIGameplayRewardInfo final : public Component {
public:
    DESCRIBED(UIGameplayRewardInfo);

    void Show(std::function<void()> onGet);
    void Hide();
    void InstantHide();

private:
    void EndWhenIdle();

    Ref<UIElement> _uiElement;
    Ref<RewardVipButtonStateController> _getButton;
    Ref<UITwoPointsState> _uiTwoPointsState;
};
