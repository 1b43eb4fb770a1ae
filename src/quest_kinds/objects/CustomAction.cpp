#include "engine/object/SceneEvent.hpp"
#include "quests/actions/GameAction.hpp"

/// Makes the scene's calls when the step begins, and when it is passed.
class CustomAction final : public GameAction {
public:
    DESCRIBED(CustomAction);

    void OnStartAction(SceneObject&) override { onActionStart(); }
    void FireAction() override { onActionFire(); }

private:
    SceneEvent<> onActionStart, onActionFire;
};
DESCRIBE(CustomAction) { FIELDS(onActionStart, onActionFire); }
