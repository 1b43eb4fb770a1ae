/*
 * Feeds a building site from the inventory. When the pause is over, a physics step chooses the
 * site, asks what it lacks and pours one portion of each missing resource that he carries. The
 * booster sets the size of the portions and is told of each one, so that they grow. The flying
 * item and its landing sound follow on their own and change no amounts.
 */
#include "player/pouring/Player_CraftableInteract.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/time/Time.hpp"
#include "engine/time/Tween.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/elements/IResourceView.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/collections/CollectionsExtensions.hpp"
#include "kernel/services/EventBus.hpp"
#include "kernel/services/IDiNode.hpp"
#include "player/pouring/DropCubesAnimBehaviour.hpp"
#include "player/pouring/Player_DropResourceBooster.hpp"

DESCRIBE(Player_CraftableInteract)
{
    FIELDS(_cooldown, _layerMask, _radius, _ignoreVoxelCount, _viewScale, _audioSource);
}

void Player_CraftableInteract::OnWake()
{
    const IDiNode& node = IDiNode::Of(Owner());
    _dropResourceBooster = node.Get<Player_DropResourceBooster>();
    _inventory = node.Get<CharacterInventory>();
    _bus = node.Get<EventBus>();
}

void Player_CraftableInteract::OnPhysicsStep()
{
    // Runs down away from a site, too, so that he need not wait when he reaches the next one.
    _pause -= Time::Step();
    if (_pause > 0 || !UpdateCurrentCraftable()) return;
    ICraftable& site = *_currentCraftable;
    if (site.GetRequiredResourcesNonAlloc(_missing) <= 0) return;
    // The pause is tested once per step, not here, so several kinds of resource can go in during
    // the same step.
    for (const RequiredResourceInfo& entry : _missing) Pour(site, *entry.resource, entry.neededCount);
}

/// Chooses the site: he stays with one until it is finished or he has left it, and then takes the nearest. Returns
/// false when there is none.
bool Player_CraftableInteract::UpdateCurrentCraftable()
{
    const Vector3 position = Owner().GetPosition();
    const int count = Physics::OverlapSphere(position, _radius, _colliders, _layerMask);
    ICraftable* nearest = nullptr;
    float nearestDistance = INFINITY;
    for (const Ref<Collider>& collider : std::span(_colliders).first(count)) {
        auto* const site = collider->Owner().GetComponentInParent<ICraftable>();
        // This test comes before the one for the current site, so a site that is finished or
        // closed to him is given up even while he stands in it.
        if (!site || !site->Interactable() || site->IsCraftComplete()) continue;
        // Being in reach is enough to keep the site, even if another one is nearer.
        if (_currentCraftable == site) return true;
        const float distance = Distance(position, site->GetResourceEnterPoint().GetPosition());
        if (distance >= nearestDistance) continue;
        nearest = site;
        nearestDistance = distance;
    }
    _currentCraftable = nearest;
    return nearest != nullptr;
}

void Player_CraftableInteract::Pour(ICraftable& site, CommonItem& resource, int neededCount)
{
    CharacterInventoryCollection& bag = _inventory->Collection();
    // The booster never gives more than the bag holds. When the bag is ignored, the whole need
    // goes in at once.
    const int amount =
        _ignoreVoxelCount ? neededCount : _dropResourceBooster->GetDropAmount(neededCount, bag.GetAmount(&resource));
    // With nothing to give, neither the boost nor the pause is renewed, so the next step tries
    // again.
    if (amount <= 0) return;

    // What flies is only a picture: the portion is never anywhere but in the bag or in the site.
    Throw(resource, site);
    if (!_ignoreVoxelCount) bag.Remove(&resource, amount);
    site.AddResource(resource, amount);

    _dropResourceBooster->Boost(_currentCraftable);
    _bus->SignalInvoke(DropCubesAnimBehaviour::signal);
    // Should stay shorter than the booster's _resetBoostTime, or the boost ends between two
    // portions and they do not grow.
    _pause = _cooldown;
}

void Player_CraftableInteract::Throw(CommonItem& resource, const ICraftable& site)
{
    constexpr float growTime = 0.3f, flightTime = 0.5f, arcHeight = 3; // seconds and metres
    SceneObject* const object = resource.CreateViewObject();
    // A resource without a view is still delivered, but without flight or landing sound.
    if (!object) return;
    object->SetPosition(Owner().GetPosition());
    object->SetRotation(Quaternion::Euler({0, Random::Range(0.0f, 360.0f), 0}));
    Tween::Scale(*object, _viewScale, growTime).From(0.0f);

    const SceneObject& enterPoint = site.GetResourceEnterPoint();
    IResourceView& view = object->Require<IResourceView>();
    view.MoveToCurved(enterPoint.GetPosition() + site.GetOffsetEnterPoint(), enterPoint.GetRotation(), false,
                      flightTime, arcHeight, [&view] { view.Destroy(); });
    // Waits as long as the flight takes, so the sound comes as the item arrives.
    DelayCall(flightTime, [this, item = Ref(&resource)] { PlayLandingSound(*item); });
}

void Player_CraftableInteract::PlayLandingSound(const CommonItem& resource)
{
    constexpr float lowestPitch = 0.9f, highestPitch = 1.1f;
    const auto* const clip = CollectionsExtensions::PickRandom(resource.throwSounds());
    if (!clip || !_audioSource) return;
    _audioSource->pitch = Random::Range(lowestPitch, highestPitch);
    _audioSource->PlayOneShot(clip->Get());
}
