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

float GoldChestSpawnService::Cooldown() const
{
    return _cooldown.TimeStamp.empty() ? 0
                                       : _cooldown.Time - Timestamps::SecondsPassedFromTimestamp(_cooldown.TimeStamp);
}

void GoldChestSpawnService::RunCooldown(float time)
{
    _cooldown = {time, Timestamps::GetTimestampString()};
    SaveService::SetExternalSaveData(goldChestSpawnKey, _cooldown);
}
