#include "resources/drops/SceneResourceFinder.hpp"
#include "engine/Engine.hpp"
#include "items/elements/CommonItem.hpp"
#include "resources/drops/DropFromConfig.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include <algorithm>

DESCRIBE(SceneResourceFinder) { FIELDS(_onlyFindGO); }

std::vector<SceneResourceFinder::ResourceSlot> SceneResourceFinder::GetAllResources() const
{
    std::vector<ResourceSlot> slots;
    const auto add = [&slots](Ref<InventoryElement> item, int count, Ref<SceneObject> node) {
        auto slot = std::ranges::find(slots, item, &ResourceSlot::item);
        if (slot == slots.end()) slot = slots.insert(slot, {item, 0, {}});
        slot->count += count;
        if (std::ranges::count(slot->go, node) == 0) slot->go.push_back(node);
    };
    const auto survey = [&add](const SceneObject& root, SceneObject::Search search) {
        for (const ExtractableResource* node : root.GetComponentsInChildren<ExtractableResource>(search))
            if (const auto* table = node->GetComponent<DropFromConfig>())
                for (const auto& entry : table->DropConfig()->GetNeededDropList(node->ReqLvl()))
                    add(entry.item, entry.count, &node->Owner());
            else
                add(node->Item(), node->TotalDropCount(), &node->Owner());
    };
    if (_onlyFindGO.empty()) survey(Engine::Get().ActiveScene(), SceneObject::Search::All);
    for (const Ref<SceneObject>& root : _onlyFindGO) survey(*root, SceneObject::Search::ActiveOnly);
    return slots;
}
