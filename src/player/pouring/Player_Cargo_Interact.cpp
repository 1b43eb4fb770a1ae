/*
 * Moves items from the inventory into the nearest cargo in reach, one portion per pause. Each
 * physics step looks for the cargo anew and raises a share from 0 to 1, which sets both the size
 * of the portion and the pause after it. With no cargo in reach the share falls back to 0. Each
 * chunk that goes over also signals the throwing animation and runs the haptics.
 */
#include "player/pouring/Player_Cargo_Interact.hpp"
#include "engine/math/Interpolation.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/time/Time.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/services/EventBus.hpp"
#include "kernel/services/IDiNode.hpp"
#include "player/pouring/DropCubesAnimBehaviour.hpp"
#include "resources/stock/ResourcesCargo.hpp"

DESCRIBE(Player_Cargo_Interact)
{
    FIELDS(_inventory, _dropSpeedRange, _dropCountRange, _timeForMaxDropAcceleration, _radius, _mask);
}

void Player_Cargo_Interact::OnWake()
{
    _tapticBehaviour.emplace(TapticType::DropResources, HapticType::LightImpact, false, true);
    _bus = IDiNode::Of(Owner()).Get<EventBus>();
}

void Player_Cargo_Interact::OnFrame() { _tapticBehaviour->UpdateTimer(); }

/// In steps, so that he is as quick on every screen.
void Player_Cargo_Interact::OnPhysicsStep()
{
    ResourcesCargo* const cargo = FindCargo();
    if (!cargo) {
        _currentAccelerationTime = 0;
        return;
    }

    // The share stops at 1, so neither range is overshot. With 2 seconds to full speed, one second
    // at the cargo gives 0.5.
    _currentAccelerationTime = std::min(1.0f, _currentAccelerationTime + Time::Step() / _timeForMaxDropAcceleration);
    if (_timer >= 0) {
        _timer -= Time::Step();
        return;
    }
    // The fraction is cut off: a range from 1 to 4 gives 2.5 at half speed, so 2 units.
    const int portion = int(Lerp(_dropCountRange.x, _dropCountRange.y, _currentAccelerationTime));
    Pour(*cargo, std::min(portion, _inventory->Collection().GetAmount(cargo->CargoResourceType())));
    _timer = Lerp(_dropSpeedRange.x, _dropSpeedRange.y, _currentAccelerationTime);
}

ResourcesCargo* Player_Cargo_Interact::FindCargo()
{
    const Vector3 position = Owner().GetPosition();
    const int count = Physics::OverlapSphere(position, _radius, _catched, _mask);
    const auto distance = [&](const Component& other) { return Distance(position, other.Owner().GetPosition()); };
    ResourcesCargo* nearest = nullptr;
    for (const Ref<Collider>& collider : std::span(_catched).first(count)) {
        auto* const cargo = collider->GetComponent<ResourcesCargo>();
        // Colliders without a cargo are passed over; of two at the same distance, the first found
        // stays.
        if (cargo && (!nearest || distance(*cargo) < distance(*nearest))) nearest = cargo;
    }
    return nearest;
}

void Player_Cargo_Interact::Pour(ResourcesCargo& cargo, int count)
{
    constexpr float flightTime = 0.5f; // seconds
    if (count <= 0 || !cargo.IsPlayerCanAddResources()) return;
    CommonItem* const resource = cargo.CargoResourceType().Get();
    for (const int chunk : cargo.GetListCountFromAmount(count)) {
        // A chunk that the cargo turns down stays in the inventory, and the next chunk is still
        // tried.
        if (!cargo.AddResourceAndTween(*resource, Owner().GetPosition() + Vector3::up, flightTime, chunk)) continue;
        _inventory->Collection().Remove(resource, chunk, cargo.GetSource());
        _bus->SignalInvoke(DropCubesAnimBehaviour::signal);
        _tapticBehaviour->RunTaptic(0);
    }
}
