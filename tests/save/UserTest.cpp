/*
 * Checks that the player's money and progress outlast a restart, a kill, a lost focus or a broken
 * file. Each test builds a Game of its own and reaches the wallet through User::GetData(). A
 * change of money goes into the preferences and with them into the files on the disk; the checks
 * read the balance after another start, the files themselves or the lines logged. Saves may run
 * asynchronously, so frames have to pass before some results can be read.
 */
#include "save/user/User.hpp"
#include "engine/platform/Files.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/user/UserData.hpp"
#include "save/user/UserSession.hpp"
#include "support/Game.hpp"
#include <gtest/gtest.h>
#include <tuple>

TEST(Wallet, KeepsThePlayersMoneyThroughTheStart)
{
    Game game(R"({ "ExternalSaves": { "saveDatas": { "Coin_value": "120", "Ruby_value": "37" } } })");
    UserData& wallet = User::GetData();
    EXPECT_EQ(wallet.GetMoneys(), 120);

    using Change = std::tuple<int, MoneyType, ChangeType, std::string>;
    std::vector<Change> changes;
    wallet.OnMoneysChanged.Add(&wallet, [&](int amount, MoneyType type, ChangeType change, const std::string& place) {
        changes.emplace_back(amount, type, change, place);
    });
    std::map<std::string, std::string> categories;
    SaveService::OnSaveDataChangedEvent.Add(&wallet, [&](const SaveService::SaveObjectArgs& entry) {
        categories[std::string(entry.key)] = entry.category;
    });
    wallet.AddMoneys(5);
    // 125 less 200 stops at 0 and not at -75, while the listeners are told of the 200 that were
    // asked for.
    wallet.RemoveMoneys(200);
    EXPECT_EQ(changes, (std::vector<Change>{{5, MoneyType::SoftCurrency, ChangeType::add, ""},
                                            {200, MoneyType::SoftCurrency, ChangeType::remove, ""}}));
    EXPECT_EQ(SaveServicePrefs::GetString("Coin_value"), "0");
    EXPECT_EQ(SaveServicePrefs::GetString("Ruby_value"), "37");
    EXPECT_EQ(categories, (std::map<std::string, std::string>{{"Coin_value", "default"}, {"Ruby_value", "iaps"}}));

    wallet.AddMoneys(std::numeric_limits<int>::max());
    // The balance was 0, so it is now the largest int; one more has to leave it there instead of
    // overflowing.
    wallet.AddMoneys(1);
    EXPECT_EQ(wallet.GetMoneys(), std::numeric_limits<int>::max());
    game.Restart();
    EXPECT_EQ(User::GetData().GetMoneys(false, MoneyType::HardCurrency), 37);
}

TEST(Wallet, CountsWhatWasCollectedInThisSessionApart)
{
    Game game;
    UserData& wallet = User::GetData();
    wallet.AddMoneys(7, MoneyType::SoftCurrency, true);
    EXPECT_EQ(wallet.GetMoneys(), 0);
    EXPECT_EQ(wallet.GetMoneys(true), 7);
    // Each acceptance adds the 7 of the session once more, 0 + 7 + 7 = 14, so a caller who means
    // to pay them out once must accept once.
    wallet.AcceptSessionMoneys();
    wallet.AcceptSessionMoneys();
    EXPECT_EQ(wallet.GetMoneys(), 14) << "accepting does not empty it";
}

/// The player waits; only the clock counts.
static void Wait(Game& game, int seconds)
{
    while (seconds--) game.RunFrame(1);
}

TEST(AutoSave, SavesEvery100SecondsWhileTheSessionRuns)
{
    Game game;
    UserSession& session = User::GetSession();
    EXPECT_EQ(session.sessionState, SessionStates::running);
    session.ReturnToLobby();
    Wait(game, 300);
    EXPECT_EQ(game.CountLogged("Data save start async"), 0);

    session.RunGame();
    Wait(game, 1);
    EXPECT_EQ(game.CountLogged("Data save start async"), 1) << "in the first frame that finds it running";
    // 98 seconds after the save in that first frame nothing is due yet; 3 more make 101, just past
    // the interval.
    Wait(game, 98);
    EXPECT_EQ(game.CountLogged("Data save start async"), 1);
    Wait(game, 3);
    EXPECT_EQ(game.CountLogged("Data save start async"), 2);
    EXPECT_GE(game.CountLogged("Auto save complete"), 1);
}

TEST(AutoSave, TakesThePreferencesAlongButWaitsForTheDiskOnlyWhenTheyHaveChanged)
{
    Game game;
    const std::filesystem::path preferences = game.data / "preferences.json";
    User::GetData().SaveDataAsync();
    game.Run(0.2);
    EXPECT_NE(Files::Read(preferences).find("AppVersion"), std::string::npos);
    // The file is taken away so that a needless write betrays itself: with nothing changed since
    // the first save, neither of the next two may bring it back.
    std::filesystem::remove(preferences);
    User::GetData().SaveDataAsync();
    User::GetData().SaveData();
    game.Run(0.2);
    EXPECT_FALSE(std::filesystem::exists(preferences));
}

TEST(AutoSave, WhoTurnsAwayAndNeverComesBackLosesNothing)
{
    Game game;
    const auto loseFocus = [&] { game.engine->SetFocus(false); };
    const auto pause = [&] { game.engine->SetPause(true); };
    // Losing the focus and being paused can come alone or together, in either order. The second of
    // a pair finds nothing new and must not save again.
    const std::vector<std::function<void()>> ways[] = {{loseFocus}, {pause}, {loseFocus, pause}, {pause, loseFocus}};
    for (int coins = 0; const auto& way : ways) {
        game.Run(1); // until then there is nothing new to lose
        User::GetData().AddMoneys(1);
        const int saves = game.CountLogged("Data saved");
        for (const auto& step : way) step();
        EXPECT_EQ(game.CountLogged("Data saved"), saves + 1) << "the game would stand still twice";
        game.KillAndRestart();
        EXPECT_EQ(User::GetData().GetMoneys(), ++coins);
    }
}

TEST(AutoSave, WhoClosesTheGameBeforeAllIsReadKeepsTheLastBackup)
{
    Game game;
    const std::string backup = game.saveFile.string() + ".backup", kept = game.saveFile.string() + ".kept-1";
    for (const bool isStillLoading : {false, true}) {
        game.engine.reset();
        // Left over from the round before, this copy would let the second round pass without the
        // game having kept anything.
        std::filesystem::remove(kept);
        Files::Write(backup, "sound");
        isStillLoading ? game.Launch() : game.Start();
        game.RunUntil([] { return SaveService::IsSavesInited(); });
        SaveServicePrefs::Increment("starts");
        game.engine.reset();
        EXPECT_EQ(Files::Read(kept), "sound");
    }
}

TEST(Wallet, GoesOnFromTheLastSaveEvenIfThatBroke)
{
    for (const char* broken : {"", "{\"Scenes"}) {
        Game game;
        User::GetData().AddMoneys(3);
        User::GetData().SaveData();
        User::GetData().AddMoneys(4);
        User::GetData().SaveData();
        game.KillAndRestart();
        EXPECT_EQ(User::GetData().GetMoneys(), 7);
        User::GetData().SaveData(); // the good one is the backup now

        // The game has to be closed before its file is spoilt, or the save made on closing could
        // put a whole one in its place.
        game.engine.reset();
        Files::Write(game.saveFile, broken);
        game.Start();
        EXPECT_EQ(User::GetData().GetMoneys(), 7);
        EXPECT_EQ(Scenes::GetActive(), "World_2");
    }
}

TEST(Wallet, IsEmptyWhenTheGameBeginsAnew)
{
    Game game;
    User::GetData().AddMoneys(5);
    User::GetData().SaveData();
    SaveService::ClearAllSavesRuntime();
    game.Run(3);
    EXPECT_EQ(Scenes::GetActive(), "World_2");
    EXPECT_EQ(User::GetData().GetMoneys(), 0);
    game.Restart();
    EXPECT_EQ(User::GetData().GetMoneys(), 0);
}

TEST(AutoSave, AListenerThatFailsStopsNoSave)
{
    Game game;
    UserData& data = User::GetData();
    // One listener fails on a save and one before the save at quitting. The test itself asks for
    // no save, so the 3 has to get through the one that closing makes.
    data.onDataSaved.Add(&data, [] { throw std::runtime_error("a broken feature"); });
    data.onApplicationQuitBeforeSave.Add(&data, [] { throw std::runtime_error("another one"); });
    data.AddMoneys(3);
    game.Restart();
    EXPECT_EQ(User::GetData().GetMoneys(), 3);
}
