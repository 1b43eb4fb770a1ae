#pragma once
#include "engine/object/Component.hpp"
#include "kernel/time/Timestamps.hpp"
#include <limits>

class UserData;

/// Reports how long the game did not run, so that timers and production can catch up.
class TimestepService final : public Component {
public:
    DESCRIBED(TimestepService);
    static constexpr int order = std::numeric_limits<int>::max(); ///< wakes last, so that everybody listens already
    struct SaveData {
        double saveTimestep = 0; ///< seconds since 1970-01-01 UTC
        bool IsSound() const { return saveTimestep > 0 && Timestamps::IsSound(saveTimestep); }
        DESCRIBED(SaveData);
    };

    // Both events give seconds, which are negative when the clock was set back.
    /// Raised in the scene's first frame, with the time since the last save. Not raised before the first save.
    Event<float> onLoad;
    Event<float> onUnPause; ///< raised when the game gets the focus back; passes the time without focus

protected:
    void OnWake() override;
    void OnEnabled() override;
    void OnFirstFrame() override { Load(); }
    void OnDisabled() override;

private:
    void Load();
    void Save();
    void OnApplicationFocus(bool focus);

    Ref<UserData> _userData;
    double _startPauseTimestep = 0;
    bool _isPause = false;
    bool _hasReported = false; ///< true from the first frame on; before that, saves do not change the stored time
};
