#pragma once
#include "engine/object/Describe.hpp"
#include "engine/object/Object.hpp"
#include "engine/object/Ref.hpp"

class InventoryElement;
class ShopObjectsService;

/// The numbers of the quests from `x` to `y`.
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
    QuestRange _questRange; ///< `y` is the first one that is no longer allowed
};

/// Forbids the offer while the first place that makes the item has its recipe locked.
class CheckRecipeUnlockedCondition final : public GetResourceCondition {
public:
    explicit CheckRecipeUnlockedCondition(const ShopObjectsService* shopObjectsService);
    bool IsValid(const InventoryElement& element) const override;

private:
    Ref<const ShopObjectsService> _shopObjectsService;
};
