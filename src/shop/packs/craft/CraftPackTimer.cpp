/*
 * Measures the time up to the craft pack's popup. On each update the first timer runs until the
 * popup has opened once in this run of the game, and after that the loop timer. The loop timer
 * opens nothing: it marks a showing as due, and `LoopShow` opens the popup when it is called in a
 * suitable moment. The marks lie in the engine's shared `OfRun`, outside this object, while the
 * loop time goes from scene to scene through the preferences, written by `OnDisable` and read by
 * `Init`.
 */
#include "shop/packs/craft/CraftPackTimer.hpp"
#include "engine/Engine.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/time/Tween.hpp"
#include "kernel/assets/Settings.hpp"
#include "kernel/time/TickService.hpp"
#include "kernel/time/Timestamps.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "shop/packs/craft/CraftPackConfig.hpp"
#include "shop/packs/craft/UICraftPack.hpp"
#include "shop/window/IAPPopupsShowService.hpp"
#include "ui/UIManager.hpp"

DESCRIBE(CraftPackTimer) { FIELDS(_config); }

static constexpr std::string_view craftLoopTimeKey = "craft_pack_loop_timestamp",
                                  craftTimerKey = "craft_pack_activate_timer";

CraftPackTimer::OfRun& CraftPackTimer::Run() { return Engine::Get().Shared<OfRun>(); }

void CraftPackTimer::Init()
{
    if (!_config->Enable) return IAPPopupsShowService::SetCraftPackEnable(false);
    // Has to come before the preferences are read, since it sets both loop times to 0.
    OnEnableCraftPack();
    _activateTimer = SaveServicePrefs::GetInt(craftTimerKey) == 1;
    _bufferLoopTime = _saveTime = SaveServicePrefs::GetFloat(craftLoopTimeKey);
    User::GetData().onApplicationQuitBeforeSave.Add(this,
                                                    &CraftPackTimer::OnDisable); // objects end after the last save

    _uiStarterPackPopup = UIManager::GetModule<UICraftPackPopup>();
    if (!_uiStarterPackPopup || Settings::DisableIAPPopups()) return;
    TickService::Instance().onUpdate.Add(this, &CraftPackTimer::Update);
    // The wait for the next popup thus counts from the closing of the last one.
    _uiStarterPackPopup->onHide.Add(this, &CraftPackTimer::ResetLoopTimestamp);
    constexpr float untilHeHasLookedRound = 2; // seconds
    // A showing that fell due in another scene opens here. If none is due, `LoopShow` does
    // nothing.
    if (Scenes::GetActive() == "World_2") Tween::Call(*this, untilHeHasLookedRound, [this] { LoopShow(); });
}

void CraftPackTimer::OnDisable()
{
    if (!_config->Enable) return;
    // Apart from this, only `Init` sets `_activateTimer`. An offer that is switched on in the
    // middle of a scene therefore starts its timers after the next `Init`.
    _activateTimer = IAPPopupsShowService::CraftPackEnable();
    SaveServicePrefs::SetFloat(craftLoopTimeKey, _bufferLoopTime);
    SaveServicePrefs::SetInt(craftTimerKey, _activateTimer);
}

// ---- Counting

void CraftPackTimer::Update()
{
    if (!_activateTimer || _uiStarterPackPopup->IsShowed()) return;
    // While the offer is off, the loop time is held at 0, so no waiting time builds up.
    if (!IAPPopupsShowService::CraftPackEnable()) return ResetLoopTimestamp();
    _config->EnableFirstTimer && !Run()._isFirstShow ? UpdateFirstTimer() : UpdateLoopTimer();
}

void CraftPackTimer::UpdateFirstTimer()
{
    if (Scenes::GetActive() != "World_2" && Scenes::GetActive() != "Expedition Vadaderi") return;
    if (!_waitTag) {
        _waitTag.emplace("Wait craft pack show").isReservation = true;
        PopupQueueElement::Add(*_waitTag);
    }
    if (Timestamps::SecondsPassedFromTimestamp(_timestampFirst) < float(_config->TimerFirstShow.Time())) return;
    // If the time is up but the screen is taken, the popup is tried again on the next update.
    if (!PopupQueueElement::IsScreenFree()) return;
    // Restarts the loop time, so that `TimerLoopShow` does not include the wait for this first
    // popup.
    OnEnableCraftPack();
    Run()._isFirstShow = true;
    _uiStarterPackPopup->Show();
    PopupQueueElement::Remove(*_waitTag);
}

void CraftPackTimer::UpdateLoopTimer()
{
    if (!_config->EnableLoopTimer || Run()._isLoopShow) return;
    // With 500 seconds from earlier scenes and 100 in this one the result is 600, and a
    // `TimerLoopShow` of 600 is then due. Once it is due, counting stops until `LoopShow` has
    // opened the popup.
    _bufferLoopTime = Timestamps::SecondsPassedFromTimestamp(_timestampLoop) + _saveTime;
    Run()._isLoopShow = _bufferLoopTime >= float(_config->TimerLoopShow.Time());
}

void CraftPackTimer::LoopShow()
{
    // A busy screen leaves the mark set, so a later call can still open the popup.
    if (!_uiStarterPackPopup || !Run()._isLoopShow || !PopupQueueElement::IsScreenFree()) return;
    Run()._isLoopShow = false;
    ResetLoopTimestamp();
    _uiStarterPackPopup->Show();
}

void CraftPackTimer::OnEnableCraftPack()
{
    _timestampFirst = Timestamps::GetTimestamp();
    ResetLoopTimestamp();
}

void CraftPackTimer::ResetLoopTimestamp()
{
    _timestampLoop = Timestamps::GetTimestamp();
    // `_saveTime` must be cleared as well, or the next update would add the time from earlier
    // scenes again.
    _bufferLoopTime = _saveTime = 0;
}
