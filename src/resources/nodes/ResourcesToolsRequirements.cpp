/*
 * Decides which tool a node needs and whether somebody has it. Lookups search the table for the
 * first entry with a template that shares the node's key. The two public checks differ only in
 * where they look for the tool: each hands a finder to `IsPassed`, which weighs the node's own
 * level against that of the table.
 */
#include "resources/nodes/ResourcesToolsRequirements.hpp"
#include "engine/platform/Log.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "items/inventory/IInventory.hpp"
#include "resources/nodes/ExtractableResource.hpp"

DESCRIBE(ResourcesToolsRequirements::Requirement) { FIELDS(resources, NeededTool, NeededToolLevel); }
DESCRIBE(ResourcesToolsRequirements) { FIELDS(_requirements); }

bool ResourcesToolsRequirements::Requirement::IsRequrimentPassed(const EquipmentItemSlot& tool) const
{
    // Tiers count from 0: a tool of tier 2 is level 3, so it passes a need of 3 and fails one of
    // 4.
    return tool.TierLevel() + 1 >= NeededToolLevel;
}

// ---- What a node needs

bool ResourcesToolsRequirements::HasResourceRequirement(const ExtractableResource& resource) const
{
    return TryGetResourceRequriment(resource) != nullptr;
}

auto ResourcesToolsRequirements::TryGetResourceRequriment(const ExtractableResource& resource) const
    -> const Requirement*
{
    // Order matters: if two entries list the same key, the earlier one wins. Empty references are
    // skipped.
    for (const Requirement& requirement : _requirements)
        for (const Ref<ExtractableResource>& named : requirement.resources)
            if (named && named->uniqueKey() == resource.uniqueKey()) return &requirement;
    return nullptr;
}

auto ResourcesToolsRequirements::FindResourceRequirement(const ExtractableResource* resource) const
    -> const Requirement&
{
    if (!resource) Log::Error("Resource = null", this);
    const Requirement* const found = resource ? TryGetResourceRequriment(*resource) : nullptr;
    // A null or unlisted node gets entry 0. With an empty table, `at` throws.
    return found ? *found : _requirements.at(0);
}

Ref<EquipmentItem> ResourcesToolsRequirements::GetResourceNeededTool(const ExtractableResource& resource) const
{
    return FindResourceRequirement(&resource).NeededTool;
}

int ResourcesToolsRequirements::GetResourceNeededLevel(const ExtractableResource& resource) const
{
    const int own = resource.ReqLvl();
    return own >= 0 ? own : FindResourceRequirement(&resource).NeededToolLevel;
}

// ---- Whether somebody has it

template <class FindTool>
bool ResourcesToolsRequirements::IsPassed(const ExtractableResource& resource, const FindTool& findTool) const
{
    const Requirement* const requirement = TryGetResourceRequriment(resource);
    const int own = resource.ReqLvl();
    // Own level 0 waives the tool, and so does an entry below level 1, before any tool is looked
    // up.
    if (!requirement || requirement->NeededToolLevel < 1 || own == 0) return true;
    const std::shared_ptr<EquipmentItemSlot> tool = findTool(*requirement->NeededTool);
    if (!tool) return false;
    // A negative own level means not set, so the table decides. Otherwise the table's level is
    // ignored: own level 2 accepts tier 1, as 1 + 1 >= 2, even if the table asks for 5.
    return own < 0 ? requirement->IsRequrimentPassed(*tool) : tool->TierLevel() + 1 >= own;
}

bool ResourcesToolsRequirements::IsResourceRequrimentPassed(const IInventory& inventory,
                                                            const ExtractableResource& resource) const
{
    return IsPassed(resource, [&](EquipmentItem& tool) { return inventory.GetSlot<EquipmentItemSlot>(&tool); });
}

bool ResourcesToolsRequirements::IsResourceRequrimentPassed(const CharacterEquipment& equipment,
                                                            const ExtractableResource& resource) const
{
    return IsPassed(resource, [&](const EquipmentItem& tool) { return equipment.GetSlot(tool); });
}
