/*
 * Sends an event with its JSON written as text, and logs that text after `logStart`.
 */
#include "backend/account/BackendEvents.hpp"
#include "engine/platform/Log.hpp"
#include "sdk/MoravixSdk.hpp"

void TrackBackendEvent(const std::string& name, const std::string& logStart, const Json& extra)
{
    const std::string text = extra.Write();
    MoravixSdk::Get().TrackEvent(name, {}, {text});
    Log::Info(logStart + text);
}
