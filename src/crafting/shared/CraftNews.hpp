#pragma once
#include "engine/object/Component.hpp"

/// How long a small popup about a recipe stays.
class CraftNews {
public:
    static constexpr float usualDelay = 4; ///< seconds

    /// Hides the popup after `delay` seconds, from now on or, with `waitInputToHide`, from the player's next touch on.
    static void HideLater(Component& popup, float delay, bool waitInputToHide, std::function<void()> hide);
};
