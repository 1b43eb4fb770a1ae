#pragma once
#include "items/inventory/InventoryCollectionExtension.hpp"
#include "quests/panel/requirements/IRequirement.hpp"

/// Items that a step asks for, and how many of them are still missing. Its owner keeps it up to date.
class QuestResourcesRequirment final : public IRequirement {
public:
    DESCRIBED(QuestResourcesRequirment);
    struct SaveData {
        std::vector<InventoryCollectionExtension::SaveItem> requiredResources, remainedResources;
        bool IsComplete = false;
        DESCRIBED(SaveData);
    };
    Event<> onRemainedChanged;
    Event<> onPreComplete;  ///< before it counts as met
    Event<> onUpdateNeeded; ///< it is open again

    QuestResourcesRequirment() = default;
    QuestResourcesRequirment(InventoryCollection required, InventoryCollection remained);

    void UpdateRequirments(InventoryCollection required, InventoryCollection remained);
    /// The same, where all remains that is not in this inventory.
    void CountMissing(InventoryCollection required, const IInventory& held);
    void SetPreComplete() override;
    void NeedToUpdate();

    const InventoryCollection& requiredResources() const { return _requiredResources; }
    const InventoryCollection& remainedResources() const { return _remainedResources; } ///< 0 or less = enough
    bool IsComplete() const { return _isComplete; }
    bool IsEmpty() const { return _requiredResources.GetSlots().empty(); }
    bool IsFilled() const { return _remainedResources.GetTotalCount() == 0; }
    float GetNormalizedProgress() const; ///< 1 when nothing is required

    std::string Save() const override;
    void Load(const std::string& raw) override;

private:
    InventoryCollection _requiredResources, _remainedResources;
    bool _isComplete = false;
};
