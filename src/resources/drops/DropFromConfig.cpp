/*
 * Turns a resource's drop list into pickups, spread over the steps in which it is broken. `OnWake`
 * picks the list by the resource's level; while enabled, step events pay out the ordinary entries
 * in shares, and the felling event pays those marked `lastHitDrop`. `Drop` throws all ordinary
 * entries at once, without the tag and source of earned ones.
 */
#include "resources/drops/DropFromConfig.hpp"
#include "items/elements/CommonItem.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/utilities/StringUtilities.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "resources/pickups/PickUpResource.hpp"
#include <algorithm>

DESCRIBE(DropFromConfig)
{
    FIELDS(_dropConfig);
    OPERATIONS(Drop, LastHitDrop);
}

void DropFromConfig::OnAfterRead() const
{
    if (!_dropConfig) throw std::invalid_argument("DropFromConfig needs its _dropConfig");
}

void DropFromConfig::OnWake()
{
    _resource = GetComponent<ExtractableResource>();
    _items = _dropConfig->GetNeededDropList(_resource->ReqLvl());
}

void DropFromConfig::OnEnabled()
{
    _resource->OnStepEnd2.Add(this, &DropFromConfig::OnStepEnd);
    _resource->onFelledNotLoaded.Add(this, &DropFromConfig::LastHitDrop);
}

void DropFromConfig::OnDisabled()
{
    _resource->OnStepEnd2.Remove(this, &DropFromConfig::OnStepEnd);
    _resource->onFelledNotLoaded.Remove(this, &DropFromConfig::LastHitDrop);
}

void DropFromConfig::OnStepEnd(ExtractableResource_Step* step)
{
    // The last step is kept free for the items of the felling hit, if there are any.
    const bool hasLastHitDrop = std::ranges::any_of(_items, &RequirementDropLevel::Item::lastHitDrop);
    // At least 1, which keeps the division below valid: a resource with a single step pays its
    // ordinary items on that step, even beside a last-hit item.
    const int steps = std::max(_resource->StepsParentChildsCount() - (hasLastHitDrop ? 1 : 0), 1);
    const int index = step->GetIndex();
    if (index >= steps) return;
    for (const auto& entry : _items) {
        // The rounded total due after so many steps. A step pays the difference of two totals, so
        // the shares add up to `count`: 5 items over 3 steps give totals of 2, 3 and 5, and so 2,
        // 1 and 2 items.
        const auto dueAfter = [&](int broken) { return int(std::nearbyint(double(entry.count * broken) / steps)); };
        if (!entry.lastHitDrop) ThrowEarned(*entry.item, dueAfter(index + 1) - dueAfter(index));
    }
}

void DropFromConfig::LastHitDrop()
{
    for (const auto& entry : _items)
        if (entry.lastHitDrop) ThrowEarned(*entry.item, entry.count);
}

void DropFromConfig::Drop()
{
    for (const auto& entry : _items)
        for (int i = 0; !entry.lastHitDrop && i < entry.count; ++i) Throw(*entry.item);
}

void DropFromConfig::ThrowEarned(const CommonItem& item, int count)
{
    // Without the suffix, a copy reports the same source as the object it was made from.
    const std::string source = StringUtilities::Replace(Owner().name, "(Clone)", "");
    for (int i = 0; i < count; ++i)
        if (PickUpResource* pickUp = Throw(item)) {
            pickUp->Tags.push_back(PickUpResource::Tag::IsDrop);
            pickUp->Source = source;
        }
}

PickUpResource* DropFromConfig::Throw(const CommonItem& item)
{
    // Looked up at the first throw, and again while none is found; until then the resource's own
    // position is passed in place of his.
    if (!_player) _player = DiNodeExternal::TryGet<SceneObject>("player-root-go");
    const Vector3 position = Owner().GetPosition();
    return _resource->ThrowPickUp(item, 1, position, _player ? _player->GetPosition() : position);
}
