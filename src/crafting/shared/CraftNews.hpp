#pragma once
#include "engine/object/Component.hpp"

/// How long a small popup about a recipe stays.
class CraftNews {
public:
    static constexpr float usualDelay = 4; ///< seconds

    /// `delay`: seconds for which the player can read it. The time starts now or, with `waitInputToHide`, at his next
    /// touch.
    static void HideLater(Component& popup, float delay, bool waitInputToHide, std::function<void()> hide);
};
