/*
 * Gets him materials and brings them to building sites. A machine that makes the item is preferred
 * to a node in the open; a node is approached, struck until it is no longer available, and its
 * drop picked up. Build repeats this for whatever the site still lacks, asking the site and his
 * inventory afresh each time, so nothing is planned ahead.
 */
#include "buildings/farming/PlantCellsController.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "player/PlayerRoot.hpp"
#include "quests/search/Player_FindResources.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "resources/pickups/PickUpResource.hpp"
#include "resources/sites/CraftableObject.hpp"
#include "support/newcomer/Looking.hpp"

int Newcomer::Carried(CommonItem& item)
{
    return PlayerRoot::FindPart<CharacterInventory>()->Collection().GetAmount(&item);
}

/// None when he carries all that it needs.
static const CommonItem* FindLacking(const CraftableObject& site)
{
    std::vector<RequiredResourceInfo> missing;
    site.GetRequiredResourcesNonAlloc(missing);
    for (const RequiredResourceInfo& entry : missing)
        if (Newcomer::Carried(*entry.resource) < entry.neededCount) return entry.resource.Get();
    return nullptr;
}

void Newcomer::Build(const CraftableObject& site)
{
    while (!site.IsCraftComplete()) { // other sites on his way may take what he brings
        // FetchMore returns at once when there is neither machine nor node, while Gather waits
        // until one grows back; so Gather is the last resort.
        while (const CommonItem* item = FindLacking(site))
            if (!FetchMore(*item)) Gather(*item);
        WalkTo(site.Owner().GetPosition(), 1);
        // Ends, too, when something is lacking again, as after a delivery to another site; the
        // outer loop then fetches it.
        if (!_game.RunUntil([&] { return site.IsCraftComplete() || FindLacking(site); }, 10))
            GiveUp(site.Owner().name + " takes nothing");
    }
}

const ExtractableResource* Newcomer::FindNode(const CommonItem& item)
{
    const int pickaxe = PlayerRoot::Find()->Require<Player_FindResources>().GetLevelPickaxe();
    return FindNearest<ExtractableResource>(Position(), INFINITY, [&](const ExtractableResource& node) {
        // The pickaxe's level must reach the node's: with level 2 he takes nodes of level 1 and 2,
        // not of 3.
        return node.Item() == &item && node.IsResourceAvailable() && node.ReqLvl() <= pickaxe &&
               CanReach(node.Owner().GetPosition());
    });
}

void Newcomer::Gather(const CommonItem& item)
{
    constexpr int patience = 200; // seconds
    const ExtractableResource* node = nullptr;
    for (int waited = 0; !(node = FindNode(item)); ++waited) {
        if (waited == patience) GiveUp("no " + item.name + " grows back");
        _game.Run(1);
    }
    Fell(*node);
}

bool Newcomer::FetchMore(const CommonItem& item)
{
    if (const ResourcesFactory* machine = FindMachine(&item)) {
        Work(*machine);
        return true;
    }
    const ExtractableResource* const node = FindNode(item);
    if (node) Fell(*node);
    // True says that a node was felled, not that the item is now in his inventory, so callers
    // count again.
    return node;
}

void Newcomer::Fell(const ExtractableResource& node)
{
    const bool standsInBed = node.Owner().GetComponentInParent<PlantCellsController>();
    // In a bed he goes right up to the crop; elsewhere he stops at striking distance.
    WalkTo(node.Owner().GetPosition(), standsInBed ? 0.4f : 1.9f);
    StrikeDown(node);
    PickUpDrops();
}

/// He may have his back to it, stand a hand's breadth too far away, or fell another one first.
void Newcomer::StrikeDown(const ExtractableResource& node)
{
    constexpr int patience = 6; // steps
    const Vector3 place = node.Owner().GetPosition();
    const auto& attributes = *PlayerRoot::FindPart<GameplayAttributes>();
    const auto isGone = [&] { return !node.IsResourceAvailable(); }; // a crop may have fallen already, and grow again
    const auto strikes = [&] { return attributes.HasTag(GameplayTag::CharacterExtractionResourceActive); };
    const auto facesIt = [&] { return Dot(PlayerRoot::Find()->Forward(), place - Position()) > 0; };
    for (int steps = 0; !isGone(); ++steps) {
        if (steps == patience) GiveUp(node.Owner().name + " does not fall");
        // Two cases need a new stance: he looks away, or he looks at it and yet no blow starts
        // within a second.
        if (!facesIt() || !_game.RunUntil([&] { return isGone() || strikes(); }, 1)) {
            const bool standsInIt = FlatDistance(Position(), place) < 1; // as only in a crop
            if (standsInIt) {
                // A point behind his back: standing in the crop, he first steps away, so that he
                // has room to turn towards it.
                Steer(Position() - PlayerRoot::Find()->Forward());
                _game.Run(0.3);
            }
            Steer(place);
            // Outside a crop the condition stays false and he walks the full 0.2 seconds; in one
            // he stops as soon as he faces it.
            _game.RunUntil([&] { return standsInIt && facesIt(); }, 0.2); // or he would run past it
            _game.ReleaseStick();
        }
        // Lets the running blow end, so that the next round does not take it for a new one.
        _game.RunUntil([&] { return isGone() || !strikes(); }, 10);
    }
}

void Newcomer::PickUpDrops()
{
    _game.Run(1.2);
    const auto any = [](const PickUpResource&) { return true; };
    if (const auto* drop = FindNearest<PickUpResource>(Position(), 6, any)) WalkTo(drop->Owner().GetPosition(), 1);
}
