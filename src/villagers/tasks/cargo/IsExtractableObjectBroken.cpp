#include "engine/behaviour/Task.hpp"
#include "resources/nodes/ExtractableResource.hpp"

/// None of the nodes stands.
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
