#pragma once
#include "engine/math/Vector2.hpp"

/// One finger on the screen, or the mouse with its button held.
struct Touch {
    enum class Phase { Began, Moved, Stationary, Ended, Canceled };
    /// Arrow keys and WASD act like a finger on the on-screen stick. This is the `index` of their touch.
    static constexpr int keys = 100;

    int index = 0; ///< stays the same while the touch lasts; 0 = the first finger
    Phase phase = Phase::Began;
    Vector2 position; ///< pixels from the lower left corner of the screen
    Vector2 movement; ///< since the last frame
    Vector2 start;    ///< the position at which the touch began

    /// Whether arrow keys or WASD made this touch. Such a touch makes the player walk, but presses no buttons.
    bool IsFromKeys() const { return index == keys; }
};
