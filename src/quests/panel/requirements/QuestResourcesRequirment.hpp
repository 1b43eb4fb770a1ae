#pragma once
#include "items/inventory/InventoryCollectionExtension.hpp"
#include "quests/panel/requirements/IRequirement.hpp"

/// Items that a step asks for, and how many of them are still missing. It does not watch the player's bag: its owner
/// has to call `CountMissing`.
class QuestResourcesRequirment final : public IRequirement {
public:
    DESCRIBED(QuestResourcesRequirment);
    struct SaveData {
        std::vector<InventoryCollectionExtension::SaveItem> requiredResources, remainedResources;
        bool IsComplete = false;
        DESCRIBED(SaveData);
    };
    Event<> onRemainedChanged;
    Event<> onPreComplete;  ///< raised by `SetPreComplete`, before `IsComplete` turns true
    Event<> onUpdateNeeded; ///< raised when the requirement no longer counts as met

    QuestResourcesRequirment() = default;
    QuestResourcesRequirment(InventoryCollection required, InventoryCollection remained);

    void UpdateRequirments(InventoryCollection required, InventoryCollection remained);
    // Both compute what is still missing: the required items minus those in `held`.
    void CountMissing(InventoryCollection required, const IInventory& held);
    void CountMissing(const IInventory& held);
    /// Does the same for each requirement of this class in the list.
    static void CountMissing(const std::vector<std::shared_ptr<IRequirement>>& requirements, const IInventory& held);
    void SetPreComplete() override;
    void NeedToUpdate();

    const InventoryCollection& requiredResources() const { return _requiredResources; }
    /// How many of each item are still missing; 0 or less = the player has enough.
    const InventoryCollection& remainedResources() const { return _remainedResources; }
    bool IsComplete() const { return _isComplete; }

    std::string Save() const override;
    void Load(const std::string& raw) override;

private:
    InventoryCollection _requiredResources, _remainedResources;
    bool _isComplete = false;
};
