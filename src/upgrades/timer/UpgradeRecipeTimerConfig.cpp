/*
 * Turns hours, minutes and seconds into the size of one skip, and moves the settings from and to a
 * table row through one shared list of columns.
 */
#include "upgrades/timer/UpgradeRecipeTimerConfig.hpp"
#include <algorithm>

DESCRIBE(UpgradeRecipeTimerConfig)
{
    FIELDS(_useOrderCraft, _overrideSkipValue, _hour, _min, _sec, _vipHour, _vipMin, _vipSec);
}

float UpgradeRecipeTimerConfig::ToSeconds(float hours, float minutes, float seconds) const
{
    // 1 h, 30 min and 15 s give 5415. Negative hours and minutes count as 0, but seconds do not:
    // -1 alone gives -1, all the time.
    return _overrideSkipValue ? std::max(hours, 0.f) * 3600 + std::max(minutes, 0.f) * 60 + seconds : -1;
}

float UpgradeRecipeTimerConfig::CalculateTimerVIP() const
{
    const float seconds = ToSeconds(_vipHour, _vipMin, _vipSec);
    // A sum of 0 counts as not set, so a VIP skip cannot be made to take off nothing while the
    // video skip takes off something.
    return seconds == 0 ? CalculateTimer() : seconds;
}

template <class Self, class Visit> void UpgradeRecipeTimerConfig::VisitColumns(Self& self, const Visit& visit)
{
    visit("Override Skip Value", self._overrideSkipValue);
    visit("Use Order Craft", self._useOrderCraft);
    constexpr int most = CellText::Most::seconds;
    visit("Hour", self._hour, 0, most / 3600);
    visit("Min", self._min, 0, most / 60);
    visit("Sec", self._sec, 0, most);
    visit("Vip Hour", self._vipHour, 0, most / 3600);
    visit("Vip Min", self._vipMin, 0, most / 60);
    visit("Vip Sec", self._vipSec, 0, most);
}

void UpgradeRecipeTimerConfig::Import(const TableDataRow& row)
{
    VisitColumns(*this, [&](const char* column, auto& value, auto... limits) {
        value = row.TryGetValue(column, value, limits...);
    });
}

TableDataRow UpgradeRecipeTimerConfig::Export() const
{
    TableDataRow row(name);
    VisitColumns(*this, [&](const char* column, auto value, auto...) { row.AddColumn(column, value); });
    return row;
}
