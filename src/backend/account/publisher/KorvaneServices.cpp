/*
 * Completes the game's configuration and keeps it in one shared instance, which it then publishes
 * through `KVNInject::Services` for the backend code to query.
 */
#include "backend/account/publisher/KorvaneServices.hpp"
#include "engine/Engine.hpp"
#include "engine/data/GameFile.hpp"
#include "engine/platform/Device.hpp"
#include "engine/platform/Log.hpp"

KorvaneServices& KorvaneServices::Instance() { return Engine::Get().Shared<KorvaneServices>(); }

void KorvaneServices::Initialize(KorvaneServicesConfig config)
{
    // A stored `AppKey` doubles as the sign that `Initialize` has run.
    if (!_config.AppKey.empty()) return;
    if (config.AppKey.empty()) throw std::invalid_argument("AppKey");
    if (config.AppVersion.empty()) config.AppVersion = GameFile::Get().version;
    if (config.DeviceId.empty()) config.DeviceId = Device::GetUniqueId();
    if (config.Idfa.empty()) Log::Info("Idfa not specified."); // a desktop never has one
    if (config.Idfa == "00000000-0000-0000-0000-000000000000") config.Idfa.clear();
    // Stored only now, so a call that threw for lack of a key leaves room for another.
    _config = std::move(config);
    KVNInject::Services() = this;
}

const std::string& KorvaneServices::GetRequiredAppKey() const
{
    if (_config.AppKey.empty()) throw std::runtime_error("AppKey is null or empty.");
    return _config.AppKey;
}
