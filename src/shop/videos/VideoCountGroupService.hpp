#pragma once
#include "engine/object/Describe.hpp"
#include "engine/object/Event.hpp"
#include "engine/object/Ref.hpp"
#include "items/inventory/Amount.hpp"
#include "kernel/services/IService.hpp"
#include "kernel/time/Timestamps.hpp"
#include <map>

class VideoGroupConfig;

/// Counts how often the player has taken each kind of reward, and forgets it when the group's timer has run out, also
/// while the game is closed. The locator knows it.
class VideoCountGroupService final : public IService, public IServiceInit {
public:
    DESCRIBED(VideoCountGroupService);
    enum class GroupType : int { SkipTime, GiveResources, RVTools, GetEnergy, GoldChest, ShopGems };

    /// The counter of one group. All its limits are those of the player's VIP state at the moment of the question.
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
        int WatchedCount = 0;       ///< videos, VIP uses and free ones alike
        int UsedGemsCount = 0;      ///< uses paid with gems
        double LastWatchedTime = 0; ///< when the timer began; 0 = none runs
        Event<> OnChangeState;      ///< the timer has begun, or the counts are restored

        int WatchedCountMax() const;      ///< with the free ones; 0 = it does not count
        int RvMaxWatchedCountVip() const; ///< with the further videos of a VIP; 0 for others
        int GetRemainingCount() const;
        bool IsTimerRunning() const { return LastWatchedTime != 0; }
        bool IsFree() const;
        bool IsReady() const { return WatchedCount == 0; }
        bool IsAllWatched() const;
        /// Whether a VIP who has used up his uses may watch some videos, and then pays.
        bool HasVipVideoPhase() const;
        bool CanUseRv() const;   ///< a VIP has to watch a video now, and may
        bool CanUseGems() const; ///< the next use must be paid
        int GetCurrentGemsAmount() const;
        float SecondsPassed() const; ///< that are still to wait; negative once they are over
        std::string CalculateTimeLeft() const;

        void Count();
        void UseGems() { UsedGemsCount = Amount::Add(UsedGemsCount, 1); }
        void StartRestoreTimer();
        void Update();
        void RecalculateCounters();
        void RestoreCounter();
        void OverrideTimer(int seconds); ///< so many are left, if it runs

        void Load(const std::string& record);
        SaveData Save() const { return {LastWatchedTime, WatchedCount, UsedGemsCount}; }
    };

    struct SaveData {
        std::vector<std::string> GroupData; ///< in the order of the configurations
        DESCRIBED(SaveData);
    };

    /// The counter of a group, from the scene's service; none, with an error, without a service.
    static CountGroup* FindGroup(GroupType type);

    void Init() override;
    CountGroup* GetGroup(GroupType type) const; ///< none when it is not configured
    void RestoreAllCounters();
    void OverrideTimers(int seconds); ///< for developers, who do not want to wait for hours

private:
    void OnUpdate();
    void Load();
    void Save();

    std::vector<Ref<VideoGroupConfig>> _configs; ///< saves know them by their position
    std::map<GroupType, std::shared_ptr<CountGroup>> _groups;
};
ENUM_NAMES(VideoCountGroupService::GroupType, SkipTime, GiveResources, RVTools, GetEnergy, GoldChest, ShopGems)
