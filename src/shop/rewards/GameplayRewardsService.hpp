#pragma once
#include "engine/object/Component.hpp"
#include "engine/object/Event.hpp"
#include "shop/rewards/GameplayRewardType.hpp"
#include <map>
#include <optional>

class GameplayReward;

/// Keeps one record for each kind of reward, on which stands, tools and packs agree. The locator knows it.
class GameplayRewardsService final : public Component {
public:
    DESCRIBED(GameplayRewardsService);
    static constexpr int order = -500;

    /// A kind is idle, in use, or cools down. The cooldown goes by the wall clock; the use is counted down by its tool,
    /// and by the time in which the game was closed.
    class GameplayRewardData final : public Object {
    public:
        struct SaveStruct {
            int UseCount = 0;
            double AbilityTime = 0;
            float CooldownTime = 0; ///< that was left
            double CooldownTimeStamp = 0;
            std::string SaveTimeStamp; ///< empty unless it was in use
            double EndedTime = 0;      ///< that a use still had before it ran out while the game was closed
            double EndedTimeStamp = 0; ///< when it did
            DESCRIBED(SaveStruct);

            bool IsSound() const;
        };

        explicit GameplayRewardData(GameplayRewardType type) : _gameplayRewardType(type) {}

        std::vector<Ref<GameplayReward>> Rewards; ///< the first one says how long use and cooldown last
        double AbilityTime = 0;                   ///< seconds of use that are left
        int UseCount = 0;                         ///< ever
        bool IsCooldown = false;
        float CooldownMax = 0; ///< seconds
        Event<> OnUsed, OnStartCooldown, OnCooldownTick, OnCooldownComplete;

        GameplayRewardType Type() const { return _gameplayRewardType; }
        bool IsUse() const { return AbilityTime > 0; }
        float Cooldown() const; ///< seconds that are left

        /// Begins or extends a use. One without any length goes straight into the cooldown.
        void Use(std::optional<double> addDuration = {});
        void OnAbilityEnded();
        /// Starts the cooldown. With `loadTimeStamp` its end stays where it is.
        void RunCooldown(float cooldown, bool loadTimeStamp);
        void StopCooldown();
        /// The seconds that a wrong clock has taken from a use at an earlier start. They are given back only once.
        double TakeLostTime();

    private:
        friend class GameplayRewardsService;
        GameplayReward* FirstReward() const;
        void Tick();
        std::string SaveKey() const;
        void Load();
        void Save() const;

        const GameplayRewardType _gameplayRewardType;
        double _cooldown = 0; ///< when it ends
        double _endedTime = 0, _endedTimeStamp = 0;
    };
    using Records = std::map<GameplayRewardType, std::shared_ptr<GameplayRewardData>>;

    /// The record of a kind, from the scene's service; throws without a service.
    static GameplayRewardData& SharedDataOf(GameplayRewardType type);

    GameplayRewardData& GetSharedData(GameplayRewardType type); ///< loaded at first need
    void AddReward(GameplayReward& reward);
    const Records& allRewards() const { return _allRewards; }

protected:
    void OnWake() override;
    void OnFirstFrame() override;
    void OnFrame() override;

private:
    void Save();

    Records _allRewards;
};
