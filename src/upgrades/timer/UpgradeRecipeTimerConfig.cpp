#include "upgrades/timer/UpgradeRecipeTimerConfig.hpp"
#include <algorithm>

DESCRIBE(UpgradeRecipeTimerConfig)
{
    FIELDS(_useOrderCraft, _overrideSkipValue, _hour, _min, _sec, _vipHour, _vipMin, _vipSec);
}

float UpgradeRecipeTimerConfig::ToSeconds(float hours, float minutes, float seconds) const
{
    return _overrideSkipValue ? std::max(hours, 0.f) * 3600 + std::max(minutes, 0.f) * 60 + seconds : -1;
}

template <class Self, class Visit> void UpgradeRecipeTimerConfig::VisitColumns(Self& self, const Visit& visit)
{
    visit("Override Skip Value", self._overrideSkipValue);
    visit("Use Order Craft", self._useOrderCraft);
    visit("Hour", self._hour);
    visit("Min", self._min);
    visit("Sec", self._sec);
    visit("Vip Hour", self._vipHour);
    visit("Vip Min", self._vipMin);
    visit("Vip Sec", self._vipSec);
}

void UpgradeRecipeTimerConfig::Import(const TableDataRow& row)
{
    VisitColumns(*this, [&](const char* column, auto& value) { value = row.TryGetValue(column, value); });
}

TableDataRow UpgradeRecipeTimerConfig::Export() const
{
    TableDataRow row(name);
    VisitColumns(*this, [&](const char* column, auto value) { row.AddColumn(column, value); });
    return row;
}
