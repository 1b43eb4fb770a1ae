#pragma once
#include "config/tables/ITableRowSource.hpp"
#include "config/tables/TableDataRow.hpp"
#include "engine/object/Asset.hpp"
#include "shop/videos/VideoCountGroupService.hpp"

/// The limits of one group of rewards, for players with and without VIP.
class VideoGroupConfig final : public Asset, public ITableRowSource<TableDataRow> {
public:
    DESCRIBED(VideoGroupConfig);
    /// What comes when the uses are spent.
    enum class CooldownType : int {
        Cooldown,     ///< waiting
        VipToRV,      ///< a VIP watches videos, without limit; others wait
        Gems,         ///< each further use is paid
        VipToRvToGems ///< a VIP watches some videos and then pays; others wait
    };

    VideoCountGroupService::GroupType Type = VideoCountGroupService::GroupType::SkipTime;
    bool RunTimerAtStart = false; ///< with the first use instead of the last
    bool ShowCounter = true;
    int FreeCount = 0; ///< uses on top of the maximum

    // As the player's VIP state is now
    int RestoreTimeSec() const;
    int WatchedCountMax() const; ///< without the free ones
    CooldownType CurrentCooldownType() const;

    int WatchedCountMaxVip() const { return _watchedCountMaxVip; }
    int RvWatchedCountMaxVip() const { return _rvWatchedCountMaxVip; }
    int RestoreTimeSecVip() const { return _restoreTimeSecVip; }
    CooldownType CooldownTypeVIP() const { return _cooldownTypeVIP; }
    const std::vector<int>& CooldownGemsCount() const { return _cooldownGemsCount; }

    /// A row that is wrong changes nothing. The prices are replaced, also by none.
    void Import(const TableDataRow& row) override;
    TableDataRow Export() const override;

private:
    template <class Config, class Visit> static void VisitColumns(Config& config, const Visit& visit);
    void Read(const TableDataRow& row);

    std::vector<int> _cooldownGemsCount; ///< of the first paid use, the second, ...; the last one repeats
    int _restoreTimeSec = 0, _watchedCountMax = 0;
    CooldownType _cooldownType = CooldownType::Cooldown;
    int _restoreTimeSecVip = 0, _watchedCountMaxVip = 0;
    int _rvWatchedCountMaxVip = 0; ///< the videos of `VipToRvToGems`
    CooldownType _cooldownTypeVIP = CooldownType::Cooldown;
};
ENUM_NAMES(VideoGroupConfig::CooldownType, Cooldown, VipToRV, Gems, VipToRvToGems)
