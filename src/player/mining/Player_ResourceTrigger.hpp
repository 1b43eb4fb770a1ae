#pragma once
#include "engine/object/Component.hpp"
#include "engine/physics/ITriggerListener.hpp"
#include "engine/physics/RayHit.hpp"
#include <array>

class ExtractableResource;
class VisionAngle;

/// Knows which nodes the player can reach, and which of them he turns to first. His reach is the sphere trigger beside
/// this component.
class Player_ResourceTrigger final : public Component, public ITriggerListener {
public:
    DESCRIBED(Player_ResourceTrigger);
    using Nodes = std::vector<Ref<ExtractableResource>>;

    // His targets: the nodes in front of him that can be broken
    Nodes FindTargetsSortedByDistance(); ///< the nearest comes first
    ExtractableResource* FindMelee();    ///< the nearest target; may be none

    /// The node's closest point to the player, measured from just in front of him.
    Vector3 FindClosestPoint(ExtractableResource& node) const;
    /// Whether a swing would hit the node.
    bool IsResourceClosestPointInSplashArea(ExtractableResource& node) const;
    bool IsResourceClosestPointInSplashArea(ExtractableResource& node, Vector3 direction) const;
    /// Whether something other than `colliders` hides one or both points from the player.
    bool HasObstacle(Vector3 closestPoint, Vector3 targetCenter, const std::vector<Ref<Collider>>& colliders);

    float radius() const; ///< metres
    void SetTriggerRadius(float radius);
    // How wide two cones are, in degrees: the one in which nodes are targets, and the one in which a swing hits
    void SetTriggerArea(float angle);
    void SetExtractionSplashArea(float angle);

protected:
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
    std::string _resourceTag = "Resource";  ///< only colliders with this tag count
    Ref<VisionAngle> _closestTargetVision;  ///< the cone in which nodes are targets
    Ref<VisionAngle> _extractSplashHitArea; ///< the cone in which a swing hits
    bool _filterByPriority = true;          ///< only the nodes of the highest priority are targets
    bool _separateByResourceType = false;   ///< ignores nodes of another type than the first node within reach
    bool _checkObstacles = false;
    LayerMask _obstaclesMask;

    Nodes _list; ///< all nodes within reach; a node with several colliders may be listed several times
    // Kept between frames, so that no frame needs new memory
    std::vector<Candidate> _candidates;
    std::array<RayHit, 100> _hits;
};
