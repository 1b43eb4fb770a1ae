#include "engine/behaviour/Task.hpp"
#include "spots/SmartActionObject.hpp"

/// For the tree of a spot, not of a villager: asks whether anybody has finished there since it was first asked.
class IsSmartObjectActionCompleted final : public ConditionTask<SmartActionObject> {
public:
    DESCRIBED(IsSmartObjectActionCompleted);

protected:
    std::string OnInit() override
    {
        _isComplete = Agent().IsComplete();
        Agent().OnComplete.Add(this, [this] { _isComplete = true; });
        return {};
    }
    bool OnCheck() override { return _isComplete; }

private:
    bool _isComplete = false;
};
DESCRIBE(IsSmartObjectActionCompleted) {}
