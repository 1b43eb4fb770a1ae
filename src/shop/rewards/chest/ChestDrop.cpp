/*
 * Spreads an amount over timed throws and keeps track of what is not out yet. `Drop` books the
 * whole amount in `_owed`, `Spray` schedules the shares, and `Throw` takes each share off again
 * once its pickup exists. `CountOwed` reports the rest when the inventory asks for items under
 * way.
 */
#include "shop/rewards/chest/ChestDrop.hpp"
#include "engine/math/Random.hpp"
#include "engine/render/OutlineEffect.hpp"
#include "engine/time/Tween.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/pools/PoolObject.hpp"
#include "player/PlayerRoot.hpp"
#include "resources/pickups/PickUpResource.hpp"

DESCRIBE(ChestDrop) { FIELDS(_typeDrop, _range, _delayPerDrop, _outlineEnable, _resourceJumpSettings); }

void ChestDrop::Drop(CommonItem& item, int amount, float firstDelay)
{
    // `_item` is still empty at the first drop, so later drops do not subscribe again and the rest
    // is not counted twice.
    if (const Ref inventory = PlayerRoot::FindPart<CharacterInventory>(); inventory && !_item)
        inventory->onCountUnderWay.Add(this, &ChestDrop::CountOwed);
    _item = &item;
    // Booked before the delay, so that a save during it already counts these items.
    _owed += amount;
    Tween::Call(*this, firstDelay, [this, amount] { Spray(amount); }).Unscaled();
}

/// A save that comes before the last pickup is out puts the remaining items into the saved bag.
void ChestDrop::CountOwed(InventoryCollection& underWay)
{
    if (_owed > 0) underWay.Add(_item, _owed);
}

void ChestDrop::Spray(int amount)
{
    constexpr int shares = 30;
    for (int i = 0; i <= shares; ++i) {
        // With an `amount` of 100, 30 throws carry 3 each and the last one carries the remaining
        // 10.
        const int share = i < shares ? amount / shares : amount % shares;
        const float degrees = _typeDrop == TypeDrop::Circle ? 360.0f * i / shares : Random::Range(0.0f, 360.0f);
        Tween::Call(*this, i * _delayPerDrop, [this, share, degrees] { Throw(share, degrees); }).Unscaled();
    }
    Owner().SetActive(false);
}

void ChestDrop::Throw(int amount, float degrees)
{
    constexpr float growTime = 0.1f;
    SceneObject* const object = _item->CreatePickUpObject(amount);
    if (!object) return;
    auto& pickup = object->Require<PickUpResource>();
    pickup.Tags.push_back(PickUpResource::Tag::IsDrop);
    // Comes after the null check: a share without a pickup stays owed.
    _owed -= amount;
    if (Owner().GetParent()) pickup.Source = Owner().GetParent()->name;

    const Vector3 from = Owner().GetPosition();
    object->SetPosition(from);
    object->SetLocalRotation(Quaternion::Euler({0, 180, 0}));
    pickup.JumpTweenToGround(from + Quaternion::Euler({0, -degrees, 0}) * Vector3::right * _range,
                             _resourceJumpSettings);
    Tween::Scale(*object, 1, growTime).From(0).Ease(Linear);
    Tween::Call(pickup, _resourceJumpSettings.Duration, [&pickup] { pickup.SetTriggerEnable(true); }).Unscaled();
    if (auto* const outline = object->GetComponentInChildren<OutlineEffect>()) {
        // The object belongs to a pool and may be used again, so its own outline state is put
        // back. `own` is captured before the next statement changes it.
        object->Require<PoolObject>().OnDestroy.Add(
            outline, [outline, own = outline->IsEnabled()] { outline->SetEnabled(own); });
        outline->SetEnabled(_outlineEnable);
    }
}
