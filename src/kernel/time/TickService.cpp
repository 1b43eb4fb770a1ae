/*
 * Finds the tick service of the active scene or of the whole game, and creates it on first demand.
 * Both references lie in one shared record of the engine.
 */
#include "kernel/time/TickService.hpp"
#include "engine/Engine.hpp"

DESCRIBE(TickService) {}

namespace {
struct TickServices {
    Ref<TickService> ofScene, persistent;
};
}

static TickService& FindOrCreate(Ref<TickService>& service, const char* name, SceneObject& scene)
{
    // A new service gets an object of its own in `scene`, which decides how long it lasts.
    if (!service) service = &SceneObject::Create(name, &scene).AddComponent<TickService>();
    return *service;
}

TickService& TickService::Instance()
{
    Engine& engine = Engine::Get();
    return FindOrCreate(engine.Shared<TickServices>().ofScene, "Tick Service", engine.ActiveScene());
}

TickService& TickService::PersistantInstance()
{
    Engine& engine = Engine::Get();
    return FindOrCreate(engine.Shared<TickServices>().persistent, "Tick Service Persistant", engine.Persistent());
}
