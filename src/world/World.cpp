/*
 * Keeps the scene's `World` in a slot that `GetActualWorld` reads, and ties saving the scene to
 * the event that the user data raises on a save. When the object is destroyed, the last scene is
 * noted as well. The lists of the scene are filled when first asked for.
 */
#include "world/World.hpp"
#include "engine/Engine.hpp"
#include "engine/object/Live.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "resources/nodes/ResourceFinder.hpp"
#include "save/scenes/SceneLoadUtility.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "ui/loading/AsyncLoadScene.hpp"
#include "world/zones/ZoneGameplayConfig.hpp"

DESCRIBE(World) { FIELDS(_isSaveScene, _zoneGameplayConfig); }

Ref<World> World::GetActualWorld() { return Live<World>(); }

void World::OnWake()
{
    Live<World>() = this;
    if (_isSaveScene) User::GetData().onDataSaved.Add(this, &World::SaveScene);
}

void World::SaveScene()
{
    // A save that comes while a scene is loading is passed over. Without a registered loader
    // nothing can be loading, so the save goes ahead.
    const auto* loader = DiNodeExternal::TryGet<AsyncLoadScene>();
    if (!loader || !loader->IsProcess()) SceneLoadUtility::SaveScene();
}

void World::OnDestroyed() { SceneLoadUtility::SaveLastScene(); }

Ref<ZoneGameplayConfig> World::zoneGameplayConfig() const { return _zoneGameplayConfig; }

// ---- Lists

const SceneObject& World::Scene() { return Engine::Get().ActiveScene(); }

const World::List<ExtractableResource>& World::chests()
{
    // Filters a copy, so the list that `All` keeps still holds its other nodes.
    if (!_chests) {
        _chests = All<ExtractableResource>();
        std::erase_if(*_chests, [](const auto& node) { return !node || node->resourceType != ResourceType::Chest; });
    }
    return *_chests;
}

const World::List<ResourceFinder>& World::customResources() { return ResourceFinder::AllFinders(); }
