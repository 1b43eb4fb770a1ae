#pragma once
#include "engine/object/Asset.hpp"
#include "engine/object/Describe.hpp"

class CommonItem;

/// A drop table: what nodes of each level yield.
class RequirementDropLevel final : public Asset {
public:
    DESCRIBED(RequirementDropLevel);
    struct Item {
        Ref<CommonItem> item;
        int count = 0;            ///< how many pickups drop in all; each holds one piece
        bool lastHitDrop = false; ///< drops them all at the last hit; otherwise each step drops some
        DESCRIBED(Item);
    };
    struct Drop {
        std::vector<Item> items;
        int level = 0;
        DESCRIBED(Drop);
    };

    /// The drops that the table lists for this level. If the level is not listed, returns the drops of the lowest level
    /// in the table.
    const Drop& GetReqDrop(int level) const;
    const std::vector<Item>& GetNeededDropList(int level) const { return GetReqDrop(level).items; }
    std::vector<Ref<CommonItem>> GetObjects(int level) const;

private:
    std::vector<Drop> _drop; ///< never empty
};
