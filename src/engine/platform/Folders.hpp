#pragma once
#include <filesystem>

/// The folders in which the game reads and writes. They are set once, before anything is read.
class Folders {
public:
    static const std::filesystem::path& Content();    ///< holds scenes, models and texts; the game never writes there
    static const std::filesystem::path& Persistent(); ///< holds what the player must not lose
    static void Set(std::filesystem::path content, std::filesystem::path persistent);

private:
    std::filesystem::path _content = "content", _persistent;
};
