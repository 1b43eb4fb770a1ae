/*
 * Chooses which set of zone colours counts and looks up the lock colour of a sand material in it.
 * `InForce` falls back to the engine's shared instance, so there is an object to refer to even
 * when neither scene nor database has one.
 */
#include "world/zones/ZoneGameplayConfig.hpp"
#include "engine/Engine.hpp"
#include "kernel/assets/RootDatabase.hpp"
#include "world/World.hpp"

DESCRIBE(ZoneGameplayConfig::SandPlaneConfig) { FIELDS(material, LockColor); }
DESCRIBE(ZoneGameplayConfig::Lockmode)
{
    FIELDS(MineResGrayscale, MineResColor, sandPlaneDefaultLockColor, polyShapeZoneColor, sandPlaneConfigs);
}
DESCRIBE(ZoneGameplayConfig) { FIELDS(lockmode); }

const ZoneGameplayConfig& ZoneGameplayConfig::InForce()
{
    if (const Ref world = World::GetActualWorld(); world && world->zoneGameplayConfig())
        return *world->zoneGameplayConfig();
    const Ref shared = RootDatabase::Get<ZoneGameplayConfig>();
    return shared ? *shared : Engine::Get().Shared<ZoneGameplayConfig>();
}

Color ZoneGameplayConfig::GetSandPlaneLockColor(const MaterialAsset* material) const
{
    // Compares by identity, and the first match wins: a second entry for the same material has no
    // effect.
    for (const SandPlaneConfig& entry : lockmode.sandPlaneConfigs)
        if (entry.material.Get() == material) return entry.LockColor;
    return lockmode.sandPlaneDefaultLockColor;
}
