/*
 * Gathers the colliders in a sphere at intervals and reports whether one of them belongs to vines
 * that count as a target. While it tests them, it also notes the way to the nearest corner beside
 * the cone, which stays readable until the next search.
 */
#include "obstacles/flamethrower/FindMeshColliders.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/time/Time.hpp"
#include "obstacles/flamethrower/FlamethrowerController.hpp"
#include "obstacles/vines/VineGroupCollider.hpp"

FindMeshColliders::FindMeshColliders(FindParameters findData, const FlamethrowerController& controller)
    : _findData(std::move(findData)), _flamethrowerController(&controller)
{}

void FindMeshColliders::Update()
{
    if (!_flamethrowerController->HasEquipmentItemSlot()) return;
    _timer += Time::Delta();
    if (_timer < _findData.delay) return;
    _timer = 0;
    _findData.onFind(Find());
}

bool FindMeshColliders::Find()
{
    _wayAside = {};
    const Vector3 center = _findData.center->GetPosition();
    const int count = Physics::OverlapSphere(center, _findData.radius, _colliders, _findData.layerMask);
    // Stops at the first target, so later vines go untested. That is why `IsTarget` itself clears
    // `_wayAside` on success.
    return std::any_of(_colliders.begin(), _colliders.begin() + count, [this](const Ref<Collider>& collider) {
        const auto* const vines = collider->GetComponent<VineGroupCollider>();
        return vines && IsTarget(*vines);
    });
}

bool FindMeshColliders::IsTarget(const VineGroupCollider& vines)
{
    if (vines.IsLock()) return false;
    // Equal levels pass: a flamethrower of level 2 finds vines of level 2 but not of level 3.
    if (_findData.useLevel && vines.Level() > _flamethrowerController->GetLevelFlamethrower()) return false;
    if (_findData.angle >= 180) return true;

    const Vector3 center = _findData.center->GetPosition(), forward = _findData.center->Forward();
    // Only corners of the mesh count here, not the surfaces between them. With an angle of 45, a
    // corner 45 degrees off is a hit, and one at 50 degrees is merely beside the cone.
    for (const Vector3 corner : vines.MeshColliderVertices()) {
        const Vector3 way = corner - center;
        if (way.SquaredLength() > _findData.radius * _findData.radius) continue;
        if (Angle(way, forward) <= _findData.angle) {
            _wayAside = {};
            return true;
        }
        if (_wayAside == Vector3{} || way.SquaredLength() < _wayAside.SquaredLength()) _wayAside = way;
    }
    return false;
}
