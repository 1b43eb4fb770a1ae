#pragma once
#include "engine/math/Vector3.hpp"
#include "engine/object/Ref.hpp"
#include <optional>

class Sprite;

/// What the popup at the end of a level-up says.
struct PopupInfo {
    /// One row: "name, old value, arrow, new value".
    struct PopupSlot {
        std::string name; ///< in English
        std::string nameLocalizationKey;
        float newValue = 0;
        float oldValue = 0; ///< 0 = neither the old value nor the arrow is shown
        // Only set in the first row, but valid for all rows.
        std::optional<float> overrideSpacingSlots;
        std::optional<int> overridePaddingTopSlots;
        std::optional<float> overrideExpandSlots;
        // Positions in the row, and font sizes
        std::optional<Vector3> nameOverridePos;
        std::optional<float> nameOverrideSize;
        bool nameAnimationEnable = true;
        std::optional<Vector3> newValueOverridePos;
        std::optional<float> newValueOverrideSize;
        std::optional<Vector3> oldValueOverridePos;
        std::optional<float> oldValueOverrideSize;
    };

    std::string title; ///< already translated
    std::vector<PopupSlot> popupSlots = {};
    Ref<Sprite> icon = {};

    /// Adds a row.
    PopupSlot& AddSlot(std::string name, std::string localizationKey, float newValue, float oldValue = 0)
    {
        PopupSlot& slot = popupSlots.emplace_back();
        slot.name = std::move(name);
        slot.nameLocalizationKey = std::move(localizationKey);
        slot.newValue = newValue;
        slot.oldValue = oldValue;
        return slot;
    }
};
