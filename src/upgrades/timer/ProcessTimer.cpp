/*
 * Runs a countdown with a slider, a text and skip buttons. `StartTimer` stores the times and
 * `RunSlider` starts a tween, whose steps go to `Count` and whose end goes to `OnComplete`.
 * `SetDone` and `Cancel` bring the timer to rest. `_remainingTime` holds the time left, but while
 * `_absence` is set, `RemainingTimeFloat` also takes off the time that has passed on the UTC
 * clock. Losing the focus sets `_absence`; after the return, `CatchUp` replays the timer with what
 * is left.
 */
#include "upgrades/timer/ProcessTimer.hpp"
#include "config/localization/LocalizationUtilities.hpp"
#include "engine/Engine.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/canvas/controls/Slider.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Time.hpp"
#include "kernel/utilities/InvariantNumber.hpp"
#include "sounds/UISounds.hpp"
#include "upgrades/UpgradeHelpers.hpp"
#include "upgrades/timer/ISkipForGems.hpp"
#include "upgrades/timer/UpgradeRecipeTimerConfig.hpp"
#include <cmath>

DESCRIBE(ProcessTimer)
{
    FIELDS(_upgradeRecipeTimerConfig, _rewardTimerSkip, _setDoneOnComplete, _trackOfferOnStartCraft, _addOffsetTimer,
           _disableAD, _cancelAd, _typeEndTimer, onCompleteEvent, AdPlacementKey);
    FIELDS(_slider, _text, _buttonsGroup, _getButton, _skipButtonGroup, _sliderDefault, _sliderComplete,
           _sliderCompleteColor, _completeText, _completeLocalizationKey, mainPanel, _gemsButtonController);
    OPERATIONS(SetDone, Skip, SkipVIP, FullSkip, SetFreeSkip, SetPause);
}

/// Whatever a table or a record says becomes a time that fits an int.
static float ToTimerSeconds(float seconds) { return seconds > 0 ? std::min(seconds, 2e9f) : 0; }

// ---- Counting

void ProcessTimer::StartTimer(float remainingTime, float allTime, bool isLoad, bool isReplay)
{
    // A running timer ignores a second start unless it is a replay.
    if (_isProcess && !isReplay) return;
    if (!_focus) _focus = Engine::Get().onFocus.Add(this, &ProcessTimer::OnApplicationFocus);
    // Must go before `RemainingTimeFloat` is asked below, which would otherwise measure the new
    // time by the old absence.
    _absence.reset();
    _remainingTime = ToTimerSeconds(remainingTime);
    _allTime = ToTimerSeconds(allTime);
    onStartTimer(RemainingTimeFloat(), IsEnoughToSkipFullTime());

    _isDone = false;
    _isProcess = true;
    ShowWidgets(true);
    SetFill(_sliderDefault.Get(), Color());
    RunSlider();
    UpdateText(RemainingTimeFloat());
    UpdateSkipButtons();
    TrackOfferAtStart(isLoad, isReplay);
    // The answer of a video may start it while that still covers the game.
    if (!Engine::Get().HasFocus()) OnApplicationFocus(false);
}

void ProcessTimer::RunSlider()
{
    _countdown.Kill();
    // With `_addOffsetTimer` the slider arrives a second early: 60 s left run for 59 s. At 1 s or
    // less nothing is taken off.
    const float duration = float(_remainingTime) - (_addOffsetTimer && _remainingTime > 1 ? 1 : 0);
    // 30 s to run of 120 s start the slider at 1 - 30 / 120 = 0.75. A whole time of 0 counts as
    // full, which avoids dividing by it, and the lower bound covers a duration longer than the
    // whole time.
    SetSliderValue(_allTime > 0 ? std::max(1 - duration / _allTime, 0.f) : 1);
    // A paused timer shows its position but gets no tween. `SetPause(false)` comes back here
    // through `ReplayTimer` if time is left.
    if (_isPause) return;
    _countdown = Tween::Value(*this, _sliderValue, 1, duration, [this](float value) { Count(value); })
                     .Ease(Linear)
                     .OnComplete([this] { OnComplete(true); });
}

void ProcessTimer::Count(float sliderValue)
{
    SetSliderValue(sliderValue);
    UpdateText(float(_remainingTime));
    // The tween moves only the slider; the time left is counted separately, by the frame's delta.
    _remainingTime = std::max(_remainingTime - Time::Delta(), 0.0);
    OnUpdateTimer(float(_remainingTime), sliderValue);
}

void ProcessTimer::ReplayTimer(float remainingTime, float allTime, bool invoke, bool resetProcess, bool isLoad)
{
    if (!_isProcess) return;
    if (resetProcess) _isProcess = false;
    // `invoke` matters only when no time is left: the timer then completes at once, and `invoke`
    // decides whether `onEndTimer` is raised.
    if (remainingTime > 0)
        StartTimer(remainingTime, allTime, isLoad, true);
    else
        OnComplete(invoke);
}

void ProcessTimer::SetPause(bool isPause)
{
    // Takes in the time spent away before `_absence` is dropped, or that time would not be
    // counted.
    _remainingTime = RemainingTimeFloat();
    _absence.reset();
    _isPause = isPause;
    if (!isPause) ReplayTimer(RemainingTimeFloat(), _allTime);
    if (!_buttonsGroup) return;
    _buttonsGroup->SetAlpha(isPause ? 0 : 1);
    _buttonsGroup->SetInteractive(!isPause);
    _buttonsGroup->SetBlocksTouches(!isPause);
}

void ProcessTimer::ResetVisual()
{
    _countdown.Kill();
    UpdateText(_allTime);
}

void ProcessTimer::OnComplete(bool invoke)
{
    _countdown.Kill();
    _absence.reset();
    _isSendTrackRewardOffer = false;
    _remainingTime = 0;
    ShowCompleted();
    // `_isProcess` is still true here. It ends in `Rest`, so until `SetDone` or `Cancel` a plain
    // `StartTimer` does nothing.
    onCompleteEvent();
    if (invoke) onEndTimer();
    if (_setDoneOnComplete) SetDone();
}

void ProcessTimer::SetDone()
{
    // Set before `Rest`, which leaves the completed text standing only for a done timer.
    // `onComplete` comes last, when `_isProcess` is false, so a listener can start the timer
    // again.
    _isDone = true;
    Rest();
    onComplete();
}

void ProcessTimer::Cancel()
{
    _isDone = _isSendTrackRewardOffer = false;
    _remainingTime = _allTime = 0;
    Rest();
}

void ProcessTimer::Rest()
{
    _countdown.Kill();
    _absence.reset();
    _isProcess = false;
    SetSliderValue(0);
    const bool saysComplete = _isDone && _sliderComplete;
    if (_text && !saysComplete) _text->SetText("");
    ShowWidgets(false);
}

// ---- Time away

float ProcessTimer::RemainingTimeFloat() const
{
    if (!_absence) return float(_remainingTime);
    // The countdown may have run on meanwhile, and the clock may have been set back.
    return float(std::clamp(_absence->remainingTime - (Time::Utc() - _absence->since), 0.0, _remainingTime));
}

float ProcessTimer::TimeToSpare() const
{
    // The part of the absence that the timer did not need: 100 s left and 150 s away give 50 s.
    return _absence ? float(std::max(Time::Utc() - _absence->since - _absence->remainingTime, 0.0)) : 0;
}

void ProcessTimer::OnApplicationFocus(bool hasFocus)
{
    constexpr float catchUpDelay = 0.25f;
    if (_isPause || !_isProcess || _remainingTime <= 0) return;
    // If the focus goes again within the delay, the waiting catch-up is dropped. The new absence
    // then starts from `RemainingTimeFloat`, which already counts the old one.
    _catchingUp.Kill();
    if (!hasFocus)
        _absence = Absence{Time::Utc(), RemainingTimeFloat()};
    else if (_absence)
        _catchingUp = Tween::Call(*this, catchUpDelay, [this] { CatchUp(); }).Unscaled();
}

void ProcessTimer::CatchUp()
{
    if (!_absence) return;
    const float remaining = RemainingTimeFloat();
    Log::Info("on focus: " + InvariantNumber::Write(remaining) + "_" +
              InvariantNumber::Write(float(_absence->remainingTime)));
    // `invoke` is true, so a timer that ran out meanwhile still raises `onEndTimer`.
    ReplayTimer(remaining, _allTime, true, false, true);
}

// ---- What it shows

void ProcessTimer::SetSliderValue(float value)
{
    _sliderValue = value;
    if (_slider) _slider->SetValue(value);
}

void ProcessTimer::SetFill(const Ref<Sprite>& sprite, Color color)
{
    // Without `_sliderComplete` the fill keeps its look, as there is no other look to return from.
    auto* const fill = _slider && _sliderComplete ? dynamic_cast<Image*>(_slider->GetFillElement().Get()) : nullptr;
    if (!fill) return;
    fill->SetSprite(sprite);
    fill->SetColor(color);
}

void ProcessTimer::ShowWidgets(bool showsSkipButtons)
{
    SetActiveIfAny(_slider, true);
    SetActiveIfAny(_text, true);
    SetActiveIfAny(_getButton, false);
    SetActiveIfAny(_skipButtonGroup, showsSkipButtons);
}

void ProcessTimer::ShowCompleted()
{
    SetSliderValue(1);
    SetActiveIfAny(_getButton, true);
    // The sound plays only while `mainPanel` stands at scale 1, within a small tolerance.
    if (_getButton && mainPanel && (mainPanel->GetLocalScale() - Vector3::one).Length() < 1e-5f)
        UISounds::Instance().PlayProgressComplete();
    SetActiveIfAny(_skipButtonGroup, false);
    if (_typeEndTimer == TypeEndTimer::DisableSlider)
        SetActiveIfAny(_slider, false);
    else
        SetActiveIfAny(_text, false);

    if (!_sliderComplete) return;
    SetActiveIfAny(_text, true);
    if (_text) _text->SetText(Localized(_completeLocalizationKey, _completeText));
    SetFill(_sliderComplete.Get(), _sliderCompleteColor);
}

void ProcessTimer::UpdateText(float time, bool isProcess)
{
    if (_text) _text->SetText(FormatTime(time, isProcess));
}

std::string ProcessTimer::FormatTime(float time, bool isProcess)
{
    // Rounds to thousandths before cutting to whole seconds: 59.9999 reads as 60, while 59.9 stays
    // 59.
    const int whole = int(std::round(double(ToTimerSeconds(time)) * 1000) / 1000);
    // With `isProcess`, a time below one second shows as 1s, not 0s.
    const int hours = whole / 3600, minutes = whole / 60 % 60, seconds = whole == 0 && isProcess ? 1 : whole % 60;

    std::string text;
    const auto append = [&](int number, char unit) {
        text += (text.empty() ? "" : ":") + std::to_string(number) + unit;
    };
    if (hours > 0) append(hours, 'h');
    // Zero minutes are written only between hours and seconds: 3605 gives "1h:0m:5s", 3600 just
    // "1h".
    if (minutes > 0 || (hours > 0 && seconds > 0)) append(minutes, 'm');
    if (seconds > 0 || text.empty()) append(seconds, 's');
    return LocalizationUtilities::GetLocalizationTime(text, LocalizationUtilities::TimeType::Reduced, true);
}
