#pragma once
#include "engine/time/Sequence.hpp"
#include <optional>

class Visual;

/// Draws the player's eye to a thing by changing its colours for a moment.
class TweenUtilities {
public:
    static constexpr const char* highlight = "_Lerp";

    /// A short flash when something is hit or has changed. `value`: how far the colours change, 0 to 1.
    static void FlashMaterial(Visual& mesh, float value = 0.5f, float time = 0.07f, int loops = 1,
                              std::optional<Color> flashColor = {}, const std::string& parameterKey = highlight);
    /// `blinksCount`: -1 = until the sequence is killed.
    static Sequence BlinkMaterials(Visual& mesh, float value = 0.5f, float time = 0.07f, int blinksCount = 3,
                                   std::optional<Color> flashColor = {}, const std::string& parameterKey = highlight);

private:
    static Tween Change(Visual& mesh, float from, float to, float time, const std::string& parameterKey);
};
