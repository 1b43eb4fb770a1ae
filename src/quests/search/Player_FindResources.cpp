/*
 * Finds where the player can get an item and flies the camera there. FindAndFocusResource tries
 * nodes and their spawns, then finders, then a custom handler, and at last searches again without
 * the level check. Candidates pass through PutNearestFirst, which compares walking ways from this
 * object's position as WayTo measures them. HasAnySource and FindSource answer related questions
 * from the same helpers without moving the camera.
 */
#include "quests/search/Player_FindResources.hpp"
#include "engine/navigation/Navigation.hpp"
#include "items/equipment/EquipmentItemSlot.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "quests/search/SearchTarget.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "resources/nodes/ExtractableResourceSpawn.hpp"
#include "resources/nodes/ResourceFinder.hpp"
#include "resources/production/ResourcesFactory.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "world/zones/ZoneGameplay.hpp"
#include <algorithm>

DESCRIBE(Player_FindResources) { FIELDS(_characterInventory, _pickaxe); }

static bool StandsInFreeZone(const Component& source)
{
    return Player_FindResources::IsFreeGameplayZone(source.Owner().GetPosition());
}

static void FocusFoundSource(SceneObject& source, bool showsImpact)
{
    CameraStaticService::ShowTutorCamera(&source, CameraStaticService::usualDelay, showsImpact);
}

/// Lets at most so many sources flash, from the head of the list.
template <class Source>
static void FlashFoundSources(const std::vector<Source*>& sources, std::size_t most, bool onlyInFreeZones)
{
    constexpr float flashTime = 0.5f; // seconds
    for (Source* source : sources) {
        if (onlyInFreeZones && !StandsInFreeZone(*source)) continue;
        // Sources passed over for their zone do not use up the count; with `most` at 4, the fifth
        // that qualifies ends the loop.
        if (most-- == 0) return;
        source->PlayTutorialAnimation(flashTime);
    }
}

/// A stockpile that only time fills: whoever is sent there finds nothing. Where there is a machine, he can set it
/// going.
static bool IsEmptyPile(const ResourceFinder& finder)
{
    const auto* const pile = finder.GetComponent<ResourcesCargo>();
    return pile && pile->FillSlots() == 0 && !finder.Owner().GetComponentInParent<ResourcesFactory>();
}

/// In a pile. A single can that lies somewhere is no better than a chest.
static bool LiesReady(const ResourceFinder& finder)
{
    const auto* const pile = finder.GetComponent<ResourcesCargo>();
    return pile && pile->FillSlots() > 0;
}

static ICustomSMH* FindCustomSmh(CustomSMHService::SMHType type, InventoryElement* item)
{
    for (const Ref<ICustomSMH>& handler : ICustomSMH::AllSmh()) {
        if (!handler || !handler->isEnable() || !handler->go().IsActiveInHierarchy()) continue;
        if (std::ranges::count(handler->type(), type) > 0 || std::ranges::count(handler->items(), Ref(item)) > 0)
            return handler.Get();
    }
    return nullptr;
}

void Player_FindResources::OnWake() { DiNodeExternal::Add(*this); }

bool Player_FindResources::FindAndFocusResource(Request request)
{
    if (CameraStaticService::IsRunning() || !request.resourceType) return false;
    // Looked up before the search although it is used last, because its existence keeps empty
    // piles out of ShowFinder.
    ICustomSMH* const handler = FindCustomSmh(request.smhType, request.resourceType);
    if (ShowNodeOrSpawn(request) || ShowFinder(request, /*showsEmptyPiles*/ !handler)) return true;

    if (handler) {
        handler->OnAction(request.smhType, request.resourceType);
        if (const Ref target = handler->focusTarget()) FocusFoundSource(*target, request.useDummyRoomImpact);
        return true;
    }
    // The exchange yields the old value and clears the flag, so the search is repeated at most
    // once, this time without the level check.
    return std::exchange(request.checkReqLevel, false) && FindAndFocusResource(request);
}

bool Player_FindResources::ShowNodeOrSpawn(const Request& request) const
{
    const Vector3 position = Owner().GetPosition();
    const std::optional<int> level = request.checkReqLevel ? std::optional(GetLevelPickaxe()) : std::nullopt;
    auto nodes = SearchTarget::SearchAllClosestMineResource(position, request.resourceType, level);
    auto spawns = SearchTarget::SearchAllClosestMineResourceSpawner(position, request.resourceType, level);
    if (nodes.empty() && spawns.empty()) return false;
    PutBestFirst(nodes, request.typeFindSorting);
    PutBestFirst(spawns, request.typeFindSorting);

    // On equal ways the node wins, also when neither can be reached and both ways are INFINITY.
    if (spawns.empty() || (!nodes.empty() && WayTo(*nodes.front()) <= WayTo(*spawns.front()))) {
        FocusFoundSource(nodes.front()->Owner(), request.useDummyRoomImpact);
        FlashFoundSources(nodes, nodes.size(), request.excludedRestrictedZones);
    } else {
        constexpr std::size_t mostFlashingSpawns = 4;
        FocusFoundSource(spawns.front()->Owner(), request.useDummyRoomImpact);
        FlashFoundSources(spawns, mostFlashingSpawns, request.excludedRestrictedZones);
    }
    return true;
}

template <class Source>
void Player_FindResources::PutBestFirst(std::vector<Source*>& sources, TypeFindSorting sorting) const
{
    std::ranges::stable_sort(sources, {}, [&](const Source* source) {
        const int level = sorting == TypeFindSorting::MinLevel ? SearchTarget::NodeOf(*source)->ReqLvl() : 0;
        return std::pair(level, !StandsInFreeZone(*source));
    });
    PutNearestFirst(sources, [](const Source*) { return 0; });
}

template <class Source, class Rank>
void Player_FindResources::PutNearestFirst(std::vector<Source*>& sources, Rank rank) const
{
    std::ranges::stable_sort(sources, {}, [&](const Source* s) { return std::pair(rank(s), DistanceTo(*s)); });
    auto nearest = sources.begin();
    float shortest = INFINITY; // until a way leads to one
    for (auto source = sources.begin(); source != sources.end(); ++source) {
        // A way is taken to be no shorter than the straight line, so the search can stop early.
        // With straight distances 5, 8 and 12, and ways of 10 and 9 to the first two, the third is
        // not measured, since 12 exceeds 9. Sources of a later rank get a chance only while no way
        // has been found.
        const bool isFarther = rank(*source) != rank(*nearest) || DistanceTo(**source) >= shortest;
        if (isFarther && shortest < INFINITY) break; // and so is all that follows
        const float way = WayTo(**source);
        // When nothing can be reached, this skips every source, and `nearest` stays at the head of
        // the sorted list.
        if (way >= shortest) continue;
        shortest = way;
        nearest = source;
    }
    // Only the nearest one changes its place: A, B, C with C nearest becomes C, A, B. In an empty
    // list `nearest + 1` would lie past the end.
    if (!sources.empty()) std::rotate(sources.begin(), nearest, nearest + 1);
}

bool Player_FindResources::ShowFinder(const Request& request, bool showsEmptyPiles) const
{
    ResourceFinder* const best = FindFinder(request, showsEmptyPiles);
    if (!best) return false;
    FocusFoundSource(best->Owner(), request.useDummyRoomImpact);
    best->FocusEvent();
    return true;
}

ResourceFinder* Player_FindResources::FindFinder(const Request& request, bool showsEmptyPiles) const
{
    std::vector<ResourceFinder*> finders;
    for (const Ref<ResourceFinder>& finder : ResourceFinder::AllFinders()) {
        if (!finder->HasResource(request.resourceType) || !finder->Owner().IsActiveInHierarchy()) continue;
        if (!showsEmptyPiles && IsEmptyPile(*finder)) continue;
        const bool isOutOfReach =
            finder->ReqLevel() > GetLevelPickaxe() || (request.excludedRestrictedZones && !StandsInFreeZone(*finder));
        // Level and zone bar a finder only if `checkReqLevel` is set; otherwise those out of reach
        // are taken too.
        if (!request.checkReqLevel || !isOutOfReach) finders.push_back(finder.Get());
    }
    std::ranges::stable_sort(finders, {}, [&](const ResourceFinder* finder) {
        const int level = request.typeFindSorting == TypeFindSorting::MinLevel ? finder->ReqLevel() : 0;
        return std::pair(request.checkReqLevel && !StandsInFreeZone(*finder), level);
    });
    // False sorts before true, so empty piles come last, and what needs crafting follows what does
    // not. Where these two are equal, a filled pile goes before a nearer chest, provided that a
    // way leads to the pile.
    PutNearestFirst(finders, [&](const ResourceFinder* finder) {
        return std::tuple(IsEmptyPile(*finder), finder->HasToCraft(request.resourceType), !LiesReady(*finder));
    });
    return finders.empty() ? nullptr : finders.front();
}

float Player_FindResources::DistanceTo(const Component& source) const
{
    return Distance(source.Owner().GetPosition(), Owner().GetPosition());
}

float Player_FindResources::WayTo(const Component& source) const
{
    constexpr float reach = 2.5f; // metres; around some things the mesh has a gap
    const Vector3 goal = source.Owner().GetPosition();
    const NavigationPath way = Navigation::FindPath(Owner().GetPosition(), goal);
    // Without any path the straight line stands in, so the source still counts as reachable.
    if (way.corners.empty()) return DistanceTo(source);
    const float rest = Distance(way.corners.back(), goal);
    // A partial way of 10 m that ends 2 m from the goal counts as 12; one that ends 4 m away is
    // beyond `reach` and counts as INFINITY.
    return way.isPartial && rest > reach ? INFINITY : way.Length() + rest;
}

// ---- What others ask

bool Player_FindResources::HasAnySource(InventoryElement* item, CustomSMHService::SMHType smhType) const
{
    // Asks whether the item can be had at all, so neither pickaxe level nor closed zones rule a
    // source out, and empty piles count.
    return FindCustomSmh(smhType, item) ||
           FindFinder({.resourceType = item, .checkReqLevel = false}, /*showsEmptyPiles*/ true) ||
           !GetNeededResources(item).empty() ||
           !SearchTarget::SearchAllClosestMineResourceSpawner(Owner().GetPosition(), item).empty();
}

SceneObject* Player_FindResources::FindSource(InventoryElement* item, bool showsEmptyPiles) const
{
    auto nodes = SearchTarget::SearchAllClosestMineResource(Owner().GetPosition(), item, GetLevelPickaxe());
    // Nodes in free zones go first; one in a closed zone is chosen only if no way leads to a free
    // one.
    PutNearestFirst(nodes, [](const ExtractableResource* node) { return !StandsInFreeZone(*node); });
    if (!nodes.empty()) return &nodes.front()->Owner();

    const bool hasHandler = FindCustomSmh(CustomSMHService::SMHType::None, item);
    const ResourceFinder* const finder = FindFinder({.resourceType = item}, showsEmptyPiles && !hasHandler);
    if (!finder) return nullptr;
    const auto* const pile = finder->GetComponent<ResourcesCargo>();
    const auto* const machine = finder->Owner().GetComponentInParent<ResourcesFactory>();
    // An empty pile at a machine has nothing to collect, so the answer is the machine's input.
    // Without an input it is the finder itself.
    const Ref input = pile && pile->FillSlots() == 0 && machine ? machine->ResourcesCargoInput() : nullptr;
    return input ? &input->Owner() : &finder->Owner();
}

std::vector<ExtractableResource*> Player_FindResources::GetNeededResources(const InventoryElement* resourceType) const
{
    return SearchTarget::SearchAllClosestMineResource(Owner().GetPosition(), resourceType);
}

int Player_FindResources::GetLevelPickaxe() const
{
    const auto slot = _characterInventory->Collection().GetSlot<EquipmentItemSlot>(_pickaxe->name);
    // Tier 0 gives level 1, which leaves 0 for a player without such a slot.
    return slot ? slot->TierLevel() + 1 : 0;
}

bool Player_FindResources::IsFreeGameplayZone(Vector3 point)
{
    const ZoneGameplay* const zone = ZoneGameplay::FindZone(point);
    // Ground that belongs to no zone counts as free.
    return !zone || zone->IsOpen();
}
