#include "quests/actions/GameAction.hpp"
#include "shop/missing/GetResourceTransitionButton.hpp"

/// Notes that the player has come as far as the offers of what he lacks.
class EnableGetResource final : public GameAction {
public:
    DESCRIBED(EnableGetResource);

    void FireAction() override { GetResourceTransitionButton::IsActivated() = true; }
};
DESCRIBE(EnableGetResource) {}
