#include "villagers/tasks/places/OverlapTask.hpp"

/// Asks whether there is a collider near him, and writes it. `Mask` and `Tag` say which ones count.
class OverlapSphere final : public OverlapTask {
public:
    DESCRIBED(OverlapSphere);

protected:
    bool OnCheck() override
    {
        const std::vector<Ref<Collider>> found = Search();
        if (found.empty()) return false;
        const auto distance = [here = Agent().GetPosition()](const Ref<Collider>& collider) {
            return Distance(collider->ClosestPoint(here), here);
        };
        FirstResult.Set((FindClosest ? *std::ranges::min_element(found, {}, distance) : found.front()).Get());
        return true;
    }

private:
    bool FindClosest = false; ///< writes the nearest one; false: any
};
DESCRIBE(OverlapSphere) { FIELDS(FindClosest); }
