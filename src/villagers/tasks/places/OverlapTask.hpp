#pragma once
#include "engine/behaviour/Task.hpp"
#include "spots/Nearby.hpp"

/// Asks whether a certain collider is near the villager.
class OverlapTask : public ConditionTask<> {
public:
    DESCRIBED(OverlapTask);

protected:
    std::vector<Ref<Collider>> Search() const
    {
        return Nearby(Agent().GetPosition(), Radius, Mask, Tag, Capacity).colliders;
    }

    Parameter<Ref<Collider>> FirstResult;

private:
    float Radius = 0;  ///< metres
    int Capacity = 10; ///< how many colliders are checked at most
    LayerMask Mask;
    std::string Tag; ///< empty = any
};
