#pragma once
#include "config/localization/LocalizationString.hpp"
#include "engine/object/Asset.hpp"
#include "items/inventory/ISerializedInventoryItem.hpp"

class Sprite;

/// What the window says about something that can't be played yet, and what it gives for the wait.
struct ComingSoonData {
    LocalizationString TitleString, DescriptionString, DescriptionString2;
    Ref<Sprite> Icon;       ///< may be missing
    bool showClaim = false; ///< shows the items, and a button that claims them in place of "OK"
    float showDelay = 0;    ///< real seconds; only with `showClaim`
    std::vector<std::shared_ptr<CommonItemSerialized>> items;
    std::vector<float> delayList, delayListNotClaim; ///< seconds before each part of the window; the last one repeats
    DESCRIBED(ComingSoonData);
};

class ComingSoonConfig final : public Asset {
public:
    DESCRIBED(ComingSoonConfig);

    const ComingSoonData& Data() const { return _data; }

private:
    ComingSoonData _data;
};
