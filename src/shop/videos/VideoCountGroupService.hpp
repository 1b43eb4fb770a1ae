#pragma once
#include "engine/object/Describe.hpp"
#include "engine/object/Event.hpp"
#include "engine/object/Ref.hpp"
#include "items/inventory/Amount.hpp"
#include "kernel/services/IService.hpp"
#include "kernel/time/WaitStart.hpp"
#include <map>

class VideoGroupConfig;

/// Counts how often the player has used the rewards that cost a video, for each group of such rewards. When a group's
/// timer runs out, the count starts again at 0. Found through `DiNodeExternal`.
class VideoCountGroupService final : public IService, public IServiceInit {
public:
    DESCRIBED(VideoCountGroupService);
    enum class GroupType : int { SkipTime, GiveResources, RVTools, GetEnergy, GoldChest, ShopGems };

    /// The counter of one group. The limits depend on whether the player is a VIP at the moment.
    class CountGroup final : public Object {
    public:
        struct SaveData {
            double timestamp = 0;
            int count = 0, usedGemsCount = 0;
            int watchedRvCount = 0; ///< not used
            DESCRIBED(SaveData);

            bool IsSound() const { return Timestamps::IsSound(timestamp) && count >= 0 && usedGemsCount >= 0; }
        };

        explicit CountGroup(VideoGroupConfig& config);

        const Ref<VideoGroupConfig> Config;
        int WatchedCount = 0;      ///< all uses: for a video, as a VIP and free ones
        int UsedGemsCount = 0;     ///< uses paid with gems
        WaitStart LastWatchedTime; ///< when the timer began; 0 = it is not running
        Event<> OnChangeState;     ///< raised when the timer has begun, or the counts are back at 0

        int WatchedCountMax() const;      ///< including the free uses; 0 = no limit
        int RvMaxWatchedCountVip() const; ///< `WatchedCountMax` plus the extra videos of a VIP; 0 without VIP
        int GetRemainingCount() const;
        bool IsTimerRunning() const { return LastWatchedTime != 0; }
        bool IsFree() const;
        bool IsReady() const { return WatchedCount == 0; }
        bool IsAllWatched() const;
        /// True if the player, as a VIP, gets rewards first without videos, then for videos, and then for gems.
        bool HasVipVideoPhase() const;
        bool CanUseRv() const;   ///< true for a VIP who has to watch a video for his next use
        bool CanUseGems() const; ///< true if the next use costs gems
        int GetCurrentGemsAmount() const;
        float SecondsPassed() const; ///< despite the name, the seconds still to wait; negative once the wait is over
        std::string CalculateTimeLeft() const;

        void Count();
        void UseGems() { UsedGemsCount = Amount::Add(UsedGemsCount, 1); }
        void StartRestoreTimer();
        void Update();
        void RecalculateCounters();
        void RestoreCounter();
        void OverrideTimer(int seconds); ///< sets the time that is left, if the timer is running

        void Load(const std::string& record);
        SaveData Save() const { return {LastWatchedTime, WatchedCount, UsedGemsCount}; }
    };

    struct SaveData {
        std::vector<std::string> GroupData; ///< one record for each entry of `_configs`
        DESCRIBED(SaveData);
    };

    /// The counter of a group, from the scene's service. If there is no service, logs an error and returns none.
    static CountGroup* FindGroup(GroupType type);

    void Init() override;
    CountGroup* GetGroup(GroupType type) const; ///< none if `_configs` has no such group
    void RestoreAllCounters();
    void OverrideTimers(int seconds); ///< for developers: makes all running timers end in `seconds`

private:
    void OnUpdate();
    void Load();
    void Save();

    std::vector<Ref<VideoGroupConfig>> _configs; ///< never reorder this list: saves know a group by its position
    std::map<GroupType, std::shared_ptr<CountGroup>> _groups;
};
ENUM_NAMES(VideoCountGroupService::GroupType, SkipTime, GiveResources, RVTools, GetEnergy, GoldChest, ShopGems)
