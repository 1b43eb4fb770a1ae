#pragma once
#include "engine/canvas/controls/PushControl.hpp"

class Button final : public PushControl {
public:
    DESCRIBED(Button);
    SceneEvent<> onClick;

    /// Does what a press by the player does, even while the button is hidden or not interactive.
    void Click() { onClick(); }
    bool AnswersToEscape() const { return _answersToEscape; }

protected:
    void Use() override { Click(); }

private:
    bool _answersToEscape = false; ///< Escape presses the topmost button that has this set
};
