/*
 * Tallies pickups by item across the nodes below the given roots. A node with a DropFromConfig
 * counts by its table for the level the node needs now; another counts by its own item and total,
 * if it has an item.
 */
#include "resources/drops/SceneResourceFinder.hpp"
#include "items/elements/CommonItem.hpp"
#include "resources/drops/DropFromConfig.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include <algorithm>

std::vector<SceneResourceFinder::ResourceSlot>
SceneResourceFinder::GetAllResources(const std::vector<const SceneObject*>& onlyFindGO)
{
    std::vector<ResourceSlot> slots;
    const auto add = [&slots](Ref<InventoryElement> item, int count, Ref<SceneObject> node) {
        auto slot = std::ranges::find(slots, item, &ResourceSlot::item);
        // A new slot starts at 0, so the line below adds the count for new and known items alike.
        if (slot == slots.end()) slot = slots.insert(slot, {item, 0, {}});
        slot->count += count;
        // A table may list an item twice; the node still appears once.
        if (std::ranges::count(slot->go, node) == 0) slot->go.push_back(node);
    };
    for (const SceneObject* root : onlyFindGO)
        for (const auto* node : root->GetComponentsInChildren<ExtractableResource>(SceneObject::Search::All))
            if (const auto* table = node->GetComponent<DropFromConfig>())
                for (const auto& entry : table->DropConfig()->GetNeededDropList(node->ReqLvl()))
                    add(entry.item, entry.count, &node->Owner());
            else if (node->Item())
                add(node->Item(), node->TotalDropCount(), &node->Owner());
    return slots;
}
