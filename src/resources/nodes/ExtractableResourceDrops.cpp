// What the steps of a node drop, and where it lands.
#include "engine/math/Random.hpp"
#include "items/elements/CommonItem.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "resources/pickups/PickUpResource.hpp"

// With null, steps that have no item of their own drop nothing.
void ExtractableResource::SetResourceType(CommonItem* item) { _element = item; }

void ExtractableResource::SetTotalMultiplier(float multiplier)
{
    if (multiplier > 0) {
        // The multiplier changes _stackPerDrop itself, so calls build on each other: a stack of 2
        // becomes 6 with 3, then 12 with 2.
        _totalMultiplier = multiplier;
        _stackPerDrop = GetStack(multiplier);
    } else if (_totalMultiplier > 0) {
        _stackPerDrop = int(std::nearbyint(float(_stackPerDrop) / _totalMultiplier));
    }
}

// ---- How much of what

int ExtractableResource::GetStack(float multiplier) const
{
    // Rounds to the nearest whole number, by default with halves going to the even one: 3 * 0.5
    // gives 2, and so does 5 * 0.5. A small multiplier can give 0.
    return int(std::nearbyint(float(_stackPerDrop) * multiplier));
}

/// The last step gets its share; the rest is dealt out to the others like cards.
int ExtractableResource::GetDropsCount(int totalCount, int id) const
{
    const int others = StepsParentChildsCount() - 1;
    // With _dropOnlyAtLast, BreakStep lets only the last step ask for its drop, so the full total
    // is given out once.
    if (others <= 0 || _dropOnlyAtLast) return totalCount;
    const int last = int(std::nearbyint(_lastHitDropPercent * float(totalCount)));
    if (id == others) return last;
    const int rest = totalCount - last;
    // With 10 pickups, four steps and a last share of 0.2, the last step gets 2 and 8 remain for
    // three: ids 0 and 1 get 3, id 2 gets 2. The shares add up to the total, whatever the
    // remainder.
    return rest / others + (id < rest % others ? 1 : 0);
}

Ref<CommonItem> ExtractableResource::GetStepItem(int id) const
{
    const Ref own = _childsSteps[id]->OverriddenDrop();
    return own ? own : _element;
}

ExtractableResource::DropData ExtractableResource::GetDrop(int id, int addDropResources, float multiplier) const
{
    // The stack is rounded before it is multiplied, to match separate pickups: a stack of 2 at 1.5
    // makes 3 pieces, and four pickups make 12.
    return {GetStack(multiplier) * GetDropsCount(_totalDropCount + addDropResources, id), GetStepItem(id)};
}

// ---- Pickups

void ExtractableResource::DropResources(int id, Vector3 worldPosition, int addDropResources, float multiplier)
{
    // The list may be shorter than the steps; a step beyond its end, or with an entry without an
    // item, drops its normal share.
    const bool hasPart = _usePartResourceSettings && id < int(_partResources.size()) && _partResources[id].Element;
    const Ref item = hasPart ? _partResources[id].Element : GetStepItem(id);
    if (!item) return;
    const Ref named = hasPart ? item : _element;
    // A part's count is fixed: extra pickups from addDropResources go only into the normal shares.
    const int count = hasPart ? _partResources[id].Count : GetDropsCount(_totalDropCount + addDropResources, id);
    for (int i = 0; i < count; ++i) {
        if (PickUpResource* pickUp = ThrowPickUp(*item, GetStack(multiplier), GetStepPosition(id), worldPosition))
            pickUp->Tags.push_back(PickUpResource::Tag::IsDrop);
        if (named) onElementNameSent(named->displayName());
    }
}

PickUpResource* ExtractableResource::ThrowPickUp(const CommonItem& item, int amount, Vector3 from,
                                                 Vector3 towards) const
{
    SceneObject* const object = item.CreatePickUpObject(amount);
    if (!object) return nullptr;
    const Vector2 angles = _jumpSettings.StartAngleRange;
    object->SetPosition(from);
    object->SetRotation(Quaternion::Euler({0, Random::Range(angles.x, angles.y), 0}));
    // An object without a jumper simply stays at the starting point.
    if (auto* jumper = object->GetComponent<IPickUpResourceJumpTween>())
        jumper->JumpTweenToGround(GetResourceGroundPosition(towards), _jumpSettings);
    // May be null even though an object was made, so callers must test the result.
    return object->GetComponent<PickUpResource>();
}

Vector3 ExtractableResource::GetResourceGroundPosition(Vector3 worldPosition) const
{
    constexpr Vector3 toCenter{0.5f, 0, 0.5f};
    constexpr Vector2 degreesAside{8, 70}; // never straight at whoever struck
    const Vector3 center = Owner().GetPosition() + toCenter;
    const float side = Random::Range(0.0f, 1.0f) < 0.5f ? 1 : -1;
    const Quaternion aside = Quaternion::Euler({0, side * Random::Range(degreesAside.x, degreesAside.y), 0});
    // Height is left out, so the throw stays level, and normalizing drops the striker's distance.
    // For a target along x, an angle of 30 degrees and a distance of 2, the pickup lands about
    // 1.73 along x and 1 to one side.
    const Vector3 direction = (aside * Vector3{worldPosition.x - center.x, 0, worldPosition.z - center.z}).Normalized();
    const Vector2 distances = _jumpSettings.DropRadiusRange;
    return center + direction * Random::Range(distances.x, distances.y);
}
