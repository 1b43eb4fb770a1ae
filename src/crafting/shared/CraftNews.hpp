#pragma once
#include "engine/object/Component.hpp"

/// Hides the small popups about recipes once the player has had time to read them.
class CraftNews {
public:
    static constexpr float usualDelay = 4; ///< seconds

    /// Hides the popup after `delay` seconds. `waitInputToHide`: these seconds begin only at the player's next touch.
    static void HideLater(Component& popup, float delay, bool waitInputToHide, std::function<void()> hide);
};
