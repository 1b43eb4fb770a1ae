/*
 * Runs a pickup from its appearance to its delivery. While enabled, it is listed as alive and
 * idles; `TweenTo` claims it for a recipient and starts a flight, which ends in `DeliverTo` or
 * `BreakOff`. `_claimant` and `_takeOff` are set together and mark a flight. `StopMoving` clears
 * both, so whoever still needs them must copy them first. `Destroy` either resets the pickup in
 * place or returns it to the pool.
 */
#include "resources/pickups/PickUpResource.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/render/OutlineEffect.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/inventory/IResourceRecipient.hpp"
#include "kernel/pools/PoolService.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/space/Flat.hpp"
#include "resources/pickups/AlivePickablesCollection.hpp"
#include <algorithm>

DESCRIBE(PickUpResource)
{
    FIELDS(GroundMask, _resourceType, _resourceAmount, _disableOnPickup, Source, Tags, _interactionAtStart, _outline,
           _view, _viewInstance, _pickUpAnimation, _itemIdleAnimation, _FlySound);
    OPERATIONS(SetResourceAmount, SetTriggerEnable, ShowWithScaleOut);
}

bool PickUpResource::HasTag(Tag tag) const { return std::ranges::count(Tags, tag) > 0; }

void PickUpResource::SetResourceType(CommonItem* item, bool createView)
{
    _resourceType = item;
    if (!createView) return;
    if (_viewInstance) _viewInstance->DestroyNow();
    _viewInstance = item ? CreateView(*item, 1) : nullptr;
}

SceneObject* PickUpResource::CreateView(const CommonItem& item, float scaleMultiplier)
{
    SceneObject* const model = item.CreateViewObject();
    if (!model) return nullptr;
    model->SetParent(_view.Get(), SceneObject::Keep::LocalPose);
    model->SetLocalPosition({});
    model->SetLocalRotation({});
    // The model keeps its own scale as a factor: 2 with a multiplier of 0.5 gives 1.
    model->SetLocalScale(model->GetLocalScale() * scaleMultiplier);
    return model;
}

void PickUpResource::SetTriggerEnable(bool isEnabled)
{
    // Looked up on first use, then kept. Without a collider the call has no effect.
    if (!_collider) _collider = GetComponent<Collider>();
    if (_collider) _collider->SetEnabled(isEnabled);
}

// ---- Life

void PickUpResource::OnWake()
{
    _pickablesCollection = DiNodeExternal::TryGet<AlivePickablesCollection>();
    _initialPosition = Owner().GetPosition();
    SetTriggerEnable(_interactionAtStart);
}

void PickUpResource::OnEnabled()
{
    if (_pickablesCollection) _pickablesCollection->Add(this);
    StartIdling();
}

void PickUpResource::OnDisabled()
{
    if (_pickablesCollection) _pickablesCollection->Remove(this);
    _itemIdleAnimation.Kill();
    BreakOff();
}

void PickUpResource::StartIdling()
{
    if (_view) _itemIdleAnimation.Play(*_view);
}

void PickUpResource::StopMoving()
{
    _claimant = nullptr;
    _takeOff.reset();
    Tween::KillAllOf(Owner());
    StopAllRoutines();
}

// ---- Coming into the world

void PickUpResource::ShowWithScaleOut()
{
    constexpr float seconds = 0.35f;
    Owner().SetActive(true);
    // Off until the pickup has grown, so that it can't be collected half-sized.
    SetTriggerEnable(false);
    Tween::Scale(Owner(), 1, seconds).From(0.0f).Ease(OutBack).EndWith(*this).OnComplete([this] {
        SetTriggerEnable(true);
    });
}

void PickUpResource::JumpTweenToGround(Vector3 targetPosition, const ResourceJumpSettings& settings)
{
    constexpr float secondsToTurnUpright = 0.3f, secondsOfRest = 0.25f, deepestGround = 2;
    if (_outline) _outline->SetEnabled(true);
    Owner().SetParent(nullptr);
    SetTriggerEnable(false);

    Tween::Rotation(Owner(), Quaternion::Look(Flat(Owner().Forward())), secondsToTurnUpright);
    // Looks 2 units down from the target. Over ground at height 0, a target at 1.5 makes it land
    // at 0; a target at 3 finds no ground, and it lands at 3 itself.
    const auto ground = Physics::Raycast({targetPosition, -Vector3::up}, deepestGround, GroundMask);
    Tween::Jump(Owner(), ground ? ground->point : targetPosition, settings.JumpHeight, settings.Duration)
        .Ease(settings.DropCurve)
        .EndWith(*this)
        .OnComplete([this] { DelayCall(secondsOfRest, [this] { SetTriggerEnable(true); }); });
    if (_FlySound) _FlySound->Play();
}

// ---- Being collected

void PickUpResource::IgnorePickUpAnimation_Play() { _ignorePickUpAnimation.Play(Owner(), _outline.Get()); }

void PickUpResource::TweenTo(IResourceRecipient& player, SceneObject& tweenTarget)
{
    onTweenStart();
    // If it is already flying, the first take-off place is kept, as its present position and size
    // are those of mid-flight. This must come before `StopMoving`, which clears the place.
    const Place takeOff = _takeOff.value_or(Place{Owner().GetPosition(), Owner().GetLocalScale()});
    StopMoving();
    // Needed besides `StopMoving`, which ends the tweens of the pickup itself but not those of
    // `_view`.
    _itemIdleAnimation.Kill();
    SetTriggerEnable(false);
    _claimant = &player;
    _takeOff = takeOff;
    // A lent animation takes precedence over the authored one. The recipient and the target are
    // both checked at the end of the flight, as either may be gone by then.
    _lentAnimation.value_or(_pickUpAnimation).Play(Owner(), tweenTarget, [this, target = Ref(&tweenTarget)] {
        if (_claimant && target)
            DeliverTo(*_claimant);
        else
            BreakOff();
    });
}

void PickUpResource::DeliverTo(IResourceRecipient& recipient)
{
    // Clears the take-off place, so that switching the pickup off in `Destroy` doesn't send it
    // back there. `recipient` stays valid, as it does not depend on `_claimant`.
    StopMoving();
    Tags.clear(); // first: a save that the new item causes must not count it in the world, too
    recipient.AddResource(*_resourceType, _resourceAmount, Source);
    onTake.RaiseGuarded();
    Destroy();
}

void PickUpResource::BreakOff()
{
    const std::optional<Place> takeOff = _takeOff;
    StopMoving();
    // Without a flight there is no take-off place, and the pickup stays where it is.
    if (takeOff) LieDownAgain(*takeOff);
}

void PickUpResource::LieDownAgain(Place place)
{
    Owner().SetPosition(place.position);
    Owner().SetLocalScale(place.scale);
    SetTriggerEnable(true);
    // The check matters because this also runs from `OnDisabled` and after `Destroy` has switched
    // the pickup off.
    if (IsLive()) StartIdling();
}

void PickUpResource::Destroy()
{
    Tags.clear();
    _lentAnimation.reset();
    Owner().SetActive(false);
    // The size is set to one because the flight has shrunk the pickup.
    if (_disableOnPickup) return LieDownAgain({_initialPosition, Vector3::one});

    // Resets it for its next use from the pool.
    Source.clear();
    SetTriggerEnable(_interactionAtStart);
    PoolService::Destroy(&Owner());
}
