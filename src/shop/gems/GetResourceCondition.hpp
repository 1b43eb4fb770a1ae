#pragma once
#include "engine/object/Describe.hpp"
#include "engine/object/Object.hpp"
#include "engine/object/Ref.hpp"

class InventoryElement;
class ShopObjectsService;

/// The quests from number `x` to number `y`. Whether quest `y` is included depends on the class that uses the range.
struct QuestRange {
    int x = 0, y = 0;
    DESCRIBED(QuestRange);
};

/// Says whether a missing resource may be offered.
class GetResourceCondition : public Object {
public:
    virtual bool IsValid(const InventoryElement& element) const = 0;
};

/// Allows the offer only during a stretch of the quest line.
class CheckLevelCondition final : public GetResourceCondition {
public:
    DESCRIBED(CheckLevelCondition);

    QuestRange Range() const { return _questRange; }
    void SetRange(int min, int max) { _questRange = {min, max}; }
    bool IsValid(const InventoryElement& element) const override;

private:
    QuestRange _questRange; ///< quest `y` is not included
};

/// Forbids the offer while the recipe of the item is locked. If several places make the item, only the recipe of the
/// first one counts.
class CheckRecipeUnlockedCondition final : public GetResourceCondition {
public:
    explicit CheckRecipeUnlockedCondition(const ShopObjectsService* shopObjectsService);
    bool IsValid(const InventoryElement& element) const override;

private:
    Ref<const ShopObjectsService> _shopObjectsService;
};
