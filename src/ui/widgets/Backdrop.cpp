#include "engine/canvas/controls/Button.hpp"
#include "engine/object/SceneObject.hpp"

/// What lies behind a window. A click beside the window presses its close button, if it has one.
class Backdrop final : public Component, public IClickHandler {
public:
    DESCRIBED(Backdrop);

    void OnClick() override
    {
        for (Button* button : Owner().GetParent()->GetComponentsInChildren<Button>(SceneObject::Search::ActiveOnly))
            if (button->AnswersToEscape()) return button->OnClick();
    }
};
DESCRIBE(Backdrop) {}
