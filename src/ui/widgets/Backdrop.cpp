#include "engine/canvas/touch/TouchHandlers.hpp"
#include "engine/canvas/touch/TouchRouter.hpp"
#include "engine/object/Component.hpp"

/// What lies behind a window. A click beside the window does what Escape does.
class Backdrop final : public Component, public IClickHandler {
public:
    DESCRIBED(Backdrop);

    void OnClick() override { TouchRouter::PressWayOut(); }
};
DESCRIBE(Backdrop) {}
