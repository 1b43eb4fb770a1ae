#pragma once
#include "engine/math/Vector2.hpp"
#include <filesystem>
#include <optional>
#include <string>

/// How the program is started.
struct ApplicationOptions {
    std::string title;
    bool isHeadless = false; ///< no window; each frame counts as 1/60 s, and the next one follows at once
    bool showsLog = false;   ///< the terminal gets all that is logged, not only warnings and errors
    /// Ends the game after this number of frames; 0 = the game runs until it is closed.
    int frames = 0;
    bool drawsAsPhone = false;        ///< draws with OpenGL ES; only if `isHeadless`
    std::optional<Vector2> size;      ///< pixels; none = as large as the window was the last time
    std::filesystem::path screenshot; ///< file for a picture of the last frame; empty = no picture
    std::filesystem::path data;       ///< folder for saves and settings; empty = the system's folder for this user
};

/// The folder "content" beside the program or above it.
std::filesystem::path FindContent();

/// Runs the game until it ends. Throws when it cannot start.
void RunApplication(const ApplicationOptions& options);
