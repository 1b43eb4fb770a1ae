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
    // What is not in this inventory remains.
    void CountMissing(InventoryCollection required, const IInventory& held);
    void CountMissing(const IInventory& held);
    /// Counts for all requirements of this class in a list.
    static void CountMissing(const std::vector<std::shared_ptr<IRequirement>>& requirements, const IInventory& held);
    void SetPreComplete() override;
    void NeedToUpdate();

    const InventoryCollection& requiredResources() const { return _requiredResources; }
    const InventoryCollection& remainedResources() const { return _remainedResources; } ///< 0 or less = enough
    bool IsComplete() const { return _isComplete; }

    std::string Save() const override;
    void Load(const std::string& raw) override;

private:
    InventoryCollection _requiredResources, _remainedResources;
    bool _isComplete = false;
};
