/*
 * Starts the game under bad conditions and separates what must end it with a clear reason from
 * what it must get over. TryToStart is the common path: it goes from a small Preload scene towards
 * the world and returns the text of the failure, or nothing. The tests spoil content, the save,
 * the folder or the settings before they call it.
 */
#include "engine/data/Preferences.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/platform/Files.hpp"
#include "engine/platform/FolderLock.hpp"
#include "engine/platform/StartFailure.hpp"
#include "save/SavedGame.hpp"
#include "sdk/MoravixSdk.hpp"

namespace {

struct BadStart : SavedGame {
    BadStart()
    {
        WriteContent("scenes/Preload.json", R"({ "objects": [ { "id": "it", "components": [
            { "Element": {} }, { "Slider": {} }, { "Loading": { "loadingSlider": "@it:Slider" } } ] } ] })");
    }
    /// Why the game has ended; empty when it has come into the world.
    std::string TryToStart()
    try {
        // Start may throw by itself, while a failure raised during the frames comes out through
        // ThrowIfRaised. Both end in the same catch.
        Start("Preload");
        for (int frame = 0; frame < 500 && !engine->IsQuitting() && Scenes::GetActive() != "World"; ++frame) Run(1);
        StartFailure::ThrowIfRaised();
        EXPECT_EQ(Scenes::GetActive(), "World");
        return "";
    } catch (const std::exception& failure) {
        return failure.what();
    }
};

TEST_F(BadStart, BrokenContentEndsItWithFileAndPlace)
{
    // A whole start comes first, so that the later failures can be laid to the files spoilt below.
    ASSERT_EQ(TryToStart(), "");
    const auto withComponent = [](const std::string& text) { return R"({ "components": [ )" + text + " ] }"; };
    const std::pair<std::string, std::string> cases[] = {
        {"templates/Thing.json", "{ broken"},
        {"templates/Thing.json", withComponent(R"({ "RemoteConfigs": { "_configs": [null] } })")},
        {"templates/Thing.json", withComponent(R"({ "DropFromConfig": {} })")},
        {"scenes/World.json", "[ 1,"},
        {"texts/English/all.json", "{ broken"}};
    FillWorld(R"({ "template": "Thing" })", "");
    // Files spoilt by earlier cases stay so. The order therefore matters: a newly broken file has
    // to be read before those broken earlier, or the reason would name the wrong one.
    for (const auto& [path, text] : cases) {
        WriteContent(path, text);
        const std::string reason = TryToStart();
        EXPECT_NE(reason.find(path + ", line 1"), std::string::npos) << reason;
        EXPECT_EQ(CountLogged(error, ""), 0) << "one line is enough";
    }
}

TEST_F(BadStart, ASaveThatCannotBeReadStaysAsItIs)
{
    Files::Write(file, "");
    // Makes the file 64 GiB long without writing its content; where the file system allows holes,
    // it takes hardly any room.
    std::filesystem::resize_file(file, std::uintmax_t(64) << 30);
    EXPECT_NE(TryToStart().find(file), std::string::npos);
    engine.reset();
    // One entry means that no copy or temporary file was left beside the save.
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(file.parent_path()), {}), 1);
    EXPECT_EQ(std::filesystem::file_size(file), std::uintmax_t(64) << 30);
}

TEST_F(BadStart, NobodyPlaysWhereNothingCanBeSaved)
{
    std::filesystem::create_directories(folder / "data");
    // No file can be created in /proc, not even by root, so this holds whoever runs the test.
    std::filesystem::create_directory_symlink("/proc", file.parent_path());
    EXPECT_NE(TryToStart().find("Cannot write"), std::string::npos);

    // Held in an optional so that the lock can be released in the middle of the test.
    std::optional<FolderLock> first(folder / "data");
    EXPECT_THROW(FolderLock(folder / "data"), std::runtime_error);
    first.reset();
    EXPECT_NO_THROW(FolderLock(folder / "data"));
}

TEST_F(BadStart, WrongSettingsDoNotStopIt)
{
    for (const char* remote : {R"({ "delay": 0.5 })", "[]", "{ broken"}) {
        engine.reset();
        WriteContent("remote.json", remote);
        std::filesystem::create_directories(folder / "data");
        std::filesystem::remove(folder / "data/preferences.json");
        // A link that points to itself cannot be opened by anyone. Any older file is removed
        // first, since creating a link over it would fail.
        std::filesystem::create_symlink("preferences.json", folder / "data/preferences.json");
        ASSERT_EQ(TryToStart(), "");
        // Asked twice, because the wrong value may be reported once but not at each reading.
        for (int twice = 0; twice < 2; ++twice) EXPECT_EQ(MoravixSdk::Get().GetConfigInt("delay", 7), 7);
        EXPECT_EQ(CountLogged(warning, "left out"), 1) << remote;
        EXPECT_FALSE(Preferences::Has("anything"));
    }
}

}
