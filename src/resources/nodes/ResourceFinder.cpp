/*
 * Keeps a shared list of the places where items can be had, and for each place the items
 * themselves. A finder joins the list when it wakes and leaves it when it is destroyed; in
 * between, the events of its node can take it out and put it back.
 */
#include "resources/nodes/ResourceFinder.hpp"
#include "engine/object/Live.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/inventory/CharacterInventoryCollection.hpp"
#include "resources/drops/DropFromConfig.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include <algorithm>

DESCRIBE(ResourceFinder)
{
    FIELDS(_isBreakableObject, _isChest, onFocusEvent, mineResources);
    OPERATIONS(RemoveAll);
}

const std::vector<Ref<ResourceFinder>>& ResourceFinder::AllFinders() { return AllLive<ResourceFinder>(); }

void ResourceFinder::OnWake()
{
    Join();
    // Without either flag the node is not looked up, so the finder ignores its felling and
    // `ReqLevel` gives -1.
    if (_isBreakableObject || _isChest) _extractableResource = GetComponent<ExtractableResource>();
    if (!_extractableResource) return;

    if (_extractableResource->IsDestructed()) Leave();
    // An emptied chest loses its finder for good, and `OnDestroyed` takes it off the list. Other
    // nodes only leave, so that `OnReset` can bring them back.
    _extractableResource->onFelled.Add(this, [this](ExtractableResource*) { _isChest ? DestroyNow() : Leave(); });
    _extractableResource->OnReset.Add(this, &ResourceFinder::Join);
    if (const auto* const drops = GetComponent<DropFromConfig>(); drops && _isChest) {
        const std::vector<Ref<CommonItem>> items = drops->DropConfig()->GetObjects(ReqLevel());
        // Replaces the items that were authored here.
        mineResources.assign(items.begin(), items.end());
    }
}

void ResourceFinder::Join() { AllLive<ResourceFinder>().push_back(this); }
void ResourceFinder::Leave() { std::erase(AllLive<ResourceFinder>(), this); }

int ResourceFinder::ReqLevel() const { return _extractableResource ? _extractableResource->ReqLvl() : -1; }

// ---- What can be found here

void ResourceFinder::AddItem(InventoryElement* item, bool isReady)
{
    if (!HasResource(item)) mineResources.push_back(item);
    // Taken out first, so that listing an item again can change its readiness without a duplicate.
    std::erase(_itemsToCraft, Ref(item));
    if (!isReady) _itemsToCraft.push_back(item);
}

void ResourceFinder::RemoveItem(InventoryElement* item)
{
    if (const auto found = std::ranges::find(mineResources, Ref(item)); found != mineResources.end())
        mineResources.erase(found);
}

bool ResourceFinder::HasResource(const InventoryElement* item) const
{
    return std::find(mineResources.begin(), mineResources.end(), item) != mineResources.end();
}

bool ResourceFinder::HasToCraft(const InventoryElement* item) const
{
    return std::find(_itemsToCraft.begin(), _itemsToCraft.end(), item) != _itemsToCraft.end();
}

bool ResourceFinder::HasAnyResource(const CharacterInventoryCollection& collection) const
{
    return std::ranges::any_of(mineResources, [&](const auto& item) { return collection.Has(item, 1); });
}
