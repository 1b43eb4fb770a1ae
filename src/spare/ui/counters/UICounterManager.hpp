#pragma once
#include "ui/UIElement.hpp"

class Sprite;
class UICounter;

/// A column of named timers and counters in the HUD. Running timers are kept in the preferences while the game is
/// closed.
class UICounterManager final : public UIElement {
public:
    DESCRIBED(UICounterManager);
    enum class CountType : int {
        realtime,  ///< stops while the game is closed
        timestamp, ///< goes on while the game is closed
        manual,    ///< counts up to its total; only `ManualCountTimer` moves it on
    };
    struct CounterData {
        std::string timerName; ///< shown to the player; must not contain "+" or "/"
        Ref<Sprite> timerIcon;
        Ref<Sprite> timerBackground; ///< not used
        CountType timerCountType = CountType::realtime;
        float timeTotal = 0; ///< real seconds, or the count to reach
        DESCRIBED(CounterData);

        bool timerActivated = false;
        float timeEstimated = 0; ///< real seconds left, or the count
        std::string timeStamp;   ///< when the timer was saved
        Event<float> onTimerTick;
        Event<> onTimerComplete;
        Ref<UICounter> _UITimer;
    };
    std::vector<CounterData> timersData;

    /// Starts the timers that were running at the last save. No timer runs before this call.
    void InitializeTimer();
    /// Starts the timer with this name, if there is one. `timeEstimated`: what the timer has left; none = `timeTotal`.
    void RunTimer(std::string_view timerName, std::optional<float> timeEstimated = {});
    void RunTimer(CounterData& timerData);
    /// Careful: subtracts `count`. Pass a negative number to count up to the total.
    void ManualCountTimer(float count, int index);
    void FinishTimer(CounterData& timer);
    void FinishAllActiveTimers();

    void LoadData();
    void LoadTimer(std::string_view timerName, float timeEstimated, const std::string& timeStamp);

protected:
    void OnFrame() override;

private:
    CounterData* Find(std::string_view timerName);
    void SaveData();

    Ref<SceneObject> timersLayout;
    Ref<SceneObject> timerTemplate; ///< has a `UICounter`

    bool countersEnabled = false;
};
ENUM_NAMES(UICounterManager::CountType, realtime, timestamp, manual)
