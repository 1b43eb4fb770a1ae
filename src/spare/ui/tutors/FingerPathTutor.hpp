#pragma once
#include "spare/ui/tutors/LoopingTutor.hpp"

/// A finger that follows a way through places of the world.
class FingerPathTutor final : public LoopingTutor {
public:
    DESCRIBED(FingerPathTutor);
    /// Nothing happens without places. `onStepComplete`: at the end of each round.
    void ShowFingerPath(std::vector<Vector3> worldPositions, std::function<void()> onUpdate = {},
                        std::function<void()> onStepComplete = {});

private:
    Ref<Group> pathCursorCanvas; ///< none = its own
    Ref<Element> pathCursor;     ///< anchored at the pivot of the element around it
};
