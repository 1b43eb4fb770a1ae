#pragma once
#include "analytics/CustomEventsService.hpp"
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"

class Button;
class Group;
class ISkipForGems;
class Slider;
class Sprite;
class Text;
class UpgradeRecipeTimerConfig;

/// The countdown that the whole game uses: a bar, the time, buttons to skip it and a button to collect the result. Time
/// also passes while the timer is switched off or the game has no focus. The timer's owner saves the times.
///
/// At 0 the countdown has ended, but it stays in process until `SetDone` is called. Times are seconds; every widget may
/// be missing.
class ProcessTimer final : public Component {
public:
    DESCRIBED(ProcessTimer);
    enum class TypeEndTimer : int { DisableSlider, DisableText };

    /// Raised with the time that is left, and with true if one skip takes off all of it. `ReplayTimer` raises it, too.
    Event<float, bool> onStartTimer;
    Event<float, float> OnUpdateTimer; ///< raised in each frame, with the time left and the bar's value
    SceneEvent<> onCompleteEvent;      ///< raised whenever the countdown ends
    Event<> onEndTimer;                ///< raised after `onCompleteEvent`, except by `OnComplete(false)`
    Event<> onComplete;                ///< raised by `SetDone`
    Event<float> onSkipTimer;          ///< raised with the time that a skip has taken off; -1 = all
    Event<bool> onSkipTimerRV;         ///< raised when a video has ended, with true if the player watched it to the end

    // ---- Counting
    /// Starts the countdown. Ignored while it is in process, unless `isReplay`.
    void StartTimer(float remainingTime, float allTime, bool isLoad = false, bool isReplay = false);
    /// Changes the time that is left; 0 or less ends the countdown. Does nothing unless the timer is in process.
    void ReplayTimer(float remainingTime, float allTime, bool invoke = true, bool resetProcess = false,
                     bool isLoad = false);
    /// During a pause, no countdown starts. But a countdown that is already running goes on, unless `ResetVisual` is
    /// called, too.
    void SetPause(bool isPause);
    /// Stops, and shows the full time.
    void ResetVisual();
    /// Ends the countdown now. `invoke`: also raises `onEndTimer`.
    void OnComplete(bool invoke);
    /// To be called when the player has collected the result.
    void SetDone();
    /// Goes back to how the timer was before its start, without any event.
    void Cancel();

    bool IsProcess() const { return _isProcess; }
    bool IsPause() const { return _isPause; }
    bool IsDone() const { return _remainingTime <= 0 && _isDone; }
    /// The time that is left. It can be saved at any moment.
    float RemainingTimeFloat() const;
    int RemainingTime() const { return int(RemainingTimeFloat()); }
    int AllTime() const { return int(_allTime); }
    /// How much longer the player has been away than the countdown needed. 0 once the timer has caught up.
    float TimeToSpare() const;

    // ---- Skipping
    std::string AdPlacementKey;
    bool IsAdPlacementEmpty = false; ///< true: a skip is free, whatever `AdPlacementKey` says
    int GemsConsumedForSkip = 0;     ///< set only while `onSkipTimer` reports a skip for gems

    void Skip(); ///< skips for a video, or for free if there is no placement
    void SkipVIP() { SkipTimer(false); }
    void SkipTimer(bool RV); ///< `RV`: true = for a video, false = as a VIP
    void FullSkip() { FullSkipGems(0); }
    void FullSkipGems(int gemsConsumed); ///< the caller must have taken the gems already
    /// Makes the next skip free, and lets it take off all the time.
    void SetFreeSkip(bool enable) { _isFreeSkip = enable; }
    bool IsSkipLargerTimer(float allTime) const; ///< whether one video takes off at least `allTime`
    bool IsEnoughToSkipFullTime() const { return IsSkipLargerTimer(RemainingTimeFloat()); }
    void UpdateSkipButtons();
    void RewardTrackOffer(CustomEventsService::RewardType rewardType, CustomEventsService::CurrencyType currencyType);

    // ---- What it shows
    Ref<SceneObject> SkipButtonGroup() const { return _skipButtonGroup; }
    float SliderValue() const { return _sliderValue; }
    void UpdateText(float time, bool isProcess = true);
    /// Returns a text such as "1h:0m:30s" or "2m", in the player's language. `isProcess`: "1s" in place of "0s".
    static std::string FormatTime(float time, bool isProcess = true);

protected:
    void OnEnabled() override { OnApplicationFocus(true); }
    void OnDisabled() override { OnApplicationFocus(false); }

private:
    void RunSlider();
    void Count(float sliderValue);
    void Rest();
    void OnApplicationFocus(bool hasFocus);
    void CatchUp();

    float GetSkipSize(bool RV) const;
    void SkipForFree();
    void TakeOff(int seconds);
    void OnVideoEnded(bool isWatched, int seconds);
    void TrackOfferAtStart(bool isLoad, bool isReplay);

    void SetSliderValue(float value);
    void SetFill(const Ref<Sprite>& sprite, Color color);
    void ShowWidgets(bool showsSkipButtons);
    void ShowCompleted();

    // Authored
    Ref<UpgradeRecipeTimerConfig> _upgradeRecipeTimerConfig; ///< none = `_rewardTimerSkip` is used
    int _rewardTimerSkip = -1;                               ///< how much time a skip takes off; -1 = all
    bool _setDoneOnComplete = false;                         ///< calls `SetDone` by itself at the end
    bool _trackOfferOnStartCraft = false;
    bool _addOffsetTimer = false; ///< the countdown ends a second early
    bool _disableAD = false;      ///< a skip needs no video
    bool _cancelAd = false;       ///< treats every video as failed
    TypeEndTimer _typeEndTimer = TypeEndTimer::DisableSlider;
    Ref<Slider> _slider;
    Ref<Text> _text;
    Ref<Group> _buttonsGroup; ///< hidden during a pause
    Ref<Button> _getButton;
    Ref<SceneObject> _skipButtonGroup;
    Ref<ISkipForGems> _gemsButtonController;
    /// Pictures of the bar: `_sliderDefault` while the timer counts, `_sliderComplete` at the end. Without
    /// `_sliderComplete`, `_completeText` is not shown.
    Ref<Sprite> _sliderDefault, _sliderComplete;
    Color _sliderCompleteColor;
    std::string _completeText = "COMPLETE", _completeLocalizationKey;
    Ref<SceneObject> mainPanel; ///< the sound at the end plays only while this object has its full size

    bool _isProcess = false, _isPause = false, _isDone = false;
    bool _isFreeSkip = false;
    bool _isSendTrackRewardOffer = false;
    double _remainingTime = 0; ///< double, because a float is too coarse to take one frame off a long time
    float _allTime = 0;
    float _sliderValue = 0;
    Tween _countdown;

    /// When the timer was switched off or the game lost focus, and the time that was left then.
    struct Absence {
        double since;
        double remainingTime;
    };
    std::optional<Absence> _absence;
    Tween _catchingUp;
    Subscription _focus = 0;
};
ENUM_NAMES(ProcessTimer::TypeEndTimer, DisableSlider, DisableText)
