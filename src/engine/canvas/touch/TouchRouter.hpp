#pragma once
#include "engine/input/Touch.hpp"
#include "engine/object/Event.hpp"

class Element;
class SceneObject;

/// Brings the touches of each frame to the elements under them; see `TouchHandlers.hpp`.
class TouchRouter final : public Object {
public:
    TouchRouter();

    /// Raised when a finger is put down, with the element under the finger or none.
    Event<Element*> onTouch;

    /// The element that gets a touch at this pixel. Small controls also get touches just beside them.
    static Element* FindTarget(Vector2 pixel);
    /// Presses the topmost of the buttons that answer to Escape and that a finger could reach.
    static void PressWayOut();
    /// Whether an element that covers the whole screen, such as the backdrop of a window, keeps all touches from the
    /// world.
    static bool IsWorldCovered();
    // He may tap twice by mistake, so a tap right after a click counts only if it meets the same object. The handler of
    // that click may say otherwise:
    /// Not even then, as it would switch back or buy once more.
    static void IgnoreSecondTap();
    /// Whatever it meets, as he takes one thing after the other, and the next has moved up.
    static void CountSecondTap();
    /// For a tap here that no element has taken, but that has changed what lies under the finger: it counts as a click.
    static void NoteClick(Vector2 pixel);
    /// Until `cause` has ended, no element gets any touches.
    static void BeDeafWhile(const Object& cause);

private:
    struct Held {
        int index;
        bool wasWorldCovered;                             ///< when the finger was put down
        Ref<SceneObject> pressed{}, clicked{}, dragged{}; ///< the objects that get the touch's events
        bool isDragging = false;
    };

    struct Click {
        Ref<SceneObject> object = {}; ///< none = the world
        Vector2 place;                ///< pixels
        double time = -INFINITY;      ///< unscaled: in a picture that takes long, he saw the one before
        bool countsOnce = false;
    };

    void Route();
    bool HasJustChangedAt(Vector2 pixel) const;
    void Begin(const Touch& touch);
    void Continue(Held& held, const Touch& touch);
    void End(const Held& held, const Touch& touch);
    void Wheel(Vector2 pixel, float steps);
    void Point(Vector2 pixel);
    void Escape();

    std::vector<Held> _held;
    Click _lastClick;
    double _lastEscape = -INFINITY; ///< unscaled
    Ref<SceneObject> _pointedAt;
    Ref<const Object> _deafWhile;
};
