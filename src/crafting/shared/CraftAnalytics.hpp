#pragma once
#include <string>

/// Reports crafts to the publisher. `itemName` is the name of the recipe.
class CraftAnalytics {
public:
    static void TrackStart(const std::string& shopType, const std::string& itemName);
    static void TrackGet(const std::string& shopType, const std::string& itemName, int secondsSkipped,
                         int gemsConsumed);
};
