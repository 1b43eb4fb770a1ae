#pragma once
#include "engine/object/Describe.hpp"

/// What "content/game.json" says.
struct GameFile {
    std::string version;             ///< of the game, such as "1.0"; saves note who wrote them
    std::vector<std::string> scenes; ///< by their numbers; the first one opens at the start
    std::vector<std::string> layers; ///< by their numbers, at most 32
    DESCRIBED(GameFile);

    GameFile();
    /// What the file of the running game says.
    static const GameFile& Get();
};
