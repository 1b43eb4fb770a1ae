#include "crafting/shared/CraftViews.hpp"
#include "engine/canvas/controls/Button.hpp"

/// Lets the button beside it bounce at each click.
class ButtonClickAnimation final : public Component {
public:
    DESCRIBED(ButtonClickAnimation);

    void AddAnimationAction() { CraftViews::Bounce(Owner()); }

protected:
    void OnWake() override { Require<Button>().onClick.Add(this, &ButtonClickAnimation::AddAnimationAction); }
};
DESCRIBE(ButtonClickAnimation) { OPERATIONS(AddAnimationAction); }
