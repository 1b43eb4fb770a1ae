#include "spots/SmartActionObjectBehaviour.hpp"

/// Makes the scene's calls when it begins. It never ends by itself.
class SmartObjectCustomEvent final : public SmartActionObjectBehaviour {
public:
    DESCRIBED(SmartObjectCustomEvent);

protected:
    void Enter(SceneObject&, IDiNode&) override { _event(); }
    void Exit(bool) override {}

private:
    SceneEvent<> _event;
};
DESCRIBE(SmartObjectCustomEvent) { FIELDS(_event); }
