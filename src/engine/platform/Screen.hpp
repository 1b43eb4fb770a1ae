#pragma once
#include "engine/math/Rect.hpp"
#include "engine/object/Event.hpp"

/// The area that the game's picture fills. Without a window, it has the size that a test sets.
class Screen {
public:
    static Vector2 Size(); ///< pixels
    /// The part that no notch or rounded corner covers, in pixels from the lower left corner.
    static Rect SafeArea();
    static void Set(Vector2 size, Rect safeArea);
    static void Set(Vector2 size) { Set(size, {{}, size}); }
    static Event<>& OnChanged();

private:
    Vector2 _size{1280, 720};
    Rect _safeArea{{}, {1280, 720}};
    Event<> _onChanged;
};
