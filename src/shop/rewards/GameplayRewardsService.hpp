#pragma once
#include "engine/object/Component.hpp"
#include "engine/object/Event.hpp"
#include "kernel/time/WaitStart.hpp"
#include "shop/rewards/GameplayRewardType.hpp"
#include <map>
#include <optional>

class GameplayReward;

/// Counts how long the player may still use a reward, such as the monowheel, and then how long he waits for the next
/// one. Found through `DiNodeExternal`.
class GameplayRewardsService final : public Component {
public:
    DESCRIBED(GameplayRewardsService);
    static constexpr int order = -500;

    /// One kind of reward. The player uses it for a while, then it cools down. Both times also run while the game is
    /// closed.
    class GameplayRewardData final : public Object {
    public:
        struct SaveStruct {
            int UseCount = 0;
            double AbilityTime = 0;
            float CooldownTime = 0; ///< seconds of the cooldown that were left at the save
            double CooldownTimeStamp = 0;
            std::string SaveTimeStamp; ///< when the game was saved; empty = the reward was not in use
            /// Seconds of use that ran out while the game was closed. The player gets them back if the clock was wrong.
            double EndedTime = 0;
            double EndedTimeStamp = 0; ///< when these seconds ran out
            DESCRIBED(SaveStruct);

            bool IsSound() const;
        };

        explicit GameplayRewardData(GameplayRewardType type) : _gameplayRewardType(type) {}

        /// The places that offer this reward. The first that is still there says how long use and cooldown last.
        std::vector<Ref<GameplayReward>> Rewards;
        double AbilityTime = 0; ///< seconds of use that are left
        int UseCount = 0;       ///< how often the player has ever used it
        bool IsCooldown = false;
        float CooldownMax = 0; ///< seconds of the whole cooldown
        Event<> OnUsed, OnStartCooldown, OnCooldownTick, OnCooldownComplete;

        GameplayRewardType Type() const { return _gameplayRewardType; }
        bool IsUse() const { return AbilityTime > 0; }
        float Cooldown() const; ///< seconds that are left
        /// Whether its use ran out while the game was closed, and the cooldown that began then is not known yet.
        bool HasEndedUnseen() const { return !IsCooldown && _cooldownStart != 0; }

        /// Begins or extends the use. With a duration of 0 the cooldown starts at once.
        void Use(std::optional<double> addDuration = {});
        void OnAbilityEnded();
        /// Starts the cooldown. `loadTimeStamp`: true = it ends at the saved moment, false = it ends in `cooldown`
        /// seconds.
        void RunCooldown(float cooldown, bool loadTimeStamp);
        void StopCooldown();
        /// Returns the seconds of use that a wrong clock has taken from the player. Later calls return 0.
        double TakeLostTime();

    private:
        friend class GameplayRewardsService;
        GameplayReward* FirstReward() const;
        void Tick();
        std::string SaveKey() const;
        void Load();
        void Save() const;

        const GameplayRewardType _gameplayRewardType;
        WaitStart _cooldownStart; ///< when the cooldown began
        double _endedTime = 0, _endedTimeStamp = 0;
    };
    using Records = std::map<GameplayRewardType, std::shared_ptr<GameplayRewardData>>;

    /// The record of a kind, from the scene's service; throws without a service.
    static GameplayRewardData& SharedDataOf(GameplayRewardType type);

    /// The record of this kind. The first call loads it from the save.
    GameplayRewardData& GetSharedData(GameplayRewardType type);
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
