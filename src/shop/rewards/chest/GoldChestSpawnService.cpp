/*
 * Keeps the chest's cooldown as a start time and a length, and saves both whenever a new cooldown
 * starts, so that the wait goes on after a restart.
 */
#include "shop/rewards/chest/GoldChestSpawnService.hpp"
#include "save/SaveService.hpp"

DESCRIBE(GoldChestSpawnService::SaveData) { FIELDS(Time, TimeStamp); }
DESCRIBE(GoldChestSpawnService) {}

static constexpr std::string_view goldChestSpawnKey = "gold_chest_spawn_data";

void GoldChestSpawnService::Init()
{
    SaveData saved;
    // With nothing stored, `_time` stays 0 and nothing is written.
    if (!SaveService::GetExternalSaveData(goldChestSpawnKey, saved)) return;
    _start.Read(saved.TimeStamp);
    _time = saved.Time;
    Save();
}

void GoldChestSpawnService::RunCooldown(float time)
{
    _start = Timestamps::GetTimestamp();
    _time = time;
    Save();
}

void GoldChestSpawnService::Save() const
{
    SaveService::SetExternalSaveData(goldChestSpawnKey, SaveData{_time, _start.Write()});
}
