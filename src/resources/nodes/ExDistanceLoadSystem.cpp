/*
 * Loads spawns near the point the camera looks at. Spawns enter and leave the list of the engine's
 * shared instance through the static functions, and the tick service drives Update, which skips
 * those already loaded.
 */
#include "resources/nodes/ExDistanceLoadSystem.hpp"
#include "camera/CameraHandler.hpp"
#include "engine/Engine.hpp"
#include "kernel/space/CameraExtensions.hpp"
#include "kernel/time/TickService.hpp"
#include "kernel/time/TimeStaticService.hpp"
#include "resources/nodes/ExtractableResourceSpawn.hpp"

ExDistanceLoadSystem::ExDistanceLoadSystem()
{
    TickService::PersistantInstance().onUpdate.Add(this, &ExDistanceLoadSystem::Update);
}

void ExDistanceLoadSystem::AddSpawnPoint(ExtractableResourceSpawn& spawn)
{
    // Keeps a spawn that is added again from standing in the list twice.
    RemoveSpawnPoint(spawn);
    Engine::Get().Shared<ExDistanceLoadSystem>()._spawns.emplace_back(&spawn);
}

void ExDistanceLoadSystem::RemoveSpawnPoint(const ExtractableResourceSpawn& spawn)
{
    std::erase(Engine::Get().Shared<ExDistanceLoadSystem>()._spawns, &spawn);
}

void ExDistanceLoadSystem::Update()
{
    constexpr int framesBetweenLooks = 5;
    constexpr float cameraCenterForwardOffset = 0.5f;
    if (!TimeStaticService::RateLimiter(framesBetweenLooks)) return;
    const Ref handler = CameraHandler::Instance();
    if (!handler || !handler->mainCamera) return;

    const Vector3 point =
        CameraExtensions::GetCameraCenterFloorPoint(*handler->mainCamera, 0, cameraCenterForwardOffset);
    // Load may append to the list and move its storage, which would break iterators; the index
    // stays valid, and the reference below is to the spawn, not to the list's entry.
    for (std::size_t i = 0; i < _spawns.size(); ++i) { // a node that wakes may bring spawns of its own
        ExtractableResourceSpawn& spawn = *_spawns[i];
        if (spawn.IsLoaded()) continue;
        spawn.UntickUnload();
        if ((spawn.CachedPosition() - point).SquaredLength() < spawn.LoadDistance()) spawn.Load();
    }
}
