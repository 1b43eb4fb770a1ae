#include "engine/behaviour/Task.hpp"
#include "spots/SmartActionObject.hpp"

/// Once true, it stays so.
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
