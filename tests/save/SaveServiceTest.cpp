/*
 * Plays a small game through saving, restarting, clearing and damage, and compares the save file,
 * the live values and the log with what is expected. Values go in through the SaveService of the
 * loaded world or through SaveServicePrefs. Save(false) has them in the file when it returns,
 * while Save(true) needs frames from Run to get there. Start ends the running game and begins
 * another on the same folder, so a restart reads what the last game left.
 */
#include "engine/data/Scenes.hpp"
#include "engine/platform/Files.hpp"
#include "engine/time/Jobs.hpp"
#include "kernel/assets/RootDatabase.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/SavedGame.hpp"
#include "save/storage/SaveMethodConfig.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"

namespace {

struct SaveServiceTest : SavedGame {
    /// Calls it at each save.
    template <class Action> void AtEachSave(Action action)
    {
        // The root object stands as the listener, so a game has to be running: before the first
        // Start engine is null, and a later Start brings another root, for which the action must
        // be added again.
        SaveService::GetInstance()->onSaveCallback.Add(&engine->Root(), action);
    }
};

TEST_F(SaveServiceTest, TheFirstSaveComesFromNothingAndTheSecondKeepsIt)
{
    Start("Preload");
    EXPECT_FALSE(SaveService::IsSavesInited());
    Run(2);
    EXPECT_TRUE(SaveService::IsSavesInited());
    EXPECT_EQ(CountLogged(info, "First version, set to last migration step"), 1);
    EXPECT_EQ(SaveService::GetInstance(), nullptr);

    Scenes::Load("World");
    Run(1);
    SaveService& service = *SaveService::GetInstance();
    service.SetSaveData("gate", "open");
    service.Save(false);
    EXPECT_EQ(Saved("", "migration_step"), "0");
    const std::string first = Files::Read(file);
    service.SetSaveData("gate", "shut");
    service.Save(true);
    Run(3);
    EXPECT_EQ(Files::Read(file.string() + ".backup"), first);
    EXPECT_FALSE(std::filesystem::exists(file.string() + ".tmp"));
    EXPECT_EQ(Saved("World", "gate"), "shut");

    Start("Preload");
    Run(2);
    Scenes::Load("World");
    Run(1);
    std::string text;
    EXPECT_TRUE(SaveService::GetInstance()->GetSaveData("gate", text));
    EXPECT_EQ(text, "shut");
    EXPECT_EQ(SaveService::GetInstance()->GetSceneSaveVersion(), "1.0");
}

TEST_F(SaveServiceTest, ASaveAtOnceCallsOffTheOneThatIsUnderWay)
{
    Start();
    SaveService& service = *SaveService::GetInstance();
    // After so many frames the document is on its way to another thread, to the disk, or written.
    for (const int frames : {0, 1, 2, 3}) {
        log.clear();
        service.SetSaveData("gate", "old");
        service.Save(true);
        Run(frames);
        service.SetSaveData("gate", "new");
        service.Save(false);
        const auto written = std::filesystem::last_write_time(file);
        EXPECT_EQ(Saved("World", "gate"), "new");
        Run(4);
        EXPECT_EQ(Saved("World", "gate"), "new") << frames;
        // Only after 1 or 2 frames is there something to call off. After 0 the first save has not
        // begun, and after 3 it is finished.
        EXPECT_EQ(CountLogged(info, "Асинхронное сохранение было отмененно"), frames == 1 || frames == 2) << frames;
        // With 0 frames the waiting save still runs afterwards and writes the file a second time,
        // with "new" in it. In the other rounds the four frames above must leave the file
        // untouched.
        EXPECT_EQ(written == std::filesystem::last_write_time(file), frames > 0) << frames;
    }
}

TEST_F(SaveServiceTest, ASaveAmidAHandOverHoldsItsEndAndSavesFollowEachOther)
{
    Start();
    SaveService& service = *SaveService::GetInstance();
    int inBag = 5, onPile = 0, written = 0;
    User::GetData().onDataSaved.Add(&service, [&] { SaveServicePrefs::SetInt("bag", inBag); });
    AtEachSave([&] { SaveServicePrefs::SetInt("pile", onPile); });
    SaveService::OnSaveWritten.Add(&service, [&] { ++written; });
    // The save is asked for in the middle, when the thing is on the pile and still in the bag.
    // Taken at once, the first save would hold bag 5 and pile 1, six things instead of five.
    const auto handOver = [&] {
        ++onPile;
        User::GetData().SaveDataAsync();
        User::GetData().SaveDataAsync();
        --inBag;
    };
    Run(1);
    handOver();
    Run(1);
    handOver(); // while the first is under way
    Run(2);
    // The values are those after the whole hand-over: bag 4 and pile 1, again five things. The
    // second hand-over, begun while this save was under way, is not in it.
    EXPECT_EQ(Saved("", "bag") + Saved("", "pile"), "41");
    Run(8);
    EXPECT_EQ(Saved("", "bag") + Saved("", "pile"), "32");
    EXPECT_EQ(written, 2);
    // The callbacks hold references to the locals of this test, so the game has to end here and
    // not in the fixture's destructor, when they are gone.
    engine.reset(); // it saves once more
}

TEST_F(SaveServiceTest, NothingThatIsUnderWayUndoesWhatHappensAtOnce)
{
    const auto beginToSave = [this] {
        Start();
        SaveServicePrefs::SetString("gate", "old");
        SaveService::GetInstance()->Save(true);
        Run(1);
    };
    beginToSave();
    SaveServicePrefs::SetString("gate", "new");
    SaveService::ForceSave();
    Run(4);
    EXPECT_EQ(Saved("", "gate"), "new");

    beginToSave();
    // The file holds "new" from the part before. The save of "old" that was begun under the
    // replaced config must not reach it.
    SaveService::SetGlobalConfig(MakeOwned<GlobalSaveConfig>());
    Run(4);
    EXPECT_EQ(Saved("", "gate"), "new");

    for (const auto wipe : {&SaveService::ClearAllSaves, &SaveService::ClearAllSavesRuntime}) {
        beginToSave();
        Save();
        Start("Preload");
        Jobs::WaitForAll(); // it is read, but has not arrived
        wipe();
        Run(4);
        EXPECT_TRUE(SaveService::IsSavesInited());
        EXPECT_FALSE(SaveServicePrefs::HasKey("gate"));
    }
}

TEST_F(SaveServiceTest, DamageIsToldOnceForEachKeyAndTheBackupIsKept)
{
    // Written before Start, so the game finds it as its own save. The first four entries are
    // damaged in different ways: a number given as text, a record cut short, a count below zero
    // and a moment of 0. The last is the largest int, which Increment must not push over.
    Files::Write(file, R"({ "ExternalSaves": { "saveDatas": {
        "kind": "{\"count\":\"7\"}", "cut": "{\"cou", "count": "-1", "moment": "0", "full": "2147483647" } } })");
    Files::Write(file.string() + ".backup", "sound");
    Start();
    for (int twice = 0; twice < 2; ++twice) {
        TestCounter::SaveData record;
        EXPECT_TRUE(SaveService::GetExternalSaveData("kind", record)) << "the other members are of use";
        EXPECT_FALSE(SaveService::GetExternalSaveData("cut", record));
        EXPECT_EQ(SaveServicePrefs::GetCount("count"), 0);
        EXPECT_EQ(SaveServicePrefs::GetMoment("moment"), std::nullopt);
        EXPECT_EQ(SaveServicePrefs::Increment("full"), 2147483647);
        Save();
    }
    // Ten reads of five entries leave four errors in all, so a second read of a damaged entry is
    // not reported again.
    EXPECT_EQ(CountLogged(error, ""), 4);
    EXPECT_EQ(Files::Read(file.string() + ".kept-1"), "sound");

    // A game saves when it ends, so it has to end before the file is replaced. Left to Start, that
    // save would overwrite the "{}".
    engine.reset();
    Files::Write(file, "{}");
    Start();
    EXPECT_EQ(CountLogged(error, "damaged"), 1);
    EXPECT_EQ(Files::Read(file.string() + ".kept-1"), "sound");
    EXPECT_TRUE(std::filesystem::exists(file.string() + ".kept-2"));
}

TEST_F(SaveServiceTest, WhoFailsAtASaveHarmsNobodyElse)
{
    Start();
    AtEachSave([] { throw std::runtime_error("broken"); });
    AtEachSave([] { SaveServicePrefs::SetString("after", "saved"); });
    Save();
    EXPECT_EQ(CountLogged(error, "broken"), 1);
    EXPECT_EQ(Saved("", "after"), "saved");

    // Writing to /dev/full fails for want of space, so the save breaks off at the temporary file
    // and the finished file keeps "saved".
    std::filesystem::create_symlink("/dev/full", file.string() + ".tmp");
    SaveServicePrefs::SetString("after", "lost"); // the disk is full
    SaveService::GetInstance()->Save(true);
    Run(4);
    EXPECT_EQ(CountLogged(error, "The save was not written"), 1);
    EXPECT_EQ(CountLogged(info, "Асинхронное"), 0);
    EXPECT_EQ(Saved("", "after"), "saved");
}

TEST_F(SaveServiceTest, WhatObjectsSayWhenTheyEndWithTheGameIsSaved)
{
    FillWorld(R"({ "id": "gate", "components": [ { "TestCounter": { "countAtTheEnd": 7 } } ] })", R"("@gate": "gate")");
    Start();
    // An inactive object leaves no record at an ordinary save, so the 7 below can only come from
    // ForceSave in OnDestroyed.
    engine->Root().RequireInChildren<TestCounter>().Owner().SetActive(false);
    Save();
    EXPECT_EQ(Saved("World", "gate"), "none");
    engine.reset();
    EXPECT_EQ(Saved("World", "gate"), R"({"count":7})");
}

TEST_F(SaveServiceTest, EveryWriteIsReported)
{
    Start();
    std::string heard;
    const Object listener; // the game still writes when the test has ended
    SaveService::OnSaveDataChangedEvent.Add(&listener, [&](const SaveService::SaveObjectArgs& args) {
        const std::string place = args.external ? "external" : std::string(args.scene_key);
        heard += place + ":" + std::string(args.key) + "=" + std::string(args.data) + "/" + std::string(args.category) +
                 (args.dataChanged ? " " : "(same) ");
    });
    SaveService& service = *SaveService::GetInstance();
    service.SetSaveData("gate", "", "doors");
    service.SetSaveData("gate", "");
    SaveServicePrefs::SetInt("coins", 5, "iaps");
    service.LockSetSaves = true;
    service.SetSaveData("gate", "locked");
    SaveServicePrefs::SetInt("coins", 6);
    // The first write counts as a change although its data is empty, since the key is new. The
    // second has the same data and is told as such, with the category back at its default. While
    // LockSetSaves is on, nothing is written or reported, neither for the scene nor outside it.
    EXPECT_EQ(heard, "World:gate=/doors World:gate=/default(same) external:coins=5/iaps ");
    EXPECT_EQ(SaveServicePrefs::GetInt("coins"), 5);
}

TEST_F(SaveServiceTest, WhatIsStoredCanBeReadBesideTheLiveSave)
{
    Start();
    SaveServicePrefs::SetInt("coins", 5);
    Save();
    SaveServicePrefs::SetInt("coins", 6);
    const auto& config = *RootDatabase::Get<SaveMethodConfig>();
    EXPECT_EQ(*config.LoadToDummySaveConfig("World")->Save.ExternalSaves().saveDatas.Find("coins"), "5");
    EXPECT_TRUE(config.LoadToDummySaveConfig("Cave", "other")->Save.GetSceneSave("Cave"));
    Save();
    EXPECT_EQ(Saved("", "coins"), "6") << "the game still saves under its own key";
}

TEST_F(SaveServiceTest, TheGameCanBeginAnew)
{
    FillWorld(R"({ "id": "gate", "components": [ { "TestCounter": { "countAtTheEnd": 7 } } ] })", R"("@gate": "gate")");
    Start();
    SaveServicePrefs::SetInt("coins", 5);
    Save();
    // The second save turns the first into the backup, so the folder holds both when it is
    // cleared.
    Save();
    SaveService::GetInstance()->Save(true);
    Run(1);
    SaveService::ClearAllSavesRuntime();
    EXPECT_FALSE(std::filesystem::exists(file.parent_path()));
    EXPECT_FALSE(SaveServicePrefs::HasKey("coins"));
    // Neither the save under way nor the counter's ForceSave at the end of its world may bring the
    // folder back.
    Run(4);
    EXPECT_EQ(Scenes::GetActive(), "Preload");
    EXPECT_FALSE(std::filesystem::exists(file.parent_path()));
    SaveServicePrefs::SetInt("coins", 1);
    Scenes::Load("World");
    Run(1);
    Save();
    EXPECT_EQ(Saved("World", "gate"), R"({"count":0})");
    EXPECT_EQ(Saved("", "coins"), "1");
    EXPECT_EQ(Saved("", "migration_step"), "0");
}

TEST_F(SaveServiceTest, SmallValuesAreTextsThatNoLanguageChanges)
{
    Start();
    using Prefs = SaveServicePrefs;
    for (const auto& [value, text] :
         {std::pair(0.1f, "0.1"), {3.f, "3"}, {123456.789f, "123456.8"}, {1e-5f, "1E-05"}}) {
        Prefs::SetFloat("value", value);
        EXPECT_EQ(Prefs::GetString("value"), text);
    }
    Prefs::SetInt("value", std::numeric_limits<int>::min());
    EXPECT_EQ(Prefs::GetString("value"), "-2147483648");
    EXPECT_EQ(Prefs::GetInt("value"), std::numeric_limits<int>::min());

    struct Case {
        const char* text;
        int number;
        float decimal;
    };
    // Text that does not fit gives the fallback 7. The comma is passed over as a divider of
    // thousands, so "1,5" is 15 as a decimal but no whole number. 2147483648 is one above the
    // largest int, and 1e99 is beyond a float.
    for (const auto& [text, number, decimal] : {Case{"", 7, 7},
                                                {" +42 ", 42, 42},
                                                {"1,5", 7, 15},
                                                {"1E3", 7, 1000},
                                                {"2147483648", 7, 2147483648.f},
                                                {"1e99", 7, 7},
                                                {"many", 7, 7}}) {
        Prefs::SetString("value", text);
        EXPECT_EQ(Prefs::GetInt("value", 7), number) << text;
        EXPECT_EQ(Prefs::GetFloat("value", 7), decimal) << text;
        EXPECT_TRUE(Prefs::HasKey("value"));
    }
    EXPECT_EQ(Prefs::GetString("nothing", "default"), "default");
}

}
