/*
 * Checks what happens when a game opens a save written by a higher version of itself. The fixture
 * plays once to get a real save, then changes its version and contents as a newer game might have.
 * The tests start the game on such a text, kill or restart it, and look at the numbered copies
 * beside the save and at the message for the player.
 */
#include "engine/data/GameFile.hpp"
#include "engine/platform/Files.hpp"
#include "kernel/utilities/StringUtilities.hpp"
#include "save/document/GlobalSave.hpp"
#include "support/Game.hpp"
#include <gtest/gtest.h>

namespace {

/// The player has gone back to version 0.9.
struct NewerSave : testing::Test {
    // The order of these members matters, as each needs the ones before it. The callback reads
    // version when it is called, so a test can change it before a restart.
    std::string version = "0.9";
    Game game{{}, [this](Engine& engine) { engine.Shared<GameFile>().version = version; }};
    const std::string file = game.saveFile.string();
    const std::string played = ReadAndClose();

    std::string ReadAndClose()
    {
        game.engine.reset();
        return Files::Read(file);
    }
    /// His save, as if this version had written it. It holds a tool and a part that this game does not know.
    std::string WrittenBy(const std::optional<std::string>& version) const
    {
        GlobalSave save = GlobalSave::Read(played);
        auto& entries = save.ExternalSaves().saveDatas;
        entries["player-inventory"] = StringUtilities::Replace(*entries["player-inventory"], "Pickaxe", "Kite");
        // The entry goes first, so that the case without a version has no entry at all.
        entries.Remove("save_game_version");
        if (version) entries["save_game_version"] = version;
        // substr(1) drops the opening brace, which the text in front has already brought.
        return R"({"Weather":"rain",)" + save.Write().substr(1);
    }
    std::string Kept(int number) const
    {
        const std::string kept = file + ".newer-" + std::to_string(number);
        return std::filesystem::exists(kept) ? Files::Read(kept) : "none";
    }
    bool IsTold()
    {
        if (!game.RunUntil([] { return Shown<Text>("Your save is from a newer version"); }, 4)) return false;
        game.Run(1);
        Tap("OK");
        game.Run(1);
        return true;
    }
};

TEST_F(NewerSave, IsPutAsideOnlyIfItsVersionIsHigher)
{
    const std::pair<std::optional<std::string>, bool> cases[] = {
        {{}, false}, {"", false}, {"0.8.7", false}, {"0.9", false}, {"0.9.1", true}, {"0.10", true}, {"1", true}};
    // Versions compare by their numbers, not as text: 0.10 is above 0.9, and so is 0.9.1.
    for (const auto& [version, isNewer] : cases) {
        const std::string save = WrittenBy(version);
        std::filesystem::remove(file + ".newer-1");
        game.Start(save);
        EXPECT_EQ(Kept(1), isNewer ? save : "none") << version.value_or("no version");
        EXPECT_EQ(IsTold(), isNewer) << version.value_or("no version");
    }
}

TEST_F(NewerSave, IsNoNewsInAGameThatIsNotOlder)
{
    const std::string save = WrittenBy("0.11");
    for (const auto& [next, isOlder] : {std::pair{"0.10", true}, {"0.11", false}, {"0.12", false}}) {
        version = "0.9";
        game.Start(save);
        version = next;
        game.Restart(); // he has closed the other one before it could tell him
        EXPECT_EQ(IsTold(), isOlder) << next;
    }
}

TEST_F(NewerSave, IsKeptWholeAndHeIsToldOnceHoweverOftenTheGameIsKilled)
{
    const std::string first = WrittenBy("0.10"), second = WrittenBy("0.11");
    EXPECT_NE(first.find("Kite"), std::string::npos);
    // A directory that is not empty stands where the copy is first written, so the copy fails and
    // the start must stop before it touches the save.
    std::filesystem::create_directories(file + ".newer-1.tmp/in the way");
    EXPECT_THROW(game.Start(first), std::exception) << "it must not be written over";
    game.engine.reset();
    EXPECT_EQ(Files::Read(file), first);
    std::filesystem::remove_all(file + ".newer-1.tmp");

    game.Start(first);
    for (const double secondsPlayed : {0.0, 0.5}) {
        game.Run(secondsPlayed);
        game.KillAndRestart();
    }
    game.Restart(); // it saves before he has been told
    EXPECT_TRUE(IsTold());
    game.KillAndRestart();
    EXPECT_FALSE(IsTold());
    EXPECT_EQ(Kept(1), first);
    EXPECT_EQ(Kept(2), "none");

    game.engine.reset();
    // The save itself is unreadable now, so the newer one comes from the backup and takes the next
    // free number.
    Files::Write(file, "{");
    Files::Write(file + ".backup", second);
    game.Start();
    EXPECT_TRUE(IsTold());
    EXPECT_EQ(Kept(1), first);
    EXPECT_EQ(Kept(2), second);
}

}
