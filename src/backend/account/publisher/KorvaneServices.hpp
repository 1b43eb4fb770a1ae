#pragma once
#include "sdk/backend/KVNInject.hpp"
#include <functional>

struct KorvaneServicesConfig {
    std::string AppKey;
    std::string AppVersion{}, DeviceId{}; ///< empty = those of the game and of this device
    std::string Idfa{};
    std::function<int()> GetLevel{}, GetPlayingTime{};
};

/// Holds the data about game and device that the publisher's own calls need.
class KorvaneServices final : public Object, public IBackendServices {
public:
    static KorvaneServices& Instance();
    std::string DebugName() const override { return "KorvaneServices"; }

    /// Only the first call counts. Throws std::invalid_argument without an `AppKey`.
    void Initialize(KorvaneServicesConfig config);
    /// Throws before `Initialize`.
    const std::string& GetRequiredAppKey() const;

    std::string AppKey() const override { return _config.AppKey; }
    std::string AppVersion() const override { return _config.AppVersion; }
    std::string DeviceId() const override { return _config.DeviceId; }
    std::string Idfa() const override { return _config.Idfa; }
    int GetPlayingTime() const override { return _config.GetPlayingTime ? _config.GetPlayingTime() : 0; }
    int GetLevel() const override { return _config.GetLevel ? _config.GetLevel() : 0; }

private:
    KorvaneServicesConfig _config;
};
