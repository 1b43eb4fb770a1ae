#include "shop/rewards/chest/GoldChestSpawnService.hpp"
#include "kernel/time/Timestamps.hpp"
#include "save/SaveService.hpp"

DESCRIBE(GoldChestSpawnService::SaveData) { FIELDS(Time, TimeStamp); }
DESCRIBE(GoldChestSpawnService) {}

static constexpr std::string_view goldChestSpawnKey = "gold_chest_spawn_data";

void GoldChestSpawnService::Init()
{
    if (!SaveService::GetExternalSaveData(goldChestSpawnKey, _cooldown)) return;
    Timestamps::Correct(_cooldown.TimeStamp);
    SaveService::SetExternalSaveData(goldChestSpawnKey, _cooldown);
}

float GoldChestSpawnService::Cooldown()
{
    if (_cooldown.TimeStamp.empty()) return 0;
    Timestamps::Correct(_cooldown.TimeStamp); // the clock may be set back while the game runs
    return _cooldown.Time - Timestamps::SecondsPassedFromTimestamp(_cooldown.TimeStamp);
}

void GoldChestSpawnService::RunCooldown(float time)
{
    _cooldown = {time, Timestamps::GetTimestampString()};
    SaveService::SetExternalSaveData(goldChestSpawnKey, _cooldown);
}
