#pragma once
#include <filesystem>

/// The folders in which the game reads and writes. They are set once, before anything is read.
class Folders {
public:
    static const std::filesystem::path& Content();    ///< scenes, models, texts; never written to
    static const std::filesystem::path& Persistent(); ///< what the player must not lose
    static void Set(std::filesystem::path content, std::filesystem::path persistent);

private:
    std::filesystem::path _content = "content", _persistent;
};
