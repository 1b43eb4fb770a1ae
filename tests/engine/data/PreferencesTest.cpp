/*
 * Starts several engines one after another on the same folder, so that what one stores in
 * Preferences can only reach the next through the disk. The folder belongs to the test and is
 * removed at its end.
 */
#include "engine/data/Preferences.hpp"
#include "TestContent.hpp"
#include "support/NewFolder.hpp"
#include <gtest/gtest.h>

namespace {

struct PreferencesTest : testing::Test {
    const std::filesystem::path folder = NewFolder();

    ~PreferencesTest() override { std::filesystem::remove_all(folder); }
    // The engine lives just for this call, and its end writes the preferences. The folder is set
    // before `play` first touches them.
    void Run(const std::function<void(Engine&)>& play)
    {
        Engine engine;
        Folders::Set("content", folder);
        play(engine);
    }
};

TEST_F(PreferencesTest, ValuesLiveOnAfterTheGameHasEnded)
{
    Run([](Engine&) {
        Preferences::SetText("AppVersion", "1.2 «é»");
        Preferences::SetInt("SceneID", 7);
        Preferences::SetInt("old", 1);
        Preferences::Remove("old");
    });
    Run([](Engine&) {
        EXPECT_EQ(Preferences::GetText("AppVersion"), "1.2 «é»");
        EXPECT_EQ(Preferences::GetInt("SceneID", 1), 7);
        EXPECT_FALSE(Preferences::Has("old"));
        // A value stored as text is not converted; the given default is returned.
        EXPECT_EQ(Preferences::GetInt("AppVersion", 5), 5) << "of another kind";
        EXPECT_EQ(Preferences::GetText("missing", "none"), "none");
    });
}

TEST_F(PreferencesTest, TheyAreOnTheDiskAsSoonAsTheGamePauses)
{
    Run([this](Engine& engine) {
        Preferences::SetInt("SceneID", 7);
        engine.SetPause(true);
        // This second engine runs while the first still lives, so the 7 must have been written by
        // SetPause and not by the engine's end.
        Run([](Engine&) { EXPECT_EQ(Preferences::GetInt("SceneID"), 7); });
    });
}

TEST_F(PreferencesTest, ABrokenFileIsToldAndReplaced)
{
    // A cut-off object, an empty file and valid JSON that is no object: each counts as having no
    // values, and storing a new one replaces the file.
    for (const char* text : {"{\"a\": ", "", "[1]"}) {
        std::filesystem::create_directories(folder);
        std::ofstream(folder / "preferences.json") << text;
        Run([](Engine&) {
            EXPECT_FALSE(Preferences::Has("a"));
            Preferences::SetInt("a", 1);
        });
        Run([](Engine&) { EXPECT_EQ(Preferences::GetInt("a"), 1); });
    }
}

}
