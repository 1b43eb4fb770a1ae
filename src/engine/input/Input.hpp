#pragma once
#include "engine/input/Touch.hpp"
#include "engine/object/Event.hpp"

/// The touches of this frame. The window and tests report them; the game reads them.
/// A touch that began and ended between two frames is seen to begin in one frame and to end in the next.
class Input final : public Object {
public:
    Input();
    static const std::vector<Touch>& Touches();

    void Press(int index, Vector2 position);
    void Move(int index, Vector2 position);
    void Release(int index, Vector2 position);
    void CancelFingers(); ///< when the game loses the focus, or the screen changes its size
    void Wheel(Vector2 position, float steps) { onWheel.RaiseGuarded(position, steps); }
    void Point(Vector2 position) { onPoint.RaiseGuarded(position); }

    Event<Vector2> onPoint;        ///< tells where the mouse has moved, with or without its button down
    Event<Vector2, float> onWheel; ///< tells the mouse's place and the wheel's steps: above 0 = away from the user

private:
    struct Report {
        int index;
        Touch::Phase phase;
        Vector2 position;
    };
    void BeginFrame();

    std::vector<Report> _reports;
    std::vector<Touch> _touches;
};
