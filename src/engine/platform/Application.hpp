#pragma once
#include "engine/math/Vector2.hpp"
#include <filesystem>
#include <optional>
#include <string>

class Engine;

/// How the program is started.
struct ApplicationOptions {
    std::string title = {};
    bool isHeadless = false; ///< runs without a window and as fast as it can; each frame counts as 1/60 s
    bool showsLog = false;   ///< the terminal gets all that is logged, not only warnings and errors
    /// Ends the game after this number of frames; 0 = the game runs until it is closed.
    int frames = 0;
    bool drawsAsPhone = false;             ///< draws with OpenGL ES, as phones do; only works with `isHeadless`
    std::optional<Vector2> size = {};      ///< pixels; none = the window is as large as in the last run
    std::filesystem::path screenshot = {}; ///< file in which the last frame is saved as a picture; empty = no picture
    std::filesystem::path data = {};       ///< folder for saves and settings; empty = the system's folder for this user
};

/// The folder "content" beside the program or above it.
std::filesystem::path FindContent();

/// To be told before each frame what the computer's clock shows. A computer that sleeps takes the focus from no window,
/// and of its clocks only this one goes on. So a minute without a frame counts as if the player had turned away.
/// Returns whether there was one.
bool NoticeSleep(Engine& engine, double utc);

/// Runs the game until it ends. Throws when it cannot start.
void RunApplication(const ApplicationOptions& options);
