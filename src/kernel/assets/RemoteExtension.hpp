#pragma once
#include "engine/data/Assets.hpp"
#include "engine/data/Json.hpp"
#include "engine/platform/Log.hpp"
#include <algorithm>

/// Helpers for configuration that may come from a server.
class RemoteExtension {
public:
    /// Reads the remote text, or the local one when the remote text is missing or broken.
    static Json LoadNode(const std::string& localConfigs, const std::string& remoteConfigs, bool forceUseLocal);

    /// Adds the value, unless the map has the key already. For any map with texts as keys.
    template <class Map, class T> static void AddOrIgnore(Map& map, const std::string& key, const T& value)
    {
        if (!map.emplace(key, value).second) Log::Error("Загружен дубликат " + key + " и проигнорирован.");
    }
    /// Logs every component whose key is not unique.
    template <class T, class GetKey> static bool HasDuplicates(const std::vector<T*>& components, const GetKey& getKey)
    {
        bool isAnyDoubled = false;
        for (const T* component : components) {
            const std::string key = getKey(*component);
            const auto hasKey = [&](const T* other) { return getKey(*other) == key; };
            if (std::count_if(components.begin(), components.end(), hasKey) < 2) continue;
            Log::Error("Найден дубликат " + key, component);
            isAnyDoubled = true;
        }
        return isAnyDoubled;
    }
    /// A copy that the caller can change while the game runs.
    template <class T> static std::shared_ptr<T> CreateInstance(const T& origin) { return Assets::Copy(origin); }
};
