#pragma once
#include "engine/object/Asset.hpp"
#include "engine/object/Describe.hpp"

class CharacterEquipment;
class EquipmentItem;
class EquipmentItemSlot;
class ExtractableResource;
class IInventory;

/// Which tool, of which level, mines which nodes. Found in the root database. Levels count from 1, tiers from 0.
class ResourcesToolsRequirements final : public Asset {
public:
    DESCRIBED(ResourcesToolsRequirements);
    struct Requirement {
        std::vector<Ref<ExtractableResource>> resources; ///< templates; each stands for all nodes of its `uniqueKey`
        Ref<EquipmentItem> NeededTool;
        int NeededToolLevel = 0; ///< 0 = no tool is needed
        DESCRIBED(Requirement);
        bool IsRequrimentPassed(const EquipmentItemSlot& tool) const;
    };

    bool HasResourceRequirement(const ExtractableResource& resource) const;
    /// The first requirement that lists the node; none when there is none.
    const Requirement* TryGetResourceRequriment(const ExtractableResource& resource) const;
    /// The first requirement that lists the node; if none does, the first one in the table.
    const Requirement& FindResourceRequirement(const ExtractableResource* resource) const;
    EquipmentItem* GetResourceNeededTool(const ExtractableResource& resource) const;
    /// The tool level that the node needs: the one set on the node itself, or else that of its requirement.
    int GetResourceNeededLevel(const ExtractableResource& resource) const;

    /// Always true for a node that no requirement lists, even if the node has a level of its own.
    bool IsResourceRequrimentPassed(const IInventory& inventory, const ExtractableResource& resource) const;
    bool IsResourceRequrimentPassed(const CharacterEquipment& equipment, const ExtractableResource& resource) const;

private:
    template <class FindTool> bool IsPassed(const ExtractableResource& resource, const FindTool& findTool) const;

    std::vector<Requirement> _requirements; ///< at least one
};
