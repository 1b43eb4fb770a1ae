#pragma once
#include "engine/object/Asset.hpp"
#include "save/user/MoneyType.hpp"

/// A value that the player can raise by buying levels, such as a speed. Values and prices are computed, or listed as
/// grades.
class Upgrade final : public Asset {
public:
    DESCRIBED(Upgrade);
    enum class PriceIncreaseMode : int { AddValueLinear, MultiplyValue };
    struct Grade {
        float value = 0;
        float price = 0;           ///< in soft currency
        float price_secondary = 0; ///< in hard currency; if above 0, it replaces `price`
        DESCRIBED(Grade);
    };

    std::string description;
    bool showValueInPercent = false;
    std::vector<Grade> grades; ///< one for each level, from level 0
    Event<> onUpdate;          ///< raised after `LevelUp`

    int GetLevel() const { return currentLevel; } ///< from 0
    void SetLevel(int level) { currentLevel = level; }
    /// Does not stop at the highest level: check `IsMaxLevelReached` first.
    void LevelUp();
    /// The highest level.
    int GetLevelsCount() const { return autoPrice ? maxLevel : int(GetCurrentGrades().size()) - 1; }
    bool IsMaxLevelReached() const { return currentLevel >= GetLevelsCount(); }

    float GetUpgradeValue(int level) const;
    float GetCurrentUpgradeValue() const { return GetUpgradeValue(currentLevel); }
    /// The price of the next level; 0 past the last grade.
    int GetCurrentUpgradePrice() const;
    MoneyType GetCurrentGradeCurrency() const;

    const std::vector<Grade>& GetCurrentGrades() const { return _overridedGrades.empty() ? grades : _overridedGrades; }
    /// An empty list brings the authored grades back.
    void OverrideGrades(std::vector<Grade> newGrades) { _overridedGrades = std::move(newGrades); }

private:
    float GetExactPrice() const;

    int currentLevel = 0;
    bool autoPrice = false; ///< true: values and prices come from the members below, not from `grades`
    float baseValue = 0;
    float increaseValue = 0; ///< added to the value at each level; with `AddValueLinear`, also to the price
    float basePrice = 0;
    PriceIncreaseMode priceIncreaseMode = PriceIncreaseMode::AddValueLinear;
    float increasePrice = 0; ///< with `MultiplyValue`, the price is multiplied by this at each level
    int maxLevel = 0;

    std::vector<Grade> _overridedGrades;
};
ENUM_NAMES(Upgrade::PriceIncreaseMode, AddValueLinear, MultiplyValue)
