#pragma once
#include "engine/object/Component.hpp"
#include "engine/physics/ITriggerListener.hpp"
#include "engine/physics/RayHit.hpp"
#include <array>

class ExtractableResource;
class VisionAngle;

/// Knows which nodes are within the player's reach, the sphere trigger beside it, and which of them he turns to first.
class Player_ResourceTrigger final : public Component, public ITriggerListener {
public:
    DESCRIBED(Player_ResourceTrigger);
    using Nodes = std::vector<Ref<ExtractableResource>>;

    // His targets: the nodes before him that can be broken
    Nodes FindTargetsSortedByDistance(); ///< the best first
    ExtractableResource* FindMelee();    ///< the best; none when there is none

    /// The point of the node that is closest to a place a little before him.
    Vector3 FindClosestPoint(ExtractableResource& node) const;
    /// Whether a swing would hit the node.
    bool IsResourceClosestPointInSplashArea(ExtractableResource& node) const;
    bool IsResourceClosestPointInSplashArea(ExtractableResource& node, Vector3 direction) const;
    /// Whether something else than these colliders stands between him and one of the points.
    bool HasObstacle(Vector3 closestPoint, Vector3 targetCenter, const std::vector<Ref<Collider>>& colliders);

    float radius() const; ///< metres
    void SetTriggerRadius(float radius);
    void InteractRangeReset() { SetTriggerRadius(_baseInteractRange); }
    // Full widths of the cones, degrees
    void SetTriggerArea(float angle);
    void SetExtractionSplashArea(float angle);

protected:
    void OnWake() override;
    void OnDisabled() override { _list.clear(); }
    void OnTriggerEnter(Collider& other) override;
    void OnTriggerStay(Collider& other) override;
    void OnTriggerExit(Collider& other) override;

private:
    struct Candidate {
        Ref<ExtractableResource> node;
        float distance, height;
        bool operator<(const Candidate& other) const
        {
            return distance != other.distance ? distance < other.distance : height > other.height;
        }
    };

    ExtractableResource* FindNode(const Collider& collider) const;
    void Admit(ExtractableResource& node, const Collider& collider);
    void Forget(const ExtractableResource& node);
    void CollectCandidates();
    bool IsHidden(Vector3 point, const std::vector<Ref<Collider>>& ownColliders);
    Vector3 CenterPoint() const;
    Vector3 FrontPoint() const;

    // Authored
    std::string _resourceTag = "Resource";  ///< of the colliders that count
    Ref<VisionAngle> _closestTargetVision;  ///< in which a node is a target
    Ref<VisionAngle> _extractSplashHitArea; ///< in which a swing hits
    bool _filterByPriority = true;          ///< only the nodes of the highest priority are targets
    bool _separateByResourceType = false;   ///< only nodes of the same type as the first count
    bool _checkObstacles = false;
    LayerMask _obstaclesMask;

    Nodes _list; ///< all that are within reach; a node may be there once for each of its colliders
    float _baseInteractRange = 0;
    // Kept, so that a frame needs no new memory
    std::vector<Candidate> _candidates;
    std::array<RayHit, 100> _hits;
};
