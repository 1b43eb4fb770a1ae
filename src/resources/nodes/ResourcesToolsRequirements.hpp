#pragma once
#include "engine/object/Asset.hpp"
#include "engine/object/Describe.hpp"

class CharacterEquipment;
class EquipmentItem;
class EquipmentItemSlot;
class ExtractableResource;
class IInventory;

/// Which tool, of which level, mines which nodes. Found in the root database. The level of a tool is its tier + 1.
class ResourcesToolsRequirements final : public Asset {
public:
    DESCRIBED(ResourcesToolsRequirements);
    struct Requirement {
        /// Templates. Each stands for all nodes with the same `uniqueKey`.
        std::vector<Ref<ExtractableResource>> resources;
        Ref<EquipmentItem> NeededTool;
        int NeededToolLevel = 0; ///< 0 = no tool is needed
        DESCRIBED(Requirement);
        bool IsRequrimentPassed(const EquipmentItemSlot& tool) const;
    };

    bool HasResourceRequirement(const ExtractableResource& resource) const;
    /// The first requirement that lists the node; none when no requirement does.
    const Requirement* TryGetResourceRequriment(const ExtractableResource& resource) const;
    /// The first requirement that lists the node; if none does, the first one in the table.
    const Requirement& FindResourceRequirement(const ExtractableResource* resource) const;
    Ref<EquipmentItem> GetResourceNeededTool(const ExtractableResource& resource) const;
    /// The tool level that the node needs: `ReqLvl` of the node or, if that is not set, the level of its requirement.
    int GetResourceNeededLevel(const ExtractableResource& resource) const;

    /// Whether the owner has a tool that is good enough for the node. Always true for a node that no requirement lists.
    bool IsResourceRequrimentPassed(const IInventory& inventory, const ExtractableResource& resource) const;
    bool IsResourceRequrimentPassed(const CharacterEquipment& equipment, const ExtractableResource& resource) const;

private:
    template <class FindTool> bool IsPassed(const ExtractableResource& resource, const FindTool& findTool) const;

    std::vector<Requirement> _requirements; ///< must have at least one entry
};
