/*
 * Filters the world's nodes or spawn points down to those that give an item, then sorts them by
 * straight distance from a position. Both public searches run through one template; `NodeOf` and
 * `IsFelledSource` hide the difference between a node and a spawn point. When a tool level is
 * given, the list is narrowed between filtering and sorting.
 */
#include "quests/search/SearchTarget.hpp"
#include "items/elements/CommonItem.hpp"
#include "kernel/services/BehaviourContainer.hpp"
#include "player/PlayerRoot.hpp"
#include "player/mining/ExtractionBehaviour.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "resources/nodes/ExtractableResourceSpawn.hpp"
#include "resources/nodes/ResourcesToolsRequirements.hpp"
#include "world/World.hpp"
#include <algorithm>

static bool IsFelledSource(const ExtractableResource& node) { return node.IsDestructed(); }
static bool IsFelledSource(ExtractableResourceSpawn& spawn) { return spawn.IsDestroyed(); }

// A spawn point whose template is missing arrives here as null and is dropped, so later steps may
// dereference `NodeOf`.
static bool CanBeMinedFor(const ExtractableResource* node, const InventoryElement* item)
{
    if (!node || node->resourceType != ResourceType::Junk) return false;
    // Without part settings the node's single item decides; with them it is enough that one part
    // gives the item.
    if (!node->UsePartResourceSettings()) return node->Item().Get() == item;
    return std::ranges::any_of(node->PartResources(), [item](const auto& part) { return part.Element.Get() == item; });
}

static Ref<ResourcesToolsRequirements> FindToolTableOfPlayer()
{
    const Ref behaviours = PlayerRoot::FindPart<BehaviourContainer>();
    const auto* const extraction = behaviours ? behaviours->GetBehaviour<ExtractionBehaviour>() : nullptr;
    return extraction ? extraction->resourcesToolsRequirements() : nullptr;
}

template <class Source> static void PreferBreakableSources(std::vector<Source*>& sources, int toolLevel)
{
    const Ref table = FindToolTableOfPlayer();
    // Either the node's own `ReqLvl` or the tool table can clear a source. With tool level 3, a
    // node of `ReqLvl` 5 still stays when the table asks for 2. A `ReqLvl` of -1 leaves the
    // decision to the table, and without a table such a node is too hard.
    const auto isTooHard = [&](const Source* source) {
        const ExtractableResource& node = *SearchTarget::NodeOf(*source);
        if (node.ReqLvl() != -1 && toolLevel >= node.ReqLvl()) return false;
        return !table || toolLevel < table->GetResourceNeededLevel(node);
    };
    // If the tool can break none of them, the list stays whole, so the caller still has something
    // to show.
    if (!std::ranges::all_of(sources, isTooHard)) std::erase_if(sources, isTooHard);
}

template <class Source>
static std::vector<Source*> SearchClosestSources(const World::List<Source>& all, Vector3 position,
                                                 const InventoryElement* item, std::optional<int> toolLevel)
{
    std::vector<Source*> sources;
    for (const Ref<Source>& source : all)
        if (source && source->Owner().IsActiveInHierarchy() && CanBeMinedFor(SearchTarget::NodeOf(*source), item) &&
            !IsFelledSource(*source))
            sources.push_back(source.Get());
    if (toolLevel) PreferBreakableSources(sources, *toolLevel);
    // Stable, so sources at equal distance keep the order of the world's list.
    std::ranges::stable_sort(
        sources, {}, [position](const Source* source) { return Distance(source->Owner().GetPosition(), position); });
    return sources;
}

std::vector<ExtractableResource*> SearchTarget::SearchAllClosestMineResource(Vector3 position,
                                                                             const InventoryElement* neededResource,
                                                                             std::optional<int> needLevel)
{
    const Ref world = World::GetActualWorld();
    if (!world) return {};
    return SearchClosestSources(world->All<ExtractableResource>(), position, neededResource, needLevel);
}

std::vector<ExtractableResourceSpawn*>
SearchTarget::SearchAllClosestMineResourceSpawner(Vector3 position, const InventoryElement* neededResource,
                                                  std::optional<int> needLevel)
{
    const Ref world = World::GetActualWorld();
    if (!world) return {};
    return SearchClosestSources(world->All<ExtractableResourceSpawn>(), position, neededResource, needLevel);
}

const ExtractableResource* SearchTarget::NodeOf(const ExtractableResourceSpawn& spawn)
{
    return spawn.CachedTemplateEXComponent();
}
