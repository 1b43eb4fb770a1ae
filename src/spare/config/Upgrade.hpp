#pragma once
#include "engine/object/Asset.hpp"
#include "save/user/MoneyType.hpp"

/// A number of which the player buys levels, such as a speed. Values and prices are computed, or listed as grades.
class Upgrade final : public Asset {
public:
    DESCRIBED(Upgrade);
    enum class PriceIncreaseMode : int { AddValueLinear, MultiplyValue };
    struct Grade {
        float value = 0;
        float price = 0;           ///< soft currency
        float price_secondary = 0; ///< above 0, it is bought for so much hard currency instead
        DESCRIBED(Grade);
    };

    std::string description;
    bool showValueInPercent = false;
    std::vector<Grade> grades; ///< from level 0 on
    Event<> onUpdate;          ///< after `LevelUp`

    int GetLevel() const { return currentLevel; } ///< from 0
    void SetLevel(int level) { currentLevel = level; }
    /// Whoever calls it has asked `IsMaxLevelReached`.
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
    bool autoPrice = false; ///< the following count, instead of the grades
    float baseValue = 0;
    float increaseValue = 0; ///< for each level; also the step of a linear price
    float basePrice = 0;
    PriceIncreaseMode priceIncreaseMode = PriceIncreaseMode::AddValueLinear;
    float increasePrice = 0; ///< factor for each level, of a multiplied price
    int maxLevel = 0;

    std::vector<Grade> _overridedGrades;
};
ENUM_NAMES(Upgrade::PriceIncreaseMode, AddValueLinear, MultiplyValue)
