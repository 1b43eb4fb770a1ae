/*
 * Makes a pooled pickup act as one object of a stockpile, moves and scales it there, and undoes
 * the changes when the pool takes it back. InstantiateCargoObject adds the component to a fresh
 * pickup, and Init ties it to the events of the pickup, the units and the pool. Flights go through
 * Move and size changes through Scale; each keeps a single tween, so a new one replaces the old.
 */
#include "resources/stock/ResourceCargoObject.hpp"
#include "engine/physics/SphereCollider.hpp"
#include "engine/render/OutlineEffect.hpp"
#include "items/elements/CommonItem.hpp"
#include "kernel/pools/PoolService.hpp"
#include "kernel/space/MathFunctions.hpp"
#include "resources/pickups/PickUpResource.hpp"
#include "resources/stock/ResourcesCargo.hpp"

DESCRIBE(ResourceCargoObject) {}

// ---- From the pool and back

static SceneObject* CreateCargoPickUp(const CommonItem& element)
{
    const auto* const original = element.FindAttacthedTemplate<PickUpResource>("cargo");
    if (!original) return element.CreatePickUpObject(1);
    SceneObject& object = PoolService::Instantiate(original->Owner(), Vector3(), Quaternion());
    object.SetActive(true);
    return &object;
}

ResourceCargoObject& ResourceCargoObject::InstantiateCargoObject(CommonItem& element, ResourcesCargo& cargo,
                                                                 const std::string& source)
{
    SceneObject* const object = CreateCargoPickUp(element);
    if (!object) throw std::runtime_error(element.name + " has no pickup that could lie in a stockpile");
    auto& made = object->AddComponent<ResourceCargoObject>();
    made.Init(element, cargo);
    made._pickUpResource->Source = source;
    return made;
}

void ResourceCargoObject::Init(CommonItem& element, ResourcesCargo& cargo)
{
    _element = &element;
    _cargo = &cargo;
    _pickUpResource = GetComponent<PickUpResource>();
    // Once the pickup starts a tween of its own, the tweens of this component must stop, or both
    // would steer the same object.
    _pickUpResource->onTweenStart.Add(this, &ResourceCargoObject::KillAllTweens);
    amountData.onUpdateAmount.Add(this, [this] { _pickUpResource->SetResourceAmount(amountData.FilledAmount()); });
    amountData.ResetAmount();
    // The cleanup hangs on the pool's event and not on Destroy, so it also runs when other code
    // returns the pickup.
    Require<PoolObject>().OnDestroy.Add(this, &ResourceCargoObject::OnRecycled);
}

void ResourceCargoObject::Destroy() { PoolService::Destroy(&Owner()); }

/// The pool may hand the pickup out again in this very frame, so nothing of its time here may stay on it.
void ResourceCargoObject::OnRecycled()
{
    // The stockpile hears of the removal while the object still has its units. `_cargo` is emptied
    // first, so that OnDestroyed, which follows from DestroyNow, does not report the same object
    // again.
    if (const Ref<ResourcesCargo> cargo = std::exchange(_cargo, nullptr)) cargo->OnObjectRemoved(*this);
    amountData.ResetAmount();
    _pickUpResource->Source.clear();
    // ModifyRadius leaves a radius that is already on record alone, so this call only puts it
    // back.
    if (_ownRadius) ModifyRadius(*_ownRadius);
    if (_ownOutline) SetOutlined(*_ownOutline);
    // Must stay last, as it ends this component.
    DestroyNow();
}

void ResourceCargoObject::OnDestroyed()
{
    // A stockpile that ends with its scene has not become empty.
    if (_cargo && _cargo->IsLive()) _cargo->OnObjectRemoved(*this);
}

// ---- Its parts

void ResourceCargoObject::SetCargo(ResourcesCargo& cargo) { _cargo = &cargo; }
bool ResourceCargoObject::IsClaimed() const { return _pickUpResource->Claimant() != nullptr; }

void ResourceCargoObject::SetCollectable(bool value)
{
    if (auto* const collider = Owner().GetComponentInChildren<Collider>(SceneObject::Search::All))
        collider->SetEnabled(value);
}

void ResourceCargoObject::SetOutlined(bool value)
{
    auto* const outline = Owner().GetComponentInChildren<OutlineEffect>(SceneObject::Search::All);
    if (!outline) return;
    // Only the first call records the state. A later one would record what the stockpile has set,
    // and the pickup would go back to the pool with that.
    if (!_ownOutline) _ownOutline = outline->IsEnabled();
    outline->SetEnabled(value);
}

void ResourceCargoObject::ModifyRadius(float radius)
{
    auto* const sphere = Owner().GetComponentInChildren<SphereCollider>(SceneObject::Search::All);
    if (!sphere) return;
    if (!_ownRadius) _ownRadius = sphere->GetRadius();
    sphere->SetSphere(sphere->GetCenter(), radius);
}

// ---- Moves

static Vector3 GetPointOnCargoArc(Vector3 start, Vector3 end, float share)
{
    constexpr Vector3 pullUp{0, 3, 0}; // the arc rises by half of it
    // From (0, 0, 0) to (4, 0, 0) the control point is (2, 3, 0), and at share 0.5 the object is
    // at (2, 1.5, 0).
    return MathFunctions::GetQuadraticCoordinates(start, (start + end) / 2 + pullUp, end, share);
}

void ResourceCargoObject::Move(float time, std::function<void(float)> step, Callback onComplete)
{
    _moveTween.Kill();
    _moveTween = Tween::Value(*this, 0.f, 1.f, time, std::move(step));
    if (onComplete) _moveTween.OnComplete(std::move(onComplete));
    // Without a duration the move ends inside this call, so callers such as ResizeAxisCapacity
    // find the object in place when they go on.
    if (time <= 0) _moveTween.Complete();
}

void ResourceCargoObject::MoveTo(Vector3 position, const Quaternion& rotation, float time, Callback onComplete)
{
    // The start is captured once, because share is measured from there and not from the last step.
    // The capture also copies `rotation`, so the caller's quaternion need not outlive the call.
    const auto step = [=, this, start = Owner().GetPosition(), startRotation = Owner().GetRotation()](float share) {
        Owner().SetPosition(Lerp(start, position, share));
        Owner().SetRotation(Slerp(startRotation, rotation, share));
    };
    Move(time, step, std::move(onComplete));
}

void ResourceCargoObject::MoveToCurved(Vector3 position, const Quaternion& rotation, bool lookAtRotation, float time,
                                       Callback onComplete)
{
    Owner().SetActive(true);
    const auto step = [=, this, start = Owner().GetPosition(), startRotation = Owner().GetRotation()](float share) {
        const Vector3 next = GetPointOnCargoArc(start, position, share);
        // Needs the position of the previous step, so it must come before SetPosition; after it
        // the difference would be zero.
        const Quaternion goal = lookAtRotation ? Quaternion::Look(next - Owner().GetPosition()) : rotation;
        Owner().SetPosition(next);
        Owner().SetRotation(Slerp(startRotation, goal, share));
    };
    Move(time, step, std::move(onComplete));
}

void ResourceCargoObject::MoveToCurved(Vector3 position, const Quaternion& rotation, float time, bool hide,
                                       Callback onComplete)
{
    Owner().SetActive(true);
    const Vector3 start = Owner().GetPosition(), top = GetPointOnCargoArc(start, position, 0.5f);
    const Quaternion rising = Quaternion::Look(top - start), falling = Quaternion::Look(position - top);
    const auto step = [=, this](float share) {
        Owner().SetPosition(GetPointOnCargoArc(start, position, share));
        // Each half of the flight has its own turn: share 0.25 is halfway from rising to falling,
        // share 0.75 halfway from falling to `rotation`. Both halves meet at falling, so there is
        // no jump at 0.5.
        Owner().SetRotation(share < 0.5f ? Slerp(rising, falling, 2 * share) : Slerp(falling, rotation, 2 * share - 1));
    };
    // The callback comes last because it may call Destroy, after which this object must not be
    // touched.
    Move(time, step, [=, this] {
        if (hide) Owner().SetActive(false);
        if (onComplete) onComplete();
    });
}

// ---- Size

Tween& ResourceCargoObject::Scale(float from, float to)
{
    constexpr float scaleTime = 0.25f;
    const auto set = [this](float scale) { Owner().SetLocalScale(Vector3::one * scale); };
    set(from);
    _scaleTween.Kill();
    _scaleTween = Tween::Value(*this, from, to, scaleTime, set);
    // The caller may still add OnComplete to the returned tween, which stays valid as the current
    // one until the next call of Scale.
    return _scaleTween.Ease(InOutSine);
}

void ResourceCargoObject::ShowScale(float scale) { Scale(0, scale); }

void ResourceCargoObject::HideScale(float delay, Callback onComplete)
{
    Tween::Call(*this, delay, [=, this] {
        // The size is read when the delay is over, so hiding starts from whatever size the object
        // has by then. One axis is enough, since Scale sets all three alike.
        Tween& hiding = Scale(Owner().GetLocalScale().x, 0);
        if (onComplete) hiding.OnComplete(onComplete);
    });
}
