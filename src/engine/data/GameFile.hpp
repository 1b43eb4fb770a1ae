#pragma once
#include "engine/object/Describe.hpp"

/// What "content/game.json" says.
struct GameFile {
    std::string version; ///< of the game, such as "1.0"; each save notes the version that wrote it
    /// Names. A scene's number is its place in this list; scene 0 opens at the start.
    std::vector<std::string> scenes;
    /// Names, at most 32. A layer's number is its place in this list.
    std::vector<std::string> layers;
    DESCRIBED(GameFile);

    GameFile();
    static const GameFile& Get();
};
