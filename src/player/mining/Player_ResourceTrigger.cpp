/*
 * Keeps a list of the nodes that touch the trigger and picks targets from it on demand. The
 * trigger callbacks fill and empty the list. A query then drops the nodes that are gone or used
 * up, and narrows the rest by the vision cone and by priority. Both target queries work in the
 * shared `_candidates`, so each one overwrites what the last one gathered.
 */
#include "player/mining/Player_ResourceTrigger.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/physics/SphereCollider.hpp"
#include "player/VisionAngle.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include <algorithm>

DESCRIBE(Player_ResourceTrigger)
{
    FIELDS(_resourceTag, _closestTargetVision, _extractSplashHitArea, _filterByPriority, _separateByResourceType,
           _checkObstacles, _obstaclesMask);
}

// ---- Who is within reach

void Player_ResourceTrigger::OnTriggerEnter(Collider& other)
{
    if (ExtractableResource* const node = FindNode(other)) Admit(*node, other);
}

/// A node that was hidden, locked or felled when it came into the trigger may be mined by now.
void Player_ResourceTrigger::OnTriggerStay(Collider& other)
{
    ExtractableResource* const node = FindNode(other);
    // The search keeps a node from being listed again in each step that it stays. `OnTriggerEnter`
    // has no such search: a node with two colliders gets two entries, and when one collider
    // leaves, `Forget` takes away one entry and the node remains in reach.
    if (node && std::find(_list.begin(), _list.end(), node) == _list.end()) Admit(*node, other);
}

void Player_ResourceTrigger::OnTriggerExit(Collider& other)
{
    if (const ExtractableResource* const node = FindNode(other)) Forget(*node);
}

ExtractableResource* Player_ResourceTrigger::FindNode(const Collider& collider) const
{
    // The tag is compared first, which spares other colliders the search through their parents.
    if (collider.Owner().tag != _resourceTag) return nullptr;
    auto* const node = collider.Owner().GetComponentInParent<ExtractableResource>();
    return node && !node->IsLockExtracion() ? node : nullptr;
}

void Player_ResourceTrigger::Admit(ExtractableResource& node, const Collider& collider)
{
    // Both the nearest point and the centre must be in sight. One hidden point is enough to turn
    // the node away.
    if (HasObstacle(collider.ClosestPoint(CenterPoint()), collider.GetBounds().center, node.Colliders()))
        return Forget(node);
    // The first entry alone sets the type. If it is of type 1, a node of type 2 is refused for as
    // long as that entry leads the list. An empty first reference sets no type.
    const bool isOfOtherType = !_list.empty() && _list.front() && _list.front()->resourceType != node.resourceType;
    if (_separateByResourceType && isOfOtherType) return;
    _list.push_back(&node);
}

void Player_ResourceTrigger::Forget(const ExtractableResource& node)
{
    if (const auto place = std::find(_list.begin(), _list.end(), &node); place != _list.end()) _list.erase(place);
}

bool Player_ResourceTrigger::HasObstacle(Vector3 closestPoint, Vector3 targetCenter,
                                         const std::vector<Ref<Collider>>& colliders)
{
    // With `_checkObstacles` off, no ray is cast at all.
    return _checkObstacles && (IsHidden(closestPoint, colliders) || IsHidden(targetCenter, colliders));
}

bool Player_ResourceTrigger::IsHidden(Vector3 point, const std::vector<Ref<Collider>>& ownColliders)
{
    const Vector3 way = point - CenterPoint();
    // The ray ends at the point, so nothing behind it counts as an obstacle. `_hits` is reused by
    // each ray, and only its first `count` entries belong to this one.
    const int count = Physics::RaycastAll({CenterPoint(), way.Normalized()}, _hits, way.Length(), _obstaclesMask);
    return std::any_of(_hits.begin(), _hits.begin() + count, [&](const RayHit& hit) {
        // The node's own colliders must not count, or the ray to its centre would be stopped by
        // the node's own surface.
        return !hit.collider->IsTrigger() && std::ranges::count(ownColliders, hit.collider) == 0;
    });
}

// ---- Whom he turns to

Player_ResourceTrigger::Nodes Player_ResourceTrigger::FindTargetsSortedByDistance()
{
    CollectCandidates();
    // Of two nodes at the same distance, the higher one comes first: at 1.2 metres each, height 2
    // goes before height 0. If the heights are equal too, the stable sort keeps the order of the
    // list.
    std::stable_sort(_candidates.begin(), _candidates.end());
    Nodes targets;
    for (const Candidate& candidate : _candidates) targets.push_back(candidate.node);
    return targets;
}

ExtractableResource* Player_ResourceTrigger::FindMelee()
{
    CollectCandidates();
    // Takes the first of the smallest candidates, which is the same node that would lead the
    // sorted list, without sorting.
    return _candidates.empty() ? nullptr : std::min_element(_candidates.begin(), _candidates.end())->node.Get();
}

void Player_ResourceTrigger::CollectCandidates()
{
    // This has to come before the loop, which dereferences each entry.
    std::erase_if(_list, [](const auto& node) { return !node || !node->IsResourceAvailable(); });
    _candidates.clear();
    for (const auto& node : _list) {
        const Vector3 point = FindClosestPoint(*node);
        if (_closestTargetVision->InVision(point))
            _candidates.push_back({node, Distance(FrontPoint(), point), node->Owner().GetPosition().y});
    }
    if (!_filterByPriority || _candidates.empty()) return;

    const auto priority = [](const Candidate& candidate) { return candidate.node->TargetPriority(); };
    // Priorities are compared after the cone has been applied, so a node behind the player cannot
    // push out one in front of him. With priorities 1, 3 and 3, the highest is 3 and the first
    // node is dropped. `max` needs at least one candidate, hence the return above.
    const int highest = priority(std::ranges::max(_candidates, {}, priority));
    std::erase_if(_candidates, [&](const Candidate& candidate) { return priority(candidate) < highest; });
}

Vector3 Player_ResourceTrigger::FindClosestPoint(ExtractableResource& node) const
{
    return node.GetClosestPoint(FrontPoint());
}

bool Player_ResourceTrigger::IsResourceClosestPointInSplashArea(ExtractableResource& node) const
{
    return _extractSplashHitArea->InVision(FindClosestPoint(node));
}

bool Player_ResourceTrigger::IsResourceClosestPointInSplashArea(ExtractableResource& node, Vector3 direction) const
{
    return _extractSplashHitArea->InVision(direction, FindClosestPoint(node));
}

// Sight is tested from here, one unit above his position, while distances to nodes are measured
// from `FrontPoint`.
Vector3 Player_ResourceTrigger::CenterPoint() const { return Owner().GetPosition() + Vector3::up; }

Vector3 Player_ResourceTrigger::FrontPoint() const
{
    constexpr float ahead = 0.5f; // metres
    // The offset favours what he faces. A point 2 metres ahead of him counts as 1.5 metres away,
    // and one 2 metres behind him as 2.5.
    return Owner().GetPosition() + Owner().Forward() * ahead;
}

// ---- How far he reaches

float Player_ResourceTrigger::radius() const { return Require<SphereCollider>().GetRadius(); }

void Player_ResourceTrigger::SetTriggerRadius(float radius)
{
    SphereCollider& sphere = Require<SphereCollider>();
    // The centre is passed back unchanged, so only the reach changes.
    sphere.SetSphere(sphere.GetCenter(), radius);
}

void Player_ResourceTrigger::SetTriggerArea(float angle) { _closestTargetVision->SetAngle(angle); }
void Player_ResourceTrigger::SetExtractionSplashArea(float angle) { _extractSplashHitArea->SetAngle(angle); }
