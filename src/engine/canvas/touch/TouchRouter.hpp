#pragma once
#include "engine/input/Touch.hpp"
#include "engine/object/Event.hpp"

class Element;
class SceneObject;

/// Brings the touches of each frame to the elements under them; see `TouchHandlers.hpp`.
class TouchRouter final : public Object {
public:
    TouchRouter();

    /// Any finger came down, on this element or on none.
    Event<Element*> onTouch;

    /// The element that a finger at this pixel means: small controls are also met just beside them.
    static Element* FindTarget(Vector2 pixel);
    /// Whether one element, such as the backdrop of a window, keeps all touches from the world.
    static bool IsWorldCovered();
    /// No touch finds an element as long as this object lives.
    static void BeDeafWhile(const Object& cause);

private:
    struct Held {
        int index;
        Ref<SceneObject> pressed, clicked, dragged; ///< those that get the events
        bool isDragging;
    };

    void Route();
    void Begin(const Touch& touch);
    void Continue(Held& held, const Touch& touch);
    void End(const Held& held, const Touch& touch);
    void Wheel(Vector2 pixel, float steps);
    void Point(Vector2 pixel);
    static void Escape();

    std::vector<Held> _held;
    Ref<SceneObject> _pointedAt;
    Ref<const Object> _deafWhile;
};
