#pragma once
#include "engine/object/Component.hpp"

class Group;

/// One segment of an arc on the dial of the fishing game. An arc's first segment knows the others.
class CatchZone final : public Component {
public:
    DESCRIBED(CatchZone);
    /// Whether the arrow points into this segment. If so, removes the whole arc.
    bool ArrowCheck(Vector3 arrowRightDirection);
    /// Makes the whole arc burst.
    void RemoveZone();
    void SetParentZone(CatchZone& first) { _parentZone = &first; }
    void AddLenght(CatchZone& further);
    float GetRotation() const { return Owner().GetRotation().z; }

private:
    void Burst();

    Ref<SceneObject> min, max; ///< its edges: where the arrow comes in, and where it leaves
    Ref<Group> _canvas;

    std::vector<Ref<CatchZone>> _childZones;
    Ref<CatchZone> _parentZone;
};
