#pragma once
#include "config/tables/ITableRowSource.hpp"
#include "config/tables/TableDataRow.hpp"
#include "engine/object/Asset.hpp"
#include "shop/videos/VideoCountGroupService.hpp"

/// How often the player can use the rewards of one group, and how long he then waits, with and without VIP.
class VideoGroupConfig final : public Asset, public ITableRowSource<TableDataRow> {
public:
    DESCRIBED(VideoGroupConfig);
    /// What happens when all uses are spent.
    enum class CooldownType : int {
        Cooldown,     ///< the player has to wait
        VipToRV,      ///< a VIP can go on by watching videos, without limit; others wait
        Gems,         ///< each further use costs gems
        VipToRvToGems ///< a VIP can go on by watching some videos, then by paying gems; others wait
    };

    VideoCountGroupService::GroupType Type = VideoCountGroupService::GroupType::SkipTime;
    bool RunTimerAtStart = false; ///< true: the timer starts with the first use, not with the last
    bool ShowCounter = true;
    /// Further uses, which come first and are not part of `WatchedCountMax`. In the shop they need no video.
    int FreeCount = 0;

    // These depend on whether the player is a VIP now
    int RestoreTimeSec() const;
    int WatchedCountMax() const; ///< without the free uses
    CooldownType CurrentCooldownType() const;

    int WatchedCountMaxVip() const { return _watchedCountMaxVip; }
    int RvWatchedCountMaxVip() const { return _rvWatchedCountMaxVip; }
    int RestoreTimeSecVip() const { return _restoreTimeSecVip; }
    CooldownType CooldownTypeVIP() const { return _cooldownTypeVIP; }
    const std::vector<int>& CooldownGemsCount() const { return _cooldownGemsCount; }

    /// A row with a mistake changes nothing. A correct row without prices removes the old prices.
    void Import(const TableDataRow& row) override;
    TableDataRow Export() const override;

private:
    template <class Config, class Visit> static void VisitColumns(Config& config, const Visit& visit);

    std::vector<int> _cooldownGemsCount; ///< prices of the first paid use, the second, ...; the last one repeats
    int _restoreTimeSec = 0, _watchedCountMax = 0;
    CooldownType _cooldownType = CooldownType::Cooldown;
    int _restoreTimeSecVip = 0, _watchedCountMaxVip = 0;
    int _rvWatchedCountMaxVip = 0; ///< with `VipToRvToGems`: how many videos a VIP can watch before he pays gems
    CooldownType _cooldownTypeVIP = CooldownType::Cooldown;
};
ENUM_NAMES(VideoGroupConfig::CooldownType, Cooldown, VipToRV, Gems, VipToRvToGems)
