#pragma once
#include "engine/Engine.hpp"
#include "engine/platform/Folders.hpp"
#include <fstream>
#include <unistd.h>

/// A running game on a content folder of the test's own.
class TestContent {
public:
    Engine engine;

    TestContent()
    {
        Folders::Set(_folder / "content", _folder / "data");
        Write("game.json", R"({ "layers": ["Default", "Ground", "Player"] })");
    }
    ~TestContent() { std::filesystem::remove_all(_folder); }
    void Write(const std::string& path, std::string_view text)
    {
        const std::filesystem::path file = Folders::Content() / path;
        std::filesystem::create_directories(file.parent_path());
        std::ofstream(file, std::ios::binary) << text;
    }

private:
    const std::filesystem::path _folder =
        std::filesystem::temp_directory_path() / ("settlement-" + std::to_string(getpid()));
};
