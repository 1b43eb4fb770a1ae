#pragma once
#include "config/localization/LocalizationString.hpp"
#include "engine/object/Asset.hpp"
#include "items/inventory/ISerializedInventoryItem.hpp"

class Sprite;

/// What a `ComingSoonWindow` says about something that can't be played yet, and what it gives the player for the wait.
struct ComingSoonData {
    LocalizationString TitleString, DescriptionString, DescriptionString2;
    Ref<Sprite> Icon;       ///< may be missing
    bool showClaim = false; ///< shows the items, and the button "Claim" instead of "OK"
    float showDelay = 0;    ///< unscaled seconds until the window appears; counts only with `showClaim`
    std::vector<std::shared_ptr<CommonItemSerialized>> items;
    /// Seconds before each part of the window pops in, with and without `showClaim`. The last value also counts for all
    /// further parts.
    std::vector<float> delayList, delayListNotClaim;
    DESCRIBED(ComingSoonData);
};

class ComingSoonConfig final : public Asset {
public:
    DESCRIBED(ComingSoonConfig);

    const ComingSoonData& Data() const { return _data; }

private:
    ComingSoonData _data;
};
