#include "engine/object/SceneEvent.hpp"
#include "quests/actions/GameAction.hpp"

/// Makes the calls of `onActionStart` when the step begins, and those of `onActionFire` when it is passed.
class CustomAction final : public GameAction {
public:
    DESCRIBED(CustomAction);

    void OnStartAction(SceneObject&) override { onActionStart(); }
    void FireAction() override { onActionFire(); }

private:
    SceneEvent<> onActionStart, onActionFire;
};
DESCRIBE(CustomAction) { FIELDS(onActionStart, onActionFire); }
