#pragma once
#include "engine/object/Describe.hpp"
#include "engine/object/Event.hpp"
#include "quests/panel/requirements/IRequirement.hpp"
#include <algorithm>

class CharacterInventory;
class EquipmentItem;
class EquipmentItemSlot;

/// Asks for a tool of a certain level. Watches the player's inventory by itself.
class QuestEquipRequirement final : public IRequirement {
public:
    DESCRIBED(QuestEquipRequirement);
    struct ExportData {
        std::string equipKey; ///< name of the item
        int equipLevel = 0;
        DESCRIBED(ExportData);
    };
    Event<> OnRequirementPassed; ///< raised once, when the tool has reached the level

    QuestEquipRequirement() = default;
    QuestEquipRequirement(EquipmentItem& item, int requiredLevel);

    void Enable() override;
    Ref<EquipmentItem> Item() const { return _item; }
    int NeededLevel() const { return std::max(_neededLevel, 1); }
    bool IsComplete() const { return _isComplete; }

    std::string Save() const override;
    void Load(const std::string& raw) override;

private:
    void Check();
    void StopWatching();

    int _neededLevel = 0; ///< the lowest level is 1; 0 = any will do
    Ref<EquipmentItem> _item;

    Ref<CharacterInventory> _inventory;
    Ref<EquipmentItemSlot> _neededSlot;
    bool _isComplete = false;
};
