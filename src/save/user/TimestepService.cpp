#include "save/user/TimestepService.hpp"
#include "engine/Engine.hpp"
#include "kernel/time/Timestamps.hpp"
#include "save/SaveService.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"

DESCRIBE(TimestepService) {}
DESCRIBE(TimestepService::SaveData) { FIELDS(saveTimestep); }

static constexpr std::string_view timestepKey = "timestep_service";

void TimestepService::OnWake() { Engine::Get().onFocus.Add(this, &TimestepService::OnApplicationFocus); }

void TimestepService::OnEnabled()
{
    _userData = &User::GetData();
    _userData->onDataSaved.Add(this, &TimestepService::Save);
}

void TimestepService::OnDisabled()
{
    Save();
    if (_userData) _userData->onDataSaved.Remove(this, &TimestepService::Save);
}

void TimestepService::Load()
{
    _hasReported = true;
    SaveData data;
    if (SaveService::GetExternalSaveData(timestepKey, data))
        onLoad.RaiseGuarded(Timestamps::SecondsPassedFromTimestamp(data.saveTimestep));
}

/// While the game has no focus nothing counts, so the record holds the moment at which the focus was lost.
void TimestepService::Save()
{
    if (!_hasReported) return;
    SaveService::SetExternalSaveData(timestepKey,
                                     SaveData{_isPause ? _startPauseTimestep : Timestamps::GetTimestamp()});
}

void TimestepService::OnApplicationFocus(bool focus)
{
    if (!focus) _startPauseTimestep = Timestamps::GetTimestamp();
    const bool wasPause = std::exchange(_isPause, !focus);
    if (!_hasReported) return; // the time since the last save is still to be reported, and includes this
    if (focus && wasPause) onUnPause.RaiseGuarded(Timestamps::SecondsPassedFromTimestamp(_startPauseTimestep));
}
