/*
 * Tests what the player has: a tool of at least some level, or a number of common items. The
 * shared template holds the item, resolves it by name when a table cell is read, and finds the
 * player's inventory. Each test asks the bag afresh, so a condition that was met can become unmet
 * when items leave it.
 */
#include "config/tables/CellText.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/elements/InventoryRoot.hpp"
#include "items/equipment/EquipmentItemSlot.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/assets/RootDatabase.hpp"
#include "player/PlayerRoot.hpp"
#include "upgrades/UpgradeHelpers.hpp"
#include "upgrades/conditions/IUP_Condition.hpp"

/// A condition about one item in the player's bag. Without a player it is not met.
template <class Item> class PlayerItemCondition : public IUP_Condition {
public:
    Ref<Sprite> icon() const override { return _element ? _element->DefaultIcon() : nullptr; }

protected:
    // Looks for the inventory at the time of the test and keeps it once found. While there is no
    // player it returns null, and the next test searches again.
    const CharacterInventoryCollection* FindBag()
    {
        if (!_playerInventory) _playerInventory = PlayerRoot::FindPart<CharacterInventory>();
        return _playerInventory ? &_playerInventory->Collection() : nullptr;
    }
    // Has to cope with a missing item, because `GetJson` writes the cell even after a failed
    // validation.
    std::string ItemName() const { return _element ? _element->name : ""; }
    void FindItem(const std::string& name)
    {
        // An element of another class casts to null, so a tool's name in a cell for common items
        // ends as a missing item, which `IsErrorValidation` reports.
        _element = dynamic_cast<Item*>(RootDatabase::Get<InventoryRoot>()->FindElement(name));
    }

    Ref<Item> _element;

private:
    Ref<CharacterInventory> _playerInventory;
};

/// Met when the player owns a tool of some level.
class CheckPlayerHasEquipment final : public PlayerItemCondition<EquipmentItem> {
public:
    DESCRIBED(CheckPlayerHasEquipment);
    bool IsErrorValidation() const override
    {
        // A missing item makes the whole condition count as met, through the verdict that `Init`
        // stores.
        return ReportIf(!_element, "Ошибка валидации CheckPlayerHasEquipment: equip element = null");
    }
    std::string nameCondition() const override
    {
        // The name can be asked for even when validation has failed, hence the test for null.
        return _element ? Localized(_element->LocalizationKey(), _element->name) : "";
    }
    std::string localizationKey() const override { return "lvl"; }
    float floatValue() const override { return float(_level); }
    std::string stringValue() const override { return "lvl "; }
    Ref<Object> linkObject() const override { return _element; }

protected:
    bool IsMet() override
    {
        const auto* const bag = FindBag();
        const auto slot = bag ? bag->GetSlot<EquipmentItemSlot>(_element) : nullptr;
        // Tiers count from 0: level 3 needs tier 2, and a higher tier passes as well.
        return slot && slot->TierLevel() + 1 >= _level;
    }
    ConditionJson ToCell() const override { return {"CheckPlayerHasEquipment", ItemName(), _level}; }
    // The reverse of `ToCell`: the type is the item's name and the value its level.
    void ReadCell(const std::string& type, const std::string& value) override
    {
        FindItem(type);
        CellText::Read(value, _level);
    }

private:
    int _level = 1; ///< from 1
};

DESCRIBE(CheckPlayerHasEquipment) { FIELDS(_element, _level); }

/// Met when the player carries so many of an item, which he does not have to pay.
class CheckPlayerHasCommonItem final : public PlayerItemCondition<CommonItem> {
public:
    DESCRIBED(CheckPlayerHasCommonItem);
    bool IsErrorValidation() const override
    {
        return ReportIf(!_element, "Ошибка валидации CheckPlayerHasCommonItem: inventory element = null");
    }
    std::string nameCondition() const override { return "Item"; }
    float floatValue() const override { return float(_count); }

protected:
    bool IsMet() override
    {
        const auto* const bag = FindBag();
        // Without a bag the answer is false, even for a count of 0.
        return bag && bag->Has(_element, _count);
    }
    ConditionJson ToCell() const override { return {"CheckPlayerHasCommonItem", ItemName(), _count}; }
    // Here the value is the number of items, not a level.
    void ReadCell(const std::string& type, const std::string& value) override
    {
        FindItem(type);
        CellText::Read(value, _count, 0, CellText::Most::count);
    }

private:
    int _count = 0;
};

DESCRIBE(CheckPlayerHasCommonItem) { FIELDS(_element, _count); }
