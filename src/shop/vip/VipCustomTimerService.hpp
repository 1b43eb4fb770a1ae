#pragma once
#include "engine/object/Describe.hpp"
#include "engine/object/Ref.hpp"
#include "kernel/services/IService.hpp"
#include <optional>

class RemoteConfigsCacheService;

/// Knows when VIP ends, and ends it. While it runs, the video groups keep the rules that they had when it began.
class VipCustomTimerService final : public IService, public IServiceInit {
public:
    DESCRIBED(VipCustomTimerService);

    void Init() override;
    /// Starts the timer; with `addTime` on top of the time that is left.
    void RunTimer(int seconds, bool addTime);
    /// Reads the end from the save again.
    void UpdateState();

    bool IsRunning() const { return !_timestamp.empty(); }
    double SecondsLeft() const; ///< never negative

    /// Reports the moment, so many seconds from now, at which something that was bought runs out.
    static void TrackAdditionalTimer(const std::string& key, double seconds);

private:
    void GiveBackLostTime();
    void Update();
    void SetTimestamp(const std::string& timestamp);
    void ReadTimestamp();
    void PinVideoGroups(bool isPinned);

    Ref<RemoteConfigsCacheService> _configsCache;
    std::string _timestamp;     ///< of the end, as it is saved; empty = no timer
    std::optional<double> _end; ///< none when that is no number: then VIP stays
};
