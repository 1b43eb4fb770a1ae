#pragma once
#include "engine/behaviour/Task.hpp"
#include "spots/Nearby.hpp"

/// The base of tasks that ask whether something is near the villager.
class OverlapTask : public ConditionTask<> {
public:
    DESCRIBED(OverlapTask);

protected:
    std::vector<Ref<Collider>> Search() const
    {
        return Nearby(Agent().GetPosition(), Radius, Mask, Tag, Capacity).colliders;
    }

    Parameter<Ref<Collider>> FirstResult; ///< the collider that is found

private:
    float Radius = 0;  ///< metres
    int Capacity = 10; ///< how many colliders are checked at most
    LayerMask Mask;    ///< the layers of the collider
    std::string Tag;   ///< the tag of the collider's object; empty = any
};
