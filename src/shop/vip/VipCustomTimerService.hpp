#pragma once
#include "engine/object/Describe.hpp"
#include "engine/object/Ref.hpp"
#include "kernel/services/IService.hpp"
#include <optional>

class RemoteConfigsCacheService;

/// Switches VIP off when its time is over. While VIP lasts, new remote settings do not change the limits in
/// `VideoGroupConfig`: the player keeps what he has paid for.
class VipCustomTimerService final : public IService, public IServiceInit {
public:
    DESCRIBED(VipCustomTimerService);

    void Init() override;
    /// Starts the timer. `addTime`: true = adds the seconds to the time that is left.
    void RunTimer(int seconds, bool addTime);
    /// Reads the end of VIP from the save again.
    void UpdateState();

    bool IsRunning() const { return !_timestamp.empty(); }
    double SecondsLeft() const; ///< never negative

    /// Reports to analytics that VIP or a bought tool ends `seconds` from now.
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
