#include "engine/behaviour/Task.hpp"
#include "spots/Nearby.hpp"
#include "villagers/walking/WalkPoint.hpp"

/// Lists the walk points around him, in the order of the query.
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
    Parameter<float> FindRadius;
    Parameter<std::string> Tag;
    bool PauseWhileNotFounded = false; ///< it waits for one instead of failing
    ::LayerMask LayerMask;
};
DESCRIBE(FindClosestWalkPoints) { FIELDS(WalkPoints, FindRadius, Tag, PauseWhileNotFounded, LayerMask); }
