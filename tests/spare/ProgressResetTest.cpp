/*
 * Loads one world under three pairs of stored version and exception list, and checks which saved
 * values survive. Each pass saves a scene value and a preference in an empty world, then fills the
 * world again with the resetter and loads it.
 */
#include "engine/data/Preferences.hpp"
#include "engine/data/Scenes.hpp"
#include "save/SaveService.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/SavedGame.hpp"
#include "save/document/GlobalSaveConfig.hpp"
#include <gtest/gtest.h>

using ProgressReset = SavedGame;

TEST_F(ProgressReset, AnUpdateEmptiesOnlyThePartOfItsScene)
{
    const struct {
        std::string storedVersion, exceptions;
        bool isReset;
    } cases[] = {{"0.0", "[]", true}, {"0.0", R"(["0.0"])", false}, {"1.0", "[]", false}};
    for (const auto& [storedVersion, exceptions, isReset] : cases) {
        SCOPED_TRACE(storedVersion + exceptions);
        FillWorld("", "");
        Start();
        SaveService::GetInstance()->SetSaveData("tree", std::string("felled"));
        SaveServicePrefs::SetInt("bag", 5);
        Preferences::SetText("AppVersion", storedVersion);

        // The resetter is in the world only from this second filling on, so the values above are
        // saved before it can act.
        FillWorld(R"({ "components": [ { "ProgressResetter": { "resetCurrentWorldProgress": true, "ExceptVersions": )" +
                      exceptions + " } } ] }",
                  "");
        std::string reported;
        // Stays uncalled when nothing is removed, so reported is then still empty.
        SaveService::OnRemoveSceneEvent.Add(SaveService::GlobalSave(), [&](std::string_view key) { reported = key; });
        Scenes::Load("World");
        Run(2);
        EXPECT_EQ(SaveService::GetInstance()->HasSceneKey("tree"), !isReset);
        EXPECT_EQ(reported, isReset ? "World" : "");
        EXPECT_EQ(SaveServicePrefs::GetInt("bag"), 5);
    }
}
