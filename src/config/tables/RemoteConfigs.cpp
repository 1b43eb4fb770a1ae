/*
 * Runs the importers in order at wake, each with its pinned text or with an empty one that makes
 * it use the remote text.
 */
#include "config/tables/RemoteConfigs.hpp"
#include "engine/platform/Log.hpp"

DESCRIBE(RemoteConfigs) { FIELDS(_configs); }

void RemoteConfigs::OnWake()
{
    _cacheService = MakeOwned<RemoteConfigsCacheService>();
    // Loads the pins, which the loop needs.
    _cacheService->Start();
    for (const auto& importer : _configs) {
        const std::string& name = importer->DisplayName();
        std::string pinned;
        if (_cacheService->GetCacheState(name)) {
            Log::Info("Apply remote cache for config: " + name);
            pinned = _cacheService->GetCacheJson(name);
        }
        const std::string imported = importer->Import(pinned);
        // A pinned table is already cached and keeps its entry; a new one starts unpinned.
        if (!imported.empty()) _cacheService->AddRemoteCache(name, imported);
    }
}
