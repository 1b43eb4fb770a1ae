#pragma once
#include "engine/canvas/Canvas.hpp"
#include "engine/time/Tween.hpp"

class Element;
class Group;

/// The black bars above and below the picture in cutscenes. Between them the world has no labels, prices or cards.
class CutsceneFrameTransition final : public Component {
public:
    DESCRIBED(CutsceneFrameTransition);
    static constexpr int order = -100;
    struct Frame {
        Ref<Element> frame;
        float localPosToAnimate = 0; ///< anchored height from which it slides in
        Vector2 startPosition;       ///< where it is authored: its place when shown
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

    Ref<Group> _framesCanvas; ///< holds both; on while they can be seen
    Frame _upFrame, _downFrame;

    bool _isShowed = false;
    Tween _boards;
};
