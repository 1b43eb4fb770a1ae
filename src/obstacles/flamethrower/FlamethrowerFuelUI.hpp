#pragma once
#include "engine/object/Component.hpp"
#include "obstacles/RadialProgressBar_FillAmountConverter.hpp"

class FlamethrowerActivateInteract;
class FlamethrowerFuel;
class Image;
class Text;
class UIElement;

/// The round bar over the player that shows how full the tank is and how many cans he has left. It appears when he
/// burns fuel, or finds the tank empty, and hides a little later.
class FlamethrowerFuelUI final : public Component {
public:
    DESCRIBED(FlamethrowerFuelUI);

    void Show();
    void Hide();
    /// Sets the bar without an animation.
    void SetValue(float fraction);
    float FillAmountValue() const; ///< how full the bar is drawn, 0 to 1

protected:
    void OnWake() override;
    void OnFrame() override;

private:
    void PlayEmptyTextAnimation() const;
    void UpdateValue(float fraction);
    void UpdateValueTween(float fraction);
    void UpdateTexts(float fraction);
    void ResetTimerHide() { _timerHide = 0; }

    float _delayHide = 3;        ///< seconds without a change until the bar hides
    float _speedUpdateValue = 1; ///< how much the fill changes in a second
    Color _color;
    RadialProgressBar_FillAmountConverter _fillAmountConverter;
    Ref<Image> _amountImage;
    Ref<UIElement> _uiElement;
    Ref<FlamethrowerFuel> _flamethrowerFuel;
    Ref<FlamethrowerActivateInteract> _flamethrowerActivateInteract;
    Ref<Text> _emptyText, _countFuelItemText;

    float _timerHide = 0; ///< seconds since the last change
};
