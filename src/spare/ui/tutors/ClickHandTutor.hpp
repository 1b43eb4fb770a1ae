#pragma once
#include "spare/ui/tutors/LoopingTutor.hpp"

/// A hand that taps, also while the game is paused.
class ClickHandTutor final : public LoopingTutor {
public:
    DESCRIBED(ClickHandTutor);
    /// Taps at this anchored position.
    void ClickAnimatation(Vector2 targetPos);

private:
    Ref<Element> groupRect;
    Ref<SceneObject> cursorClick;
    Ref<Group> clickWaves;
};
