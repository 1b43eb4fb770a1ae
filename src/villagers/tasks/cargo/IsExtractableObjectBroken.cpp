/*
 * Goes through a list of nodes and answers true unless one still stands. A node that no longer
 * exists counts as fallen, and an empty list gives true.
 */
#include "engine/behaviour/Task.hpp"
#include "resources/nodes/ExtractableResource.hpp"

/// Asks whether all of some nodes have fallen.
class IsExtractableObjectBroken final : public ConditionTask<> {
public:
    DESCRIBED(IsExtractableObjectBroken);

protected:
    bool OnCheck() override
    {
        return std::ranges::all_of(TargetResource.Get(),
                                   [](const auto& node) { return !node || node->IsDestructed(); });
    }

private:
    Parameter<std::vector<Ref<ExtractableResource>>> TargetResource;
};
DESCRIBE(IsExtractableObjectBroken) { FIELDS(TargetResource); }
