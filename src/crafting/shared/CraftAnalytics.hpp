#pragma once
#include <string>

/// What the publisher hears of a craft. `itemName`: that of its recipe.
class CraftAnalytics {
public:
    static void TrackStart(const std::string& shopType, const std::string& itemName);
    static void TrackGet(const std::string& shopType, const std::string& itemName, int secondsSkipped,
                         int gemsConsumed);
};
