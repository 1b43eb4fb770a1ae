#pragma once
#include "ui/UIElement.hpp"

class Sprite;
class UICounter;

/// A column of named timers and counters in the HUD. Those that run are kept from run to run, in the preferences.
class UICounterManager final : public UIElement {
public:
    DESCRIBED(UICounterManager);
    enum class CountType : int {
        realtime,  ///< rests while the game is closed
        timestamp, ///< runs on meanwhile
        manual,    ///< counts up to its total, by `ManualCountTimer`
    };
    struct CounterData {
        std::string timerName; ///< is shown; without "+" and "/"
        Ref<Sprite> timerIcon;
        Ref<Sprite> timerBackground; ///< only carried along
        CountType timerCountType = CountType::realtime;
        float timeTotal = 0; ///< real seconds, or the count to reach
        DESCRIBED(CounterData);

        bool timerActivated = false;
        float timeEstimated = 0; ///< real seconds left, or the count
        std::string timeStamp;   ///< of the save that it was read from
        Event<float> onTimerTick;
        Event<> onTimerComplete;
        Ref<UICounter> _UITimer;
    };
    std::vector<CounterData> timersData;

    /// Nothing runs before this. It starts those that ran at the last save.
    void InitializeTimer();
    /// Without a time it has its total. An unknown name starts nothing.
    void RunTimer(std::string_view timerName, std::optional<float> timeEstimated = {});
    void RunTimer(CounterData& timerData);
    /// Takes the count off: a negative one leads towards the total.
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
