#pragma once
#include "engine/object/Component.hpp"

class Body;
class CapsuleCollider;

/// Keeps the player from walking off an edge. The ground is looked at in squares of one metre: where the next square
/// has no ground, an invisible wall stops him. So edges should lie at whole metres. Only a drop of more than half a
/// metre counts as an edge.
class PlayerFallingOffCollider final : public Component {
public:
    DESCRIBED(PlayerFallingOffCollider);

protected:
    void OnWake() override;
    void OnFirstFrame() override { StartRoutine(CreateWalls()); }
    void OnPhysicsStep() override;

private:
    struct Wall {
        Ref<SceneObject> object;
        Vector3 direction;
        float distance;  ///< from the middle of the square to the place where it looks for ground
        float halfDepth; ///< half the thickness of the wall
    };
    Routine CreateWalls();
    void CreateRing(float angle, float distance, Vector3 size);
    bool HasGround(Vector3 probe) const;
    float GetRoomFor(const Wall& wall, Vector3 probe) const;

    LayerMask _layerMask{0}; ///< the layers that count as ground
    Vector3 offset{0, 1, 0}; ///< from his feet to the middle of the walls

    Ref<Body> _rootRigidbody;
    Ref<CapsuleCollider> _capsule;
    std::vector<Wall> _walls;
};
