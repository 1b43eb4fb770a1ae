#include "engine/behaviour/Task.hpp"
#include "spots/SmartActionObject.hpp"

/// Asks whether anybody has finished at the spot since the tree began.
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
