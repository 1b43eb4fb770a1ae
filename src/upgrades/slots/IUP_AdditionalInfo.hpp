#pragma once
#include "engine/object/Ref.hpp"

class Sprite;

/// Tells on a panel what the next level changes. The panel's settings list it among their `additionalInfos`.
class IUP_AdditionalInfo {
public:
    /// One row: "Capacity 10 → 15". The functions are called at each refresh, and may be missing.
    struct AdditionalInfo {
        std::string uniqueKey = "unique key";
        Ref<Sprite> icon;
        std::string label; ///< in English
        std::string labelLocalizationKey;
        std::string addText; ///< stands behind the numbers, such as "%"
        std::function<int()> onGetCurrentValue, onGetNextValue;
        /// If set, the texts that these return are shown in place of the numbers.
        std::function<std::string()> onGetCurrentValueFormated, onGetNextValueFormated;
    };

    virtual ~IUP_AdditionalInfo() = default;
    /// Called once, when the panel is bound: perhaps before this object wakes.
    virtual std::vector<AdditionalInfo> InitAdditionalInfos() = 0;
};
