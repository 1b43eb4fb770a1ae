#pragma once
#include "engine/object/Component.hpp"
#include "obstacles/RadialProgressBar_FillAmountConverter.hpp"

class FlamethrowerActivateInteract;
class FlamethrowerFuel;
class Image;
class Text;
class UIElement;

/// The round bar over the player that shows his tank and how many he has left. It comes when fuel is burnt or missed,
/// and goes a little later.
class FlamethrowerFuelUI final : public Component {
public:
    DESCRIBED(FlamethrowerFuelUI);

    void Show();
    void Hide();
    /// Shows this share at once, also while the bar is hidden.
    void SetValue(float fraction);
    float FillAmountValue() const; ///< what it shows, 0 to 1

protected:
    void OnWake() override;
    void OnFrame() override;

private:
    void PlayEmptyTextAnimation() const;
    void UpdateValue(float fraction);
    void UpdateValueTween(float fraction);
    void UpdateTexts(float fraction);
    void ResetTimerHide() { _timerHide = 0; }

    float _delayHide = 3;        ///< seconds
    float _speedUpdateValue = 1; ///< of the fill, a second
    Color _color;
    RadialProgressBar_FillAmountConverter _fillAmountConverter;
    Ref<Image> _amountImage;
    Ref<UIElement> _uiElement;
    Ref<FlamethrowerFuel> _flamethrowerFuel;
    Ref<FlamethrowerActivateInteract> _flamethrowerActivateInteract;
    Ref<Text> _emptyText, _countFuelItemText;

    float _timerHide = 0; ///< seconds since its last news
};
