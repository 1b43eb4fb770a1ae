#pragma once
#include "spare/ui/tutors/LoopingTutor.hpp"

/// A finger that moves along a path through points in the world.
class FingerPathTutor final : public LoopingTutor {
public:
    DESCRIBED(FingerPathTutor);
    /// Does nothing without positions. `onStepComplete`: called at the end of each round.
    void ShowFingerPath(std::vector<Vector3> worldPositions, std::function<void()> onUpdate = {},
                        std::function<void()> onStepComplete = {});

private:
    Ref<Group> pathCursorCanvas; ///< the group that fades in and out; none = the group of this window
    Ref<Element> pathCursor;     ///< must be anchored at the pivot of its parent
};
