#include "quests/actions/GameAction.hpp"
#include "shop/missing/GetResourceTransitionButton.hpp"

/// Has no effect: each recipe decides by itself whether what the player lacks is offered to him.
class EnableGetResource final : public GameAction {
public:
    DESCRIBED(EnableGetResource);

    void FireAction() override { GetResourceTransitionButton::IsActivated() = true; }
};
DESCRIBE(EnableGetResource) {}
