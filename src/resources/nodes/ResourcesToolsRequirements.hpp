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
    /// The first requirement that names the node; none when none does.
    const Requirement* TryGetResourceRequriment(const ExtractableResource& resource) const;
    /// The first requirement that names the node, or else the first of all.
    const Requirement& FindResourceRequirement(const ExtractableResource* resource) const;
    EquipmentItem* GetResourceNeededTool(const ExtractableResource& resource) const;
    /// The tool level that the node needs: its own one, if it has any.
    int GetResourceNeededLevel(const ExtractableResource& resource) const;

    /// A node that no requirement names always passes, whatever its own level.
    bool IsResourceRequrimentPassed(const IInventory& inventory, const ExtractableResource& resource) const;
    bool IsResourceRequrimentPassed(const CharacterEquipment& equipment, const ExtractableResource& resource) const;

private:
    template <class FindTool> bool IsPassed(const ExtractableResource& resource, const FindTool& findTool) const;

    std::vector<Requirement> _requirements; ///< at least one
};
