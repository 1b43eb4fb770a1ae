/*
 * Holds the limits of one group, picks the ordinary or the VIP value at the moment of each
 * question, and exchanges the settings with a table row. `Import` and `Export` both walk through
 * `VisitColumns`, so a column added there is read and written alike. `Type` and `RunTimerAtStart`
 * are not columns and stay as set in the asset.
 */
#include "shop/videos/VideoGroupConfig.hpp"
#include "shop/store/IAPHandler.hpp"

DESCRIBE(VideoGroupConfig)
{
    FIELDS(Type, RunTimerAtStart, ShowCounter, FreeCount, _cooldownGemsCount, _restoreTimeSec, _watchedCountMax,
           _cooldownType, _restoreTimeSecVip, _watchedCountMaxVip, _rvWatchedCountMaxVip, _cooldownTypeVIP);
}

int VideoGroupConfig::RestoreTimeSec() const { return IAPHandler::HasVIP() ? _restoreTimeSecVip : _restoreTimeSec; }
int VideoGroupConfig::WatchedCountMax() const { return IAPHandler::HasVIP() ? _watchedCountMaxVip : _watchedCountMax; }

VideoGroupConfig::CooldownType VideoGroupConfig::CurrentCooldownType() const
{
    return IAPHandler::HasVIP() ? _cooldownTypeVIP : _cooldownType;
}

// ---- The table

template <class Config, class Visit> void VideoGroupConfig::VisitColumns(Config& config, const Visit& visit)
{
    using Most = CellText::Most;
    visit("Free Count", config.FreeCount, 0, Most::count);
    visit("Restore Time Sec", config._restoreTimeSec, 0, Most::seconds);
    visit("Watched Count Max", config._watchedCountMax, 0, Most::count);
    visit("Restore Time Sec VIP", config._restoreTimeSecVip, 0, Most::seconds);
    visit("Watched Count Max VIP", config._watchedCountMaxVip, 0, Most::count);
    visit("Show Counter", config.ShowCounter);
    visit("Cooldown Type", config._cooldownType);
    // Must be visited before the test of `_cooldownTypeVIP` below, which decides by the type that
    // this row has just brought in.
    visit("Cooldown Type VIP", config._cooldownTypeVIP);
    // Column names count from 1: three prices use the columns "Cooldown Gems Amount 1" to
    // "Cooldown Gems Amount 3".
    for (std::size_t i = 0; i < config._cooldownGemsCount.size(); ++i)
        visit("Cooldown Gems Amount " + std::to_string(i + 1), config._cooldownGemsCount[i], 0, Most::count);
    // For the other types the column is neither read nor written, and the stored number stays.
    if (config._cooldownTypeVIP == CooldownType::VipToRvToGems)
        visit("Rv Watched Count Max VIP", config._rvWatchedCountMaxVip, 0, Most::count);
}

void VideoGroupConfig::Import(const TableDataRow& row)
{
    // The list gets its length first, because `VisitColumns` asks for as many price columns as the
    // list has entries.
    _cooldownGemsCount.assign(row.CountColumns("Cooldown Gems Amount"), 0);
    VisitColumns(*this, [&](const std::string& column, auto& value, auto... limits) {
        value = row.TryGetValue(column, value, limits...);
    });
}

TableDataRow VideoGroupConfig::Export() const
{
    TableDataRow row(name);
    VisitColumns(*this, [&](const std::string& column, const auto& value, auto...) { row.AddColumn(column, value); });
    return row;
}
