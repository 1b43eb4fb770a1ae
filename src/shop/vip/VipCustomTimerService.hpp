#pragma once
#include "engine/object/Describe.hpp"
#include "engine/object/Ref.hpp"
#include "kernel/services/IService.hpp"
#include <optional>

class RemoteConfigsCacheService;

/// Knows when VIP ends, and switches it off then. As long as VIP lasts, the video groups keep the limits that they had
/// when the player got it.
class VipCustomTimerService final : public IService, public IServiceInit {
public:
    DESCRIBED(VipCustomTimerService);

    void Init() override;
    /// Starts the timer. With `addTime` the seconds are added to the time that is left.
    void RunTimer(int seconds, bool addTime);
    /// Reads the time at which VIP ends from the save again.
    void UpdateState();

    bool IsRunning() const { return !_timestamp.empty(); }
    double SecondsLeft() const; ///< never negative

    /// Reports that something that the player has bought will run out in `seconds`.
    static void TrackAdditionalTimer(const std::string& key, double seconds);

private:
    void GiveBackLostTime();
    void Update();
    void SetTimestamp(const std::string& timestamp);
    void ReadTimestamp();
    void PinVideoGroups(bool isPinned);

    Ref<RemoteConfigsCacheService> _configsCache;
    std::string _timestamp;     ///< when VIP ends, as text for the save; empty = no timer
    std::optional<double> _end; ///< none when `_timestamp` is not a number: then VIP never ends
};
