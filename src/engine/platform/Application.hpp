#pragma once
#include "engine/math/Vector2.hpp"
#include <filesystem>
#include <optional>
#include <string>

/// How the program is started.
struct ApplicationOptions {
    std::string title;
    bool isHeadless = false; ///< no window; frames follow each other without waiting, each 1/60 s long
    bool showsLog = false;   ///< the terminal gets all that is logged, not only warnings and errors
    /// Ends the game after this number of frames; 0 = the game runs until it is closed.
    int frames = 0;
    bool drawsAsPhone = false;        ///< with OpenGL ES; only without a window
    std::optional<Vector2> size;      ///< pixels; none = the window's size from the last time
    std::filesystem::path screenshot; ///< file for a picture of the last frame; empty = no picture
    std::filesystem::path data;       ///< folder for saves and settings; empty = this user's usual one
};

/// The folder "content" beside the program or above it.
std::filesystem::path FindContent();

/// Runs the game until it ends. Throws when it cannot start.
void RunApplication(const ApplicationOptions& options);
