#pragma once
#include "engine/Engine.hpp"
#include "engine/platform/Folders.hpp"
#include "support/NewFolder.hpp"
#include <fstream>

/// A running game on a content folder of the test's own.
class TestContent {
    struct Folder {
        const std::filesystem::path path = NewFolder();
        ~Folder() { std::filesystem::remove_all(path); }
    };
    const Folder _folder; ///< ends after the engine, whose end writes the preferences

public:
    Engine engine;

    TestContent()
    {
        Folders::Set(_folder.path / "content", _folder.path / "data");
        Write("game.json", R"({ "layers": ["Default", "Ground", "Player"] })");
    }
    void Write(const std::string& path, std::string_view text)
    {
        const std::filesystem::path file = Folders::Content() / path;
        std::filesystem::create_directories(file.parent_path());
        std::ofstream(file, std::ios::binary) << text;
    }
};
