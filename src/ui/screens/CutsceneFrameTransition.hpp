#pragma once
#include "engine/canvas/Canvas.hpp"
#include "engine/time/Tween.hpp"

class Element;
class Group;

/// The black bars above and below the picture in cutscenes. While they are shown, the labels, prices and cards in the
/// world are hidden.
class CutsceneFrameTransition final : public Component {
public:
    DESCRIBED(CutsceneFrameTransition);
    static constexpr int order = -100;
    struct Frame {
        Ref<Element> frame;
        float localPosToAnimate = 0; ///< the bar slides in from this height: the y of its anchored position
        Vector2 startPosition;       ///< where the bar stands while it is shown; noted when the scene starts
        DESCRIBED(Frame);
    };

    bool IsShowed() const { return _isShowed; }
    void ShowFrames(bool enableAnimation = false);
    void HideFrames();

protected:
    void OnWake() override;
    void OnDestroyed() override { Canvas::SetBoardsAlpha(1); }

private:
    void FadeBoards(float alpha, float time);

    Ref<Group> _framesCanvas; ///< holds both bars; switched on while they can be seen
    Frame _upFrame, _downFrame;

    bool _isShowed = false;
    Tween _boards;
};
