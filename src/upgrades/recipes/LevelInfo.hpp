#pragma once
#include "items/inventory/InventoryCollection.hpp"
#include <optional>

class IUP_Condition;
class Sprite;

/// One level as its panel sells it.
struct LevelInfo {
    Ref<Sprite> icon;
    int level = 0;              ///< the number that the player reads on the panel
    std::optional<float> timer; ///< seconds; none = the level is there at once
    std::string labelName;
    std::vector<std::shared_ptr<IUP_Condition>> conditions; ///< all must be met
    InventoryCollection recipe;                             ///< the level's price
};
