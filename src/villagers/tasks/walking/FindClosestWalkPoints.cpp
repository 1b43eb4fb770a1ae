#include "engine/behaviour/Task.hpp"
#include "spots/Nearby.hpp"
#include "villagers/walking/WalkPoint.hpp"

/// Writes a list of the walk points near him.
class FindClosestWalkPoints final : public ActionTask<> {
public:
    DESCRIBED(FindClosestWalkPoints);

protected:
    void OnUpdate() override
    {
        std::vector<Ref<WalkPoint>> found;
        const Nearby nearby(Agent().GetPosition(), FindRadius.Get(), LayerMask, Tag.Get());
        for (const Ref<Collider>& collider : nearby.colliders)
            if (auto* const point = collider->GetComponent<WalkPoint>()) found.emplace_back(point);
        if (!found.empty() || !PauseWhileNotFounded) EndAction(!found.empty());
        WalkPoints.Set(std::move(found));
    }

private:
    Required<std::vector<Ref<WalkPoint>>> WalkPoints;
    Parameter<float> FindRadius;       ///< metres
    Parameter<std::string> Tag;        ///< the tag of the points' objects; empty = any
    bool PauseWhileNotFounded = false; ///< waits until there is one; false: fails
    ::LayerMask LayerMask;             ///< the layers of the points, such as "Place"
};
DESCRIBE(FindClosestWalkPoints) { FIELDS(WalkPoints, FindRadius, Tag, PauseWhileNotFounded, LayerMask); }
