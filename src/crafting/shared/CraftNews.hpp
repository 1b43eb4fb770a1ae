#pragma once
#include "engine/object/Component.hpp"

/// How long a small popup about a recipe stays.
class CraftNews {
public:
    static constexpr float usualDelay = 4; ///< seconds

    /// `delay`: seconds for which he can read it, from now or, with `waitInputToHide`, from his next touch.
    static void HideLater(Component& popup, float delay, bool waitInputToHide, std::function<void()> hide);
};
