/*
 * Keeps a count of uses and a waiting time for each group, and works out from them what the next
 * use costs. `Init` builds the groups and then loads the saves into them. `Count` adds uses and
 * starts the timer at the set point, while `Update`, called by the tick service, starts a timer
 * that is due or clears the counts when the wait is over. Limits are read from the config at each
 * question, so a change of VIP acts at once, even on a running timer.
 */
#include "shop/videos/VideoCountGroupService.hpp"
#include "engine/data/Record.hpp"
#include "items/inventory/Amount.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/time/TickService.hpp"
#include "kernel/time/TimeStaticService.hpp"
#include "save/SaveServicePrefs.hpp"
#include "shop/store/IAPHandler.hpp"
#include "shop/videos/VideoGroupConfig.hpp"
#include <algorithm>

DESCRIBE(VideoCountGroupService::CountGroup::SaveData) { FIELDS(timestamp, count, usedGemsCount, watchedRvCount); }
DESCRIBE(VideoCountGroupService::SaveData) { FIELDS(GroupData); }
DESCRIBE(VideoCountGroupService) { FIELDS(_configs); }

static constexpr std::string_view videoGroupsKey = "skip_groups_json";

void VideoCountGroupService::Init()
{
    // If two configs have the same type, the later one replaces the counter of the earlier one.
    for (const auto& config : _configs) _groups[config->Type] = MakeOwned<CountGroup>(*config);
    SaveServicePrefs::onSaveCallback.Add(this, &VideoCountGroupService::Save);
    TickService::Instance().onUpdate.Add(this, &VideoCountGroupService::OnUpdate);
    // Must come after the loop, because `Load` uses the result of `GetGroup` without testing it.
    Load();
}

VideoCountGroupService::CountGroup* VideoCountGroupService::FindGroup(GroupType type)
{
    const Ref service = DiNodeExternal::Get<VideoCountGroupService>();
    return service ? service->GetGroup(type) : nullptr;
}

VideoCountGroupService::CountGroup* VideoCountGroupService::GetGroup(GroupType type) const
{
    const auto found = _groups.find(type);
    return found == _groups.end() ? nullptr : found->second.get();
}

void VideoCountGroupService::OnUpdate()
{
    for (const auto& [type, group] : _groups) group->Update();
}

void VideoCountGroupService::RestoreAllCounters()
{
    for (const auto& [type, group] : _groups) group->RestoreCounter();
}

void VideoCountGroupService::OverrideTimers(int seconds)
{
    for (const auto& [type, group] : _groups) group->OverrideTimer(seconds);
}

void VideoCountGroupService::Load()
{
    SaveData saved;
    if (!SaveDamage::Read(videoGroupsKey, saved, SaveServicePrefs::GetString(videoGroupsKey, "{}"))) return;
    // The list can have grown since the save: with six configs and five records, the sixth group
    // starts at 0. Surplus records are ignored.
    for (std::size_t i = 0; i < std::min(_configs.size(), saved.GroupData.size()); ++i)
        GetGroup(_configs[i]->Type)->Load(saved.GroupData[i]);
}

void VideoCountGroupService::Save()
{
    SaveData saved;
    for (const auto& config : _configs) saved.GroupData.push_back(WriteRecord(GetGroup(config->Type)->Save()));
    SaveServicePrefs::SetString(videoGroupsKey, WriteRecord(saved));
}

// ---- What a group allows

VideoCountGroupService::CountGroup::CountGroup(VideoGroupConfig& config) : Config(&config) {}

int VideoCountGroupService::CountGroup::WatchedCountMax() const
{
    return Amount::Add(Config->WatchedCountMax(), Config->FreeCount);
}

int VideoCountGroupService::CountGroup::RvMaxWatchedCountVip() const
{
    // With a limit of 3, 1 free use and 2 extra videos, `WatchedCountMax` is 4 and this is 6.
    return IAPHandler::HasVIP() ? Amount::Add(Config->RvWatchedCountMaxVip(), WatchedCountMax()) : 0;
}

bool VideoCountGroupService::CountGroup::HasVipVideoPhase() const
{
    return Config->CooldownTypeVIP() == VideoGroupConfig::CooldownType::VipToRvToGems && IAPHandler::HasVIP();
}

int VideoCountGroupService::CountGroup::GetRemainingCount() const
{
    // With those limits a VIP sees 1 left after three uses, then 2 after the fourth, when the
    // extra videos begin, and 0 after the sixth. The lower bound of 0 is needed because the end of
    // VIP can drop the limit below the count.
    const bool isInVideoPhase = HasVipVideoPhase() && WatchedCount >= WatchedCountMax();
    return std::max(0, (isInVideoPhase ? RvMaxWatchedCountVip() : WatchedCountMax()) - WatchedCount);
}

bool VideoCountGroupService::CountGroup::IsFree() const { return WatchedCount < Config->FreeCount; }

bool VideoCountGroupService::CountGroup::IsAllWatched() const
{
    if (HasVipVideoPhase()) return WatchedCount >= RvMaxWatchedCountVip();
    return WatchedCountMax() > 0 && WatchedCount >= WatchedCountMax();
}

bool VideoCountGroupService::CountGroup::CanUseRv() const
{
    // In the same example the VIP needs a video at counts 4 and 5, and from 6 on `CanUseGems`
    // takes over. With `VipToRV` this stays true however high the count gets.
    if (!IAPHandler::HasVIP() || WatchedCount < WatchedCountMax()) return false;
    if (HasVipVideoPhase()) return !IsAllWatched();
    return Config->CooldownTypeVIP() == VideoGroupConfig::CooldownType::VipToRV;
}

bool VideoCountGroupService::CountGroup::CanUseGems() const
{
    if (HasVipVideoPhase()) return IsAllWatched();
    return Config->CurrentCooldownType() == VideoGroupConfig::CooldownType::Gems && WatchedCount >= WatchedCountMax();
}

int VideoCountGroupService::CountGroup::GetCurrentGemsAmount() const
{
    constexpr int withoutPrices = 50;
    const std::vector<int>& prices = Config->CooldownGemsCount();
    // Prices of 10, 20 and 30 give 10 for the first payment, 30 for the third and 30 for each one
    // after it.
    return prices.empty() ? withoutPrices : prices[std::clamp(UsedGemsCount, 0, int(prices.size()) - 1)];
}

float VideoCountGroupService::CountGroup::SecondsPassed() const
{
    return float(LastWatchedTime.TimeLeft(Config->RestoreTimeSec()));
}

std::string VideoCountGroupService::CountGroup::CalculateTimeLeft() const
{
    // The wait can be over before the next `Update` clears it; the bound keeps a negative time off
    // the screen.
    return TimeStaticService::FormatTime(std::max(0.0f, SecondsPassed()));
}

// ---- How it counts and waits

void VideoCountGroupService::CountGroup::Count()
{
    // Without a limit nothing is counted, so the timer does not start either.
    if (WatchedCountMax() == 0) return;
    WatchedCount = Amount::Add(WatchedCount, 1);
    // With a limit of 4, the fourth use starts the timer, or the first one with `RunTimerAtStart`.
    // The fifth and sixth uses of a VIP do not start it again.
    if (WatchedCount == (Config->RunTimerAtStart ? 1 : WatchedCountMax())) StartRestoreTimer();
}

void VideoCountGroupService::CountGroup::StartRestoreTimer()
{
    // Keeps the first start time; otherwise a later call would make the player wait longer.
    if (IsTimerRunning()) return;
    LastWatchedTime = Timestamps::GetTimestamp();
    OnChangeState.RaiseGuarded();
}

void VideoCountGroupService::CountGroup::Update()
{
    if (IsTimerRunning()) return RecalculateCounters();
    if (IsReady()) return;
    // The end of VIP or a new table can lower the maximum below the count.
    if (WatchedCountMax() > 0 && WatchedCount >= WatchedCountMax()) StartRestoreTimer();
}

void VideoCountGroupService::CountGroup::RecalculateCounters()
{
    if (IsTimerRunning() && SecondsPassed() <= 0) RestoreCounter();
}

void VideoCountGroupService::CountGroup::RestoreCounter()
{
    WatchedCount = UsedGemsCount = 0;
    LastWatchedTime = 0;
    // Raised last, because the listening buttons read the counts and the timer at once.
    OnChangeState.RaiseGuarded();
}

void VideoCountGroupService::CountGroup::OverrideTimer(int seconds)
{
    // Moves the start instead of storing an end. With a wait of 3600 and `seconds` of 10, the
    // timer seems to have begun 3590 seconds ago, which leaves 10.
    if (IsTimerRunning()) LastWatchedTime = Timestamps::GetTimestamp() + seconds - Config->RestoreTimeSec();
}

void VideoCountGroupService::CountGroup::Load(const std::string& record)
{
    SaveData saved;
    if (record.empty() || !SaveDamage::Read(videoGroupsKey, saved, record)) return;
    WatchedCount = saved.count;
    UsedGemsCount = saved.usedGemsCount;
    // If the saved wait is already over, the next `Update` resets the counts.
    LastWatchedTime = saved.timestamp;
}
