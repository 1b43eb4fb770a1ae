#include "engine/object/SceneEvent.hpp"
#include "engine/time/Tween.hpp"
#include "quests/actions/GameAction.hpp"

/// Makes the calls of `onActionStart` when the step is passed, and those of `onActionEnded` a while later.
class DelayedAction final : public GameAction {
public:
    DESCRIBED(DelayedAction);

    void FireAction() override
    {
        onActionStart();
        Tween::Call(*this, _delay, [this] { onActionEnded(); }).Unscaled();
    }

private:
    float _delay = 0; ///< unscaled seconds between the two
    SceneEvent<> onActionStart, onActionEnded;
};
DESCRIBE(DelayedAction) { FIELDS(_delay, onActionStart, onActionEnded); }
