/*
 * Blocks a path beside the save file and checks that a popup tells the player once per run of
 * failures, and that a working save arms it again.
 */
#include "engine/data/Assets.hpp"
#include "kernel/services/PopupQueueElement.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "shop/packs/craft/CraftPackConfig.hpp"
#include "support/Game.hpp"
#include <gtest/gtest.h>

TEST(SaveFailure, ThePlayerHearsOfItOnceAndAgainOnlyAfterASaveHasWorked)
{
    Game game;
    SaveServicePrefs::SetInt("starter_pack_popup_enabled", 1);
    game.Restart();
    Assets::Require<CraftPackSequenceConfig>("Craft Sequence").EnableFirstTimer = true;
    game.Run(1);
    EXPECT_FALSE(PopupQueueElement::IsScreenUnclaimed()) << "the builder pack keeps its place for ten minutes";
    const std::filesystem::path beside = game.saveFile.string() + ".tmp";
    const auto isTold = [&] {
        User::GetData().SaveData();
        if (!game.RunUntil([] { return Shown<Text>("The game was not saved"); }, 3)) return false;
        game.Run(1);
        Tap("OK");
        game.Run(1);
        return true;
    };
    for (int time = 0; time < 2; ++time) {
        EXPECT_FALSE(isTold());
        // A directory with something in it can neither be written as a file nor go with a plain
        // delete, so saving fails until remove_all.
        std::filesystem::create_directories(beside / "in the way");
        EXPECT_TRUE(isTold());
        // Saving still fails here, but he knows already.
        EXPECT_FALSE(isTold());
        std::filesystem::remove_all(beside);
    }
}
