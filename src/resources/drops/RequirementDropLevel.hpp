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
        int count = 0;            ///< pickups of one piece each
        bool lastHitDrop = false; ///< all at the felling hit, not spread over the steps
        DESCRIBED(Item);
    };
    struct Drop {
        std::vector<Item> items;
        int level = 0;
        DESCRIBED(Drop);
    };

    /// The drops at a level; those of the lowest level when it has none.
    const Drop& GetReqDrop(int level) const;
    const std::vector<Item>& GetNeededDropList(int level) const { return GetReqDrop(level).items; }
    std::vector<Ref<CommonItem>> GetObjects(int level) const;

private:
    std::vector<Drop> _drop; ///< at least one
};
