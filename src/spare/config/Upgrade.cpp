/*
 * Works out the value and price of an upgrade's levels, either by formula or from the list of
 * grades in force. Prices are computed as floats and rounded only on the way out. The grade
 * getters look one level ahead, at the grade to be bought.
 */
#include "spare/config/Upgrade.hpp"
#include <limits>

DESCRIBE(Upgrade::Grade) { FIELDS(value, price, price_secondary); }
DESCRIBE(Upgrade)
{
    FIELDS(currentLevel, description, autoPrice, showValueInPercent, baseValue, increaseValue, basePrice,
           priceIncreaseMode, increasePrice, maxLevel, grades);
}

void Upgrade::LevelUp()
{
    ++currentLevel;
    onUpdate();
}

float Upgrade::GetUpgradeValue(int level) const
{
    // `at` throws for a level outside the grades, while the formula accepts any level.
    return autoPrice ? baseValue + increaseValue * float(level) : GetCurrentGrades().at(std::size_t(level)).value;
}

int Upgrade::GetCurrentUpgradePrice() const
{
    // Capped as a double, because converting a float beyond the int range is undefined.
    return int(std::min<double>(std::nearbyint(GetExactPrice()), std::numeric_limits<int>::max()));
}

float Upgrade::GetExactPrice() const
{
    if (!autoPrice) {
        if (IsMaxLevelReached()) return 0;
        const Grade& next = GetCurrentGrades().at(std::size_t(currentLevel + 1));
        return next.price_secondary != 0 ? next.price_secondary : next.price;
    }
    if (priceIncreaseMode == PriceIncreaseMode::AddValueLinear) return basePrice + increaseValue * float(currentLevel);
    if (priceIncreaseMode != PriceIncreaseMode::MultiplyValue) return 0;
    // With a base of 100 and a factor of 1.5, level 2 costs 100 * 1.5 * 1.5 = 225.
    float price = basePrice;
    for (int level = 0; level < currentLevel; ++level) price *= increasePrice;
    return price;
}

MoneyType Upgrade::GetCurrentGradeCurrency() const
{
    const std::vector<Grade>& list = GetCurrentGrades();
    if (list.empty()) return MoneyType::SoftCurrency;
    // At the last level there is no next grade, so the last one answers: with 3 grades and level
    // 2, index 3 becomes 2.
    const Grade& next = list[std::size_t(std::clamp(currentLevel + 1, 0, int(list.size()) - 1))];
    return next.price_secondary > 0 ? MoneyType::HardCurrency : MoneyType::SoftCurrency;
}
