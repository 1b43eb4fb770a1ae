/*
 * Decides at each search whether the flamethrower fires, and ties its hits to the fuel.
 * `FindMeshColliders` reports to `OnFind`, which passes the result to `SetActivate`; that sets up
 * the damage zone and tells the controller to start or stop. Hits come back through `OnHit`, which
 * burns fuel and hands on the number of vines. Between searches, the player is turned towards
 * vines beside the cone.
 */
#include "obstacles/flamethrower/FlamethrowerActivateInteract.hpp"
#include "engine/physics/MeshCollider.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/render/Mesh.hpp"
#include "kernel/services/IDiNode.hpp"
#include "kernel/space/Flat.hpp"
#include "obstacles/flamethrower/FlamethrowerController.hpp"
#include "obstacles/flamethrower/FlamethrowerFuel.hpp"
#include "obstacles/flamethrower/VineGroupDamageTrigger.hpp"
#include "player/movement/MovementEngine.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"

DESCRIBE(FlamethrowerActivateInteract)
{
    FIELDS(_radius, _radiusOffset, _angle, _delay, _layerMask, _layerMaskObstacle, _controller, _fuel, _collider,
           _zoneDamage);
}

FlamethrowerFuel& FlamethrowerActivateInteract::Fuel() const { return *_fuel; }

void FlamethrowerActivateInteract::OnWake()
{
    // By default the search reaches 3 - 0.15 = 2.85 m, a little less than the fire, so vines that
    // it finds are already within the zone's reach.
    _findColliders.emplace(FindMeshColliders::FindParameters{.delay = _delay,
                                                             .radius = _radius + _radiusOffset,
                                                             .angle = _angle,
                                                             .useLevel = true,
                                                             .layerMask = _layerMask,
                                                             .center = &Owner(),
                                                             .onFind = [this](bool isFind) { OnFind(isFind); }},
                           *_controller);
    MakeCone();
    _mover = IDiNode::Of(Owner()).Get<MovementEngine>();
    _input = &User::GetInput();
    // The cap is renewed before a hit from what is left in the tank: with 5 units of fuel it is 5.
    _zoneDamage->onPreHit.Add(this, [this] { _zoneDamage->SetMaxDamage(_fuel->CurrentFuel()); });
    _zoneDamage->onHit.Add(this, &FlamethrowerActivateInteract::OnHit);
}

void FlamethrowerActivateInteract::MakeCone() const
{
    Mesh cone;
    // With 3 m and 45 degrees, these two corners lie at about x = -2.12 and x = 2.12, both at z =
    // 2.12. The far edge is straight, so straight ahead the triangle reaches only 2.12 m.
    for (const float side : {-_angle, _angle})
        cone.vertices.emplace_back().position = Quaternion::AngleAxis(side, Vector3::up) * Vector3::forward * _radius;
    cone.vertices.emplace_back(); // its apex
    cone.indices = {0, 1, 2};
    _collider->SetMesh(cone);
}

void FlamethrowerActivateInteract::OnFrame()
{
    if (!_findColliders) return;
    _findColliders->Update();
    TurnToVines();
}

void FlamethrowerActivateInteract::TurnToVines() const
{
    if (!_controller->IsShow() || !_input->IsOn() || !_input->IsJoystickReleased()) return;
    _mover->UpdateRotation(Flat(_findColliders->WayAside()), _mover->lookAtTargetSpeed);
}

void FlamethrowerActivateInteract::OnFind(bool isFind)
{
    // Also runs when nothing was found, as this is what stops the fire. The events below don't
    // depend on the nozzle: they are raised even if an obstacle keeps the flame off.
    SetActivate(isFind);
    if (!isFind) return;
    onInteract();
    if (_fuel->IsEmpty()) onEmptyFuelInteract();
}

void FlamethrowerActivateInteract::SetActivate(bool isActivate)
{
    const bool enable = isActivate && !_fuel->IsEmpty() && !IsHitObstacle();
    const FlamethrowerController::EquipParameters& tier = _controller->GetEquipParameters();
    // Set again at each search, so a new tier takes effect with the next one. The damage loses its
    // fraction: 2.9 becomes 2.
    _zoneDamage->SetDamage(int(tier.damage), tier.damagePerSecond);
    _zoneDamage->SetLevel(_controller->GetLevelFlamethrower());
    _zoneDamage->SetEnable(enable && _controller->IsShow()); // so nothing burns before the tool is in his hand
    // May take the tool out only now, after the zone was set. The zone then comes on with the next
    // search, 0.2 s later by default.
    _controller->SetActivateEquipment(enable);
}

bool FlamethrowerActivateInteract::IsHitObstacle() const
{
    constexpr float nozzleLength = 1; // metres
    std::array<RayHit, 8> hits;
    const int count =
        Physics::RaycastAll({Owner().GetPosition(), Owner().Forward()}, hits, nozzleLength, _layerMaskObstacle);
    // Triggers don't block the nozzle, only solid colliders do.
    return std::any_of(hits.begin(), hits.begin() + count,
                       [](const RayHit& hit) { return !hit.collider->IsTrigger(); });
}

void FlamethrowerActivateInteract::OnHit(int count)
{
    // Two different numbers: the vines touched slow the player down, while `count` is what the hit
    // costs in fuel.
    _controller->SetCountVines(_zoneDamage->CountVines());
    _fuel->Remove(count);
}
