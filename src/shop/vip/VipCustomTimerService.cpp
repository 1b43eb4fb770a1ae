/*
 * Keeps the moment when VIP ends in the save and compares it with the clock at each update.
 * RunTimer sets that moment, Update clears it and disables VIP once it has passed, and both go
 * through SetTimestamp, which writes the save and then reads it back into _timestamp and _end.
 * Init reads the save first, since its next steps depend on those two fields.
 */
#include "shop/vip/VipCustomTimerService.hpp"
#include "analytics/CustomEventsService.hpp"
#include "config/tables/RemoteConfigsCacheService.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/time/TickService.hpp"
#include "kernel/time/Timestamps.hpp"
#include "kernel/utilities/InvariantNumber.hpp"
#include "save/SaveServicePrefs.hpp"
#include "shop/store/IAPHandler.hpp"
#include "shop/vip/UIVipStatus.hpp"
#include "ui/UIManager.hpp"
#include <cmath>
#include <ctime>

DESCRIBE(VipCustomTimerService) {}

static constexpr std::string_view vipEndKey = "vip_timestamp", vipStartKey = "vip_start_timestamp",
                                  vipEndedKey = "vip_ended_timestamp";

void VipCustomTimerService::Init()
{
    _configsCache = DiNodeExternal::TryGet<RemoteConfigsCacheService>();
    ReadTimestamp();
    if (IsRunning()) PinVideoGroups(true);
    GiveBackLostTime();
    TickService::Instance().onUpdate.Add(this, &VipCustomTimerService::Update);
    if (const Ref status = UIManager::GetModule<UIVipStatus>()) status->Init(*this);
}

void VipCustomTimerService::GiveBackLostTime()
{
    const double ended = SaveServicePrefs::GetMoment(vipEndedKey).value_or(0), lost = Timestamps::LostTime(ended);
    if (lost == 0) return;
    // Cleared before VIP is enabled, so that the same lost time is given back only once.
    SaveServicePrefs::SetString(vipEndedKey, "");
    if (_end == ended) return;                     // it is his again already, from the server
    IAPHandler::EnableVIP(false, int(lost), true); // adds to a VIP that he has bought in the meantime
}

void VipCustomTimerService::RunTimer(int seconds, bool addTime)
{
    const double now = Timestamps::GetTimestamp();
    // With 300 seconds left and 600 bought, addTime makes the new end now + 900. An end that has
    // passed, but that Update has not handled yet, counts as 0 and not as a debt.
    const double left = addTime && _end ? std::max(0.0, std::nearbyint(*_end - now)) : 0;
    SetTimestamp(InvariantNumber::Write(now + seconds + left));
    PinVideoGroups(true);
    TrackAdditionalTimer("offer_vip_timer", seconds + left);
}

void VipCustomTimerService::Update()
{
    if (!_end || Timestamps::GetTimestamp() < *_end) return;
    Log::Info("Time passed, Disable VIP");
    // The expired end must be copied before SetTimestamp empties _timestamp. GiveBackLostTime
    // looks at the copy at the next Init.
    SaveServicePrefs::SetString(vipEndedKey, _timestamp);
    SetTimestamp("");
    PinVideoGroups(false);
    IAPHandler::DisableVIP(true);
}

void VipCustomTimerService::UpdateState()
{
    ReadTimestamp();
    if (const Ref status = UIManager::GetModule<UIVipStatus>()) status->UpdateState(true);
}

double VipCustomTimerService::SecondsLeft() const { return _end ? std::abs(*_end - Timestamps::GetTimestamp()) : 0; }

void VipCustomTimerService::SetTimestamp(const std::string& timestamp)
{
    SaveServicePrefs::SetString(vipEndKey, timestamp, "iaps");
    SaveServicePrefs::SetString(vipStartKey, Timestamps::GetTimestampString(), "iaps");
    ReadTimestamp();
}

void VipCustomTimerService::ReadTimestamp()
{
    _timestamp = SaveServicePrefs::GetString(vipEndKey);
    _end = InvariantNumber::Read(_timestamp);
    if (IsRunning() && !_end) Log::Warning("Convert timestamp не удалось");
    if (!Timestamps::IsSound(_timestamp)) SaveDamage::Report(vipEndKey);

    // If VIP was bought while the clock was ahead, it lasts from now on as long as it was to last. But a clock that has
    // fallen back by many years is itself wrong, and would take his VIP with it once it is set.
    constexpr double rounding = 1; // seconds
    const double start = SaveServicePrefs::GetMoment(vipStartKey).value_or(0), now = Timestamps::GetTimestamp();
    const bool wasAhead = start > now + rounding && start < now + Timestamps::manyYears;
    // With start 5000, end 8600 and the clock now at 1400, the new end is 1400 + 8600 - 5000 =
    // 5000, so the 3600 seconds remain. SetTimestamp calls this method again, but it has set the
    // start to now, so the second pass changes nothing. An _end without a value compares as less
    // than any start and is left alone.
    if (wasAhead && _end > start) SetTimestamp(InvariantNumber::Write(now + *_end - start));
}

void VipCustomTimerService::PinVideoGroups(bool isPinned)
{
    CustomEventsService::TrackEvent("vip_cache", int(isPinned));
    if (_configsCache) _configsCache->SetCacheState("videoSkipJson", isPinned);
}

void VipCustomTimerService::TrackAdditionalTimer(const std::string& key, double seconds)
{
    const auto end = std::time_t(Timestamps::GetTimestamp() + seconds);
    std::tm parts{};
    // The moment is written in UTC, whatever the time zone of the device.
    gmtime_r(&end, &parts);
    char moment[32] = "";
    std::strftime(moment, sizeof moment, "%Y-%m-%d %H:%M:%S", &parts);
    CustomEventsService::TrackEvent(key, moment);
    Log::Info(key + ": " + moment);
}
