#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"
#include "ui/widgets/IProgressBarValue.hpp"

class Group;
class Image;
class Slider;
class Text;

/// A bar on the screen or in the world. It follows a value, and hides when there is nothing to show.
class ProgressBarObserver final : public Component {
public:
    DESCRIBED(ProgressBarObserver);
    static constexpr int order = 100; ///< runs after the components whose values it shows
    enum class HideType : int {
        None,
        HideIfZero,
        HideIfOne,
        HideIfZeroOrOne,
        ShowIfChanged, ///< shows the bar for `_hideTime` after each change
    };

    /// Shows this value. Only for a bar without a `_progressBarValue`.
    void SetValue(float value);
    /// From now on the bar stands at the target; `offset`: metres.
    void AttachToTarget(SceneObject& target, Vector3 offset);
    void SetActive(bool state);

protected:
    void OnWake() override;
    void OnFirstFrame() override;

private:
    void UpdateView(float value);
    void UpdateVisibility(float value);
    template <class Target> void MoveTo(Tween& running, Target& target, float value, float delay = 0);

    HideType _hideType = HideType::None;
    bool _tweenValue = false;
    bool _useSmoothSlider = true;
    float _hideTime = 2; ///< seconds
    std::string _text;   ///< such as "{0:F0}%", where the value in percent replaces the braces
    Ref<IProgressBarValue> _progressBarValue;
    // All of these except `_parent` may be missing.
    Ref<Group> _parent;
    Ref<Text> _valueText;
    Ref<Image> _fillImage;
    Ref<Slider> _fillSlider, _smoothSlider; ///< `_smoothSlider` follows `_fillSlider` slowly

    bool _isShown = false;
    Ref<SceneObject> _target;
    Vector3 _targetOffset;
    Tween _pendingHide, _fillSliderTween, _smoothSliderTween, _fillImageTween;
};
ENUM_NAMES(ProgressBarObserver::HideType, None, HideIfZero, HideIfOne, HideIfZeroOrOne, ShowIfChanged)
