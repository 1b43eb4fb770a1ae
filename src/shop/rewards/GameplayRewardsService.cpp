/*
 * Keeps one record for each kind of reward, so that all offers of a kind share one use and one
 * cooldown. `Use` adds seconds to `AbilityTime`, `OnAbilityEnded` turns the use into a cooldown,
 * and `Tick` ends the cooldown; `AbilityTime` is not counted down here. Records are created and
 * loaded when first asked for, and written at the save callback. After a restart a cooldown goes
 * on by the clock, and a use loses the seconds spent away. For the bought tools, such lost time
 * can be given back on the first frame.
 */
#include "shop/rewards/GameplayRewardsService.hpp"
#include "items/inventory/Amount.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/utilities/KeyText.hpp"
#include "save/SaveServicePrefs.hpp"
#include "shop/rewards/GameplayReward.hpp"
#include "shop/rewards/OfferToolsEquipHandler.hpp"
#include <algorithm>

DESCRIBE(GameplayRewardsService::GameplayRewardData::SaveStruct)
{
    FIELDS(UseCount, AbilityTime, CooldownTime, CooldownTimeStamp, SaveTimeStamp, EndedTime, EndedTimeStamp);
}
DESCRIBE(GameplayRewardsService) {}

void GameplayRewardsService::OnWake() { SaveServicePrefs::onSaveCallback.Add(this, &GameplayRewardsService::Save); }

void GameplayRewardsService::OnFirstFrame()
{
    using enum GameplayRewardType;
    // Only the bought variants get time back, and the handler is created only if there is some to
    // give.
    for (const GameplayRewardType type : {SuperPickaxeIap, SuperHooverIap})
        if (const double seconds = GetSharedData(type).TakeLostTime(); seconds > 0)
            DiNodeExternal::CreateOrGet<OfferToolsEquipHandler>().GiveBack(type, seconds);
}

void GameplayRewardsService::OnFrame()
{
    for (const auto& [type, data] : _allRewards) data->Tick();
}

GameplayRewardsService::GameplayRewardData& GameplayRewardsService::SharedDataOf(GameplayRewardType type)
{
    return DiNodeExternal::Get<GameplayRewardsService>()->GetSharedData(type);
}

GameplayRewardsService::GameplayRewardData& GameplayRewardsService::GetSharedData(GameplayRewardType type)
{
    std::shared_ptr<GameplayRewardData>& data = _allRewards[type];
    if (!data) {
        data = MakeOwned<GameplayRewardData>(type);
        // A cooldown that `Load` resumes raises its event before anyone can have subscribed, so
        // later listeners must look at `IsCooldown` themselves.
        data->Load();
    }
    return *data;
}

void GameplayRewardsService::AddReward(GameplayReward& reward)
{
    GetSharedData(reward.Type()).Rewards.push_back(&reward);
}

void GameplayRewardsService::Save()
{
    for (const auto& [type, data] : _allRewards) data->Save();
}

// ---- Use and cooldown of one kind

GameplayReward* GameplayRewardsService::GameplayRewardData::FirstReward() const
{
    // Rewards are never taken out of the list here; refs whose object is gone are passed over.
    const auto first = std::ranges::find_if(Rewards, [](const auto& reward) { return bool(reward); });
    return first == Rewards.end() ? nullptr : first->Get();
}

void GameplayRewardsService::GameplayRewardData::Use(std::optional<double> addDuration)
{
    // Without a given duration the first live reward is asked, and with none the use lasts 0
    // seconds. Time is added, not replaced: 60 seconds on top of 40 make 100.
    if (!addDuration) addDuration = FirstReward() ? FirstReward()->Duration() : 0;
    AbilityTime += *addDuration;
    StopCooldown();
    UseCount = Amount::Add(UseCount, 1);
    OnUsed.RaiseGuarded();
    // A use that brought no time goes straight into its cooldown, after the listeners have heard
    // of the use.
    if (!IsUse()) OnAbilityEnded();
}

void GameplayRewardsService::GameplayRewardData::OnAbilityEnded()
{
    // Only a reward knows how long the cooldown is, so without a live one none starts and
    // `AbilityTime` stays as it is.
    if (GameplayReward* const reward = FirstReward()) RunCooldown(reward->Cooldown(), HasEndedUnseen());
}

void GameplayRewardsService::GameplayRewardData::RunCooldown(float cooldown, bool loadTimeStamp)
{
    AbilityTime = 0;
    IsCooldown = true;
    CooldownMax = cooldown;
    // When `loadTimeStamp` is true the start set by `Load` is kept, so time spent away counts
    // towards the cooldown.
    if (!loadTimeStamp) _cooldownStart = Timestamps::GetTimestamp();
    OnStartCooldown.RaiseGuarded();
}

/// Ends the cooldown. Its moment is forgotten, too, or the next start would take it for a running cooldown and end the
/// use.
void GameplayRewardsService::GameplayRewardData::StopCooldown()
{
    IsCooldown = false;
    _cooldownStart = 0;
}

float GameplayRewardsService::GameplayRewardData::Cooldown() const
{
    return float(_cooldownStart.TimeLeft(CooldownMax));
}

void GameplayRewardsService::GameplayRewardData::Tick()
{
    if (!IsCooldown) return;
    OnCooldownTick.RaiseGuarded();
    if (Cooldown() > 0) return;
    // Stopped before the event, so that listeners already find `IsCooldown` false.
    StopCooldown();
    OnCooldownComplete.RaiseGuarded();
}

// ---- Its record

bool GameplayRewardsService::GameplayRewardData::SaveStruct::IsSound() const
{
    return UseCount >= 0 && Timestamps::IsSound(AbilityTime) && Timestamps::IsSound(CooldownTimeStamp) &&
           Timestamps::IsSound(SaveTimeStamp) && Timestamps::IsSound(EndedTime) && Timestamps::IsSound(EndedTimeStamp);
}

std::string GameplayRewardsService::GameplayRewardData::SaveKey() const
{
    // The key holds the name of the kind: after a renaming, the old record would no longer be
    // found.
    return "gameplay-rewards-service-" + TextOfKey(_gameplayRewardType);
}

void GameplayRewardsService::GameplayRewardData::Load()
{
    // Seconds that are left of a use that ran out meanwhile, so that it ends in the usual way.
    constexpr double lastMoment = 0.1;
    SaveStruct saved;
    if (!SaveService::GetExternalSaveData(SaveKey(), saved)) return;
    UseCount = saved.UseCount;
    AbilityTime = saved.AbilityTime;
    CooldownMax = saved.CooldownTime;
    // The record holds the seconds left and the moment of the end, so the start becomes the moment
    // of saving. With 200 seconds left and the end at 1300 it is 1100, and at 1250 there are 50
    // seconds to go.
    _cooldownStart = saved.CooldownTimeStamp - CooldownMax;
    _endedTime = saved.EndedTime;
    _endedTimeStamp = saved.EndedTimeStamp;
    if (Cooldown() > 0) return RunCooldown(saved.CooldownTime, true);

    StopCooldown();
    if (IsUse() && !saved.SaveTimeStamp.empty()) {
        Timestamps::Correct(saved.SaveTimeStamp);
        const float away = Timestamps::SecondsPassedFromTimestamp(saved.SaveTimeStamp);
        // An absence of `manyYears` or more is not taken off.
        if (away < Timestamps::manyYears) AbilityTime -= away;
        if (!IsUse()) {
            // With 60 seconds saved and 100 away, `AbilityTime` is now -40. `_endedTime` keeps the
            // 60, and the stamp goes back 40 seconds to when the time ran out, which is also where
            // the cooldown starts.
            _endedTime = saved.AbilityTime;
            _endedTimeStamp = Timestamps::GetTimestamp(float(AbilityTime));
            _cooldownStart = _endedTimeStamp;
            AbilityTime = lastMoment;
        }
    }
}

void GameplayRewardsService::GameplayRewardData::Save() const
{
    const std::string now = IsUse() ? Timestamps::GetTimestampString() : "";
    // `CooldownTime` gets the seconds left, not the full length, and `CooldownTimeStamp` the end;
    // `Load` needs them as a pair from the same moment.
    SaveService::SetExternalSaveData(SaveKey(), SaveStruct{UseCount, AbilityTime, IsCooldown ? Cooldown() : 0,
                                                           IsCooldown ? _cooldownStart + CooldownMax : 0, now,
                                                           _endedTime, _endedTimeStamp});
}

double GameplayRewardsService::GameplayRewardData::TakeLostTime()
{
    // Gives back no more than the use still had: if 500 seconds were lost and `_endedTime` is 60,
    // the result is 60.
    const double lost = std::min(Timestamps::LostTime(_endedTimeStamp), _endedTime);
    // Clearing the stamp marks the loss as settled, and the next `Save` writes that down.
    if (lost > 0) _endedTimeStamp = 0;
    return lost;
}
