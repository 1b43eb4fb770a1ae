/*
 * Shows a number from 0 to 1 as a filled image, a slider and a text, and fades the whole bar in or
 * out by a rule. Values come from the connected `_progressBarValue` or from direct calls, and both
 * go through `SetValue`, which updates the fill, then the text, then the visibility. `_isShown`
 * holds the state last asked for, which during a fade-out differs from whether the object is still
 * active.
 */
#include "ui/widgets/ProgressBarObserver.hpp"
#include "camera/CameraHandler.hpp"
#include "engine/canvas/Canvas.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/Slider.hpp"
#include "kernel/utilities/CompositeText.hpp"

DESCRIBE(ProgressBarObserver)
{
    FIELDS(_hideType, _tweenValue, _useSmoothSlider, _hideTime, _text, _progressBarValue, _parent, _valueText,
           _fillImage, _fillSlider, _smoothSlider);
    OPERATIONS(SetValue, SetActive);
}

void ProgressBarObserver::OnWake()
{
    _isShown = _parent->Owner().IsActive();
    if (!_progressBarValue) return;
    // Hidden first, so that the first value alone decides whether the bar appears.
    if (_hideType != HideType::None) SetActive(false);
    SetValue(_progressBarValue->Value());
    _progressBarValue->onValueChanged.Add(this, &ProgressBarObserver::SetValue);
}

/// Turns a bar in the world to the player.
void ProgressBarObserver::OnFirstFrame()
{
    const Ref canvas = _parent->GetElement().GetCanvas();
    if (canvas && !canvas->IsOnScreen())
        Owner().SetRotation(CameraHandler::GetInstance().mainCamera->Owner().GetRotation());
}

void ProgressBarObserver::SetValue(float value)
{
    UpdateView(value);
    // A value of 0.5 is passed as 50.
    if (_valueText) _valueText->SetText(CompositeText::Format(_text, {value * 100}));
    UpdateVisibility(value);
}

// ---- The value

template <class Target> void ProgressBarObserver::MoveTo(Tween& running, Target& target, float value, float delay)
{
    constexpr float seconds = 0.15f;
    // Two tweens on one target would pull it towards different values.
    running.Kill();
    if constexpr (std::is_same_v<Target, Image>)
        running = Tween::Fill(target, value, seconds);
    else
        running = Tween::Value(target, value, seconds);
    running.Delay(delay).EndWith(Owner());
}

void ProgressBarObserver::UpdateView(float value)
{
    const bool hasFollower = _smoothSlider && _useSmoothSlider;
    if (_smoothSlider && !hasFollower) _smoothSlider->SetValue(0);
    if (!_tweenValue) {
        if (_fillImage) _fillImage->SetFill(value);
        if (_fillSlider) _fillSlider->SetValue(value);
        return;
    }
    if (_fillImage) MoveTo(_fillImageTween, *_fillImage, value);
    if (!_fillSlider) return;
    // The main slider jumps to the value at once, and the follower starts after 0.1 seconds, so
    // the difference stays visible for a moment.
    if (hasFollower) {
        MoveTo(_smoothSliderTween, *_smoothSlider, value, 0.1f);
        _fillSlider->SetValue(value);
    } else {
        MoveTo(_fillSliderTween, *_fillSlider, value);
    }
}

// ---- Whether it shows

void ProgressBarObserver::UpdateVisibility(float value)
{
    switch (_hideType) {
    case HideType::None:
        return;
    case HideType::HideIfZero:
        return SetActive(value > 0);
    case HideType::HideIfOne:
        return SetActive(value < 1);
    case HideType::HideIfZeroOrOne:
        return SetActive(value > 0 && value < 1);
    case HideType::ShowIfChanged:
        // A full value changes neither the bar nor a hide that is already pending. Zero hides the
        // bar at once, and any other value starts the waiting time afresh.
        if (value >= 1) return;
        SetActive(value != 0);
        _pendingHide.Kill();
        if (value != 0) _pendingHide = Tween::Call(*this, _hideTime, [this] { SetActive(false); });
    }
}

void ProgressBarObserver::SetActive(bool state)
{
    constexpr float fadeTime = 0.15f;
    SceneObject& bar = _parent->Owner();
    if (std::exchange(_isShown, state) != state) {
        // A fade-out still running would otherwise switch off a bar that has just been shown
        // again.
        Tween::KillAllOf(*_parent);
        if (state) {
            bar.SetActive(true);
            Tween::Alpha(*_parent, 1, fadeTime).From(0);
        } else {
            Tween::Alpha(*_parent, 0, fadeTime).EndWith(Owner()).OnComplete([&bar] { bar.SetActive(false); });
        }
    }
    // Outside the test above, so a repeated call with true also moves the bar to where the target
    // is now. `AttachToTarget` only stores the target and leaves the move to this line.
    if (state && _target) Owner().SetPosition(_target->GetPosition() + _targetOffset);
}

void ProgressBarObserver::AttachToTarget(SceneObject& target, Vector3 offset)
{
    _target = &target;
    _targetOffset = offset;
}
