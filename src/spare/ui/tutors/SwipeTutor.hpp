#pragma once
#include "spare/ui/tutors/LoopingTutor.hpp"

class Image;
class Text;

/// A hand that swipes.
class SwipeTutor final : public LoopingTutor {
public:
    DESCRIBED(SwipeTutor);
    /// Swipes to and fro. `transparent`: swipes from the middle to each side in turn, and is invisible on the way back.
    void SwipeAnimation(bool transparent);
    /// Swipes with a trail. With an empty text, the last text stays.
    void SwipeOneDirection(bool right, const std::string& text);

private:
    void FadeIn();
    /// Shows the hand at a moment of its stroke: it leans, straightens up and fades.
    void PoseStroke(float time, float from, float to);

    Ref<Image> cursorSwipe; ///< the hand; its parent needs a `Group`
    Ref<Text> tutorTextSwipe;
    Ref<Image> swipeLine; ///< the trail; its pivot must be at its left end

    std::optional<float> _restX; ///< the hand's x before it first moves
};
