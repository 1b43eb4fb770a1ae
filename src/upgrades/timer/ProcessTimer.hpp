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

/// The one countdown of the game: a bar, the time, buttons to skip it and one to collect. It counts on while it is
/// switched off and while the game has no focus, and may be started before it has woken. Its owner saves the times.
///
/// Ended is not done: at 0 it is still in process, until `SetDone`. Times are seconds; every widget may be missing.
class ProcessTimer final : public Component {
public:
    DESCRIBED(ProcessTimer);
    enum class TypeEndTimer : int { DisableSlider, DisableText };

    Event<float, bool> onStartTimer;   ///< also at each replay: the time left, and whether one skip covers it
    Event<float, float> OnUpdateTimer; ///< each frame: the time left and the bar's value
    SceneEvent<> onCompleteEvent;      ///< at each end
    Event<> onEndTimer;                ///< after `onCompleteEvent`, unless it was ended silently
    Event<> onComplete;                ///< raised by `SetDone`
    Event<float> onSkipTimer;          ///< the time that a skip has taken off; -1 = all
    Event<bool> onSkipTimerRV;         ///< a video has ended: whether it was watched

    // ---- Counting
    /// Starts the countdown. Ignored while it is in process, unless `isReplay`.
    void StartTimer(float remainingTime, float allTime, bool isLoad = false, bool isReplay = false);
    /// Goes on from another time, or ends at 0 or less. Only while it is in process.
    void ReplayTimer(float remainingTime, float allTime, bool invoke = true, bool resetProcess = false,
                     bool isLoad = false);
    /// A countdown that runs is not stopped: pause before the start, or call `ResetVisual` as well.
    void SetPause(bool isPause);
    /// Stops, and shows the full time.
    void ResetVisual();
    /// Ends now. `invoke`: with `onEndTimer`.
    void OnComplete(bool invoke);
    /// To be called when it has been collected.
    void SetDone();
    /// Back to how it was before its start, without any event.
    void Cancel();

    bool IsProcess() const { return _isProcess; }
    bool IsPause() const { return _isPause; }
    bool IsDone() const { return _remainingTime <= 0 && _isDone; }
    /// Time away is taken off at once, so a save may ask at any moment.
    float RemainingTimeFloat() const;
    int RemainingTime() const { return int(RemainingTimeFloat()); }
    int AllTime() const { return int(_allTime); }

    // ---- Skipping
    std::string AdPlacementKey;
    bool IsAdPlacementEmpty = false; ///< it is meant to have none, and is skipped for free
    int GemsConsumedForSkip = 0;     ///< while `onSkipTimer` tells of a skip for gems

    void Skip(); ///< for a video; for free without a placement
    void SkipVIP() { SkipTimer(false); }
    void SkipTimer(bool RV); ///< `RV`: for a video, else as a VIP
    void FullSkip() { FullSkipGems(0); }
    void FullSkipGems(int gemsConsumed); ///< the caller has taken them
    /// The next skip takes all, for nothing.
    void SetFreeSkip(bool enable) { _isFreeSkip = enable; }
    bool IsSkipLargerTimer(float allTime) const; ///< one video covers it
    bool IsEnoughToSkipFullTime() const { return IsSkipLargerTimer(RemainingTimeFloat()); }
    void UpdateSkipButtons();
    void RewardTrackOffer(CustomEventsService::RewardType rewardType, CustomEventsService::CurrencyType currencyType);

    // ---- What it shows
    SceneObject* SkipButtonGroup() const { return _skipButtonGroup.Get(); }
    float SliderValue() const { return _sliderValue; }
    void UpdateText(float time, bool isProcess = true);
    /// "1h:0m:30s", "2m", in the player's language. `isProcess`: never "0s".
    static std::string FormatTime(float time, bool isProcess = true);

protected:
    void OnEnabled() override { OnApplicationFocus(true); }
    void OnDisabled() override { OnApplicationFocus(false); }

private:
    void RunSlider();
    void Count(float sliderValue);
    void OnApplicationFocus(bool hasFocus);
    void CatchUp();

    float GetSkipSize(bool RV) const;
    void SkipForFree();
    void TakeOff(int seconds);
    void OnVideoEnded(bool success, int seconds);
    void TrackOfferAtStart(bool isLoad, bool isReplay);

    void SetSliderValue(float value);
    void SetFill(Sprite* sprite, Color color);
    void ShowWidgets(bool showsSkipButtons);
    void ShowCompleted();

    // Authored
    Ref<UpgradeRecipeTimerConfig> _upgradeRecipeTimerConfig; ///< none = `_rewardTimerSkip` holds
    int _rewardTimerSkip = -1;                               ///< what a skip takes off; -1 = all
    bool _setDoneOnComplete = false;                         ///< nobody has to collect
    bool _trackOfferOnStartCraft = false;
    bool _addOffsetTimer = false; ///< ends a second early
    bool _disableAD = false;      ///< a skip needs no video
    bool _cancelAd = false;       ///< every video counts as failed
    TypeEndTimer _typeEndTimer = TypeEndTimer::DisableSlider;
    Ref<Slider> _slider;
    Ref<Text> _text;
    Ref<Group> _buttonsGroup; ///< unseen during a pause
    Ref<Button> _getButton;
    Ref<SceneObject> _skipButtonGroup;
    Ref<ISkipForGems> _gemsButtonController;
    Ref<Sprite> _sliderDefault, _sliderComplete; ///< of the bar; with the latter it also says `_completeText`
    Color _sliderCompleteColor;
    std::string _completeText = "COMPLETE", _completeLocalizationKey;
    Ref<SceneObject> mainPanel; ///< its end is heard only while this has its full size

    bool _isProcess = false, _isPause = false, _isDone = false;
    bool _isFreeSkip = false;
    bool _isSendTrackRewardOffer = false;
    double _remainingTime = 0; ///< a float would lose the frames of a long time
    float _allTime = 0;
    float _sliderValue = 0;
    Tween _countdown;

    /// Since when it is off or without focus, and the time that was left then.
    struct Absence {
        double since;
        double remainingTime;
    };
    std::optional<Absence> _absence;
    Tween _catchingUp;
    Subscription _focus = 0;
};
ENUM_NAMES(ProcessTimer::TypeEndTimer, DisableSlider, DisableText)
