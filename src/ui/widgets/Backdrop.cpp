#include "engine/canvas/controls/Button.hpp"
#include "engine/canvas/touch/TouchRouter.hpp"
#include "engine/object/SceneObject.hpp"

/// What lies behind a window. A click beside the window presses the button that answers to Escape, once that is there.
class Backdrop final : public Component, public IClickHandler {
public:
    DESCRIBED(Backdrop);

    void OnClick() override
    {
        for (Button* button : Owner().GetParent()->GetComponentsInChildren<Button>(SceneObject::Search::ActiveOnly))
            if (button->AnswersToEscape() && TouchRouter::IsInReach(button->GetElement())) return button->OnClick();
    }
};
DESCRIBE(Backdrop) {}
