/*
 * Plays the game against a backend and checks what its cloud copy holds, and what comes back when
 * a save is lost or another device takes over. WithCloud adds the common moves to a fixture:
 * LostSave and Tracking put it on Connected, Cloud on Served, whose server notes requests and can
 * be told to fail. A typical test plays to a step and sends, loses the save or swaps the data
 * folder, launches up to the choice, presses a button and waits for the valley. One game object
 * with its log, data folder and engine is shared by these moves, so whoever touches the files has
 * to end the engine first.
 */
#include "backend/Served.hpp"
#include "backend/account/KVN_Auth_Android.hpp"
#include "backend/cloud/CloudNames.hpp"
#include "backend/cloud/CloudSaveController.hpp"
#include "backend/cloud/GainedGems.hpp"
#include "backend/offers/OffersService.hpp"
#include "engine/data/GameFile.hpp"
#include "engine/platform/Files.hpp"
#include "engine/time/Time.hpp"
#include "hud/coming_soon/ComingSoonWindow.hpp"
#include "kernel/time/Timestamps.hpp"
#include "quests/reports/QuestLevel.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/document/GlobalSaveConfig.hpp"
#include "save/keys/SaveKeysMap.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "sdk/LocalSdk.hpp"
#include "shop/store/IAPHandler.hpp"
#include "shop/vip/VipCustomTimerService.hpp"
#include "support/ExpeditionLevels.hpp"
#include "support/Newcomer.hpp"
#include "ui/presets/UISavePresetSlot.hpp"

namespace fs = std::filesystem;

namespace {

int Gems() { return User::GetData().GetMoneys(false, MoneyType::HardCurrency); }
// Tests also pass a difference such as 300 - Gems(), which brings the purse to exactly 300
// whatever the steps before have paid out.
void AddGems(int count) { User::GetData().AddMoneys(count, MoneyType::HardCurrency); }

// The base is a template parameter, so its members are not found by plain name; hence the using
// lines and the calls through Base. The helpers return void because ASSERT_ needs that, and a
// failed ASSERT_ leaves just the helper while the test goes on.
template <class Base> struct WithCloud : Base {
    using Base::game;
    using Base::Storage;

    /// Empty when it is not queued.
    static std::string Queued(const std::string& key)
    {
        // The first object with this key counts. The result joins collection and value as they
        // would go up, such as {external}default="1", so even an object with an empty value
        // differs from one that is not queued.
        for (const StorageObject& object : Storage().Queue().Objects())
            if (object.key == key) return object.collection + '=' + object.value;
        return {};
    }
    // Returns when one more sending pass has ended. The passes are counted before the send is
    // forced, because the log may already hold the line from an earlier one. Saving first puts the
    // present state into what goes up.
    void SendAll()
    {
        User::GetData().SaveData();
        const int passes = game.CountLogged("Sending process is complete");
        Storage().ForceSendSaveBatch();
        ASSERT_TRUE(game.RunUntil([&] { return game.CountLogged("Sending process is complete") > passes; }, 200));
    }
    // Cloud saving is not yet on at the early steps, so it is switched on by hand before the queue
    // is sent.
    void PlayAndSend(std::string_view step)
    {
        Base::SkipTo(step);
        Storage().EnableCloudSaves();
        SendAll();
    }
    // Also serves as a check: it fails when the copy is not offered, and some tests end with it
    // for that reason.
    void StartUpToTheChoice()
    {
        game.Launch();
        ASSERT_TRUE(game.RunUntil([] { return Shown<Button>("Load"); }));
    }
    // The choice can open over a running game, where World_2 is already the active scene. Asking
    // for the scene alone would then succeed at once, so the end of the start and the closing of
    // the cards are awaited first.
    void WaitForTheValley()
    {
        ASSERT_TRUE(game.RunUntil([] { return !Storage().IsStarting() && !Shown<Element>("Cards"); }, 60));
        ASSERT_TRUE(game.RunUntil([] { return Scenes::GetActive() == "World_2"; }));
        game.Run(1);
    }
    // The engine goes first, since a game that ends saves once more and would write the folder
    // anew. The rest of the data folder stays, so the next start still finds the same user's copy.
    void LoseTheSave()
    {
        game.engine.reset();
        fs::remove_all(game.data / "Saves");
    }
};

// ---- With nothing set up

using LostSave = WithCloud<Connected>;

// Cloud saving has to switch itself on here when a step is completed, and the sending loop has to
// run unasked; no helper does either. The load is then broken off once and repeated.
TEST_F(LostSave, ComesBackFromTheCloudAlsoAfterQuittingHalfWay)
{
    SkipTo("Wake The Tree");
    EXPECT_FALSE(KVN_Storage::IsEnabled());
    Give("Plank", 17);
    User::GetData().AddMoneys(321);
    AddGems(40);
    Step().ValidationComplete();
    game.Run(8);
    ASSERT_TRUE(KVN_Storage::IsEnabled());
    User::GetData().SaveData();
    game.Run(300 + 60); // the loop comes by itself
    // Read after the long wait, as completing the step has moved the game on. These values are the
    // state that the loop has sent.
    const std::string step = Step().Owner().name;
    const int planks = Carried("Plank"), caps = User::GetData().GetMoneys(), gems = Gems();

    LoseTheSave();
    StartUpToTheChoice();
    game.Run(5);
    EXPECT_TRUE(Reads("MISSION 0") && Reads("unknown") && Reads("MISSION 23"));
    EXPECT_EQ(Scenes::GetActive(), "Preload");
    LocalSdk::Get().config.Set("kvn_storage_max_read_count", -1);
    Press("Load");
    ASSERT_TRUE(game.RunUntil([] { return Reads("Loading from cloud: 10%"); }));

    // Launching again while the load stands at 10% is the quitting half way. The local game still
    // reads as mission 0 and the copy is offered once more.
    StartUpToTheChoice();
    EXPECT_TRUE(Reads("MISSION 0"));
    Press("Load");
    WaitForTheValley();
    // The first round looks at the game just restored, the second at what a killed game finds on
    // its disk.
    for (int start = 0; start < 2; ++start) {
        EXPECT_EQ(Step().Owner().name, step);
        EXPECT_EQ(Carried("Plank"), planks);
        EXPECT_EQ(User::GetData().GetMoneys(), caps);
        EXPECT_EQ(Gems(), gems);
        EXPECT_EQ(Queued("Ruby_value"), "") << "a restore does not go up again";
        EXPECT_EQ(game.CountLogged("Run migration"), 0);
        EXPECT_EQ(game.CountProblems(), 0);
        game.KillAndRestart();
        game.Run(1);
    }
}

// First takes back the wish to delete and finds the copy untouched, then confirms it. The old
// entry has to vanish from the server while the 40 gems reach the new game.
TEST_F(LostSave, KeepingTheNewGameReplacesTheCopyButNotWhatWasPaidFor)
{
    AddGems(40);
    SaveServicePrefs::SetInt("of_the_old_game", 1);
    PlayAndSend("Shelter");
    LoseTheSave();
    StartUpToTheChoice();
    Press("Keep");
    Press("Back");
    game.Run(1);
    // External values are stored as JSON text, so the integer 1 reads as 1 within quotes. OnServer
    // gives "none" for an object that is not there.
    EXPECT_EQ(OnServer("{external}default", "of_the_old_game"), "\"1\"");

    Press("Keep");
    Press("Delete copy");
    WaitForTheValley();
    EXPECT_EQ(OnServer("{external}default", "of_the_old_game"), "none");
    EXPECT_EQ(Gems(), 40);
    EXPECT_EQ(Queued("Ruby_value"), "");
    EXPECT_TRUE(Queued("migration_step").starts_with("{external}migrations="));
    EXPECT_EQ(game.CountProblems(), 0);
}

// Both pairs describe one entry under two addresses: "twice" in a named category and in the one
// for saves without category, and dorm_a.home under its number and its plain name. "new" marks the
// one that has to win. The external values carry JSON quotes, those of a scene do not.
TEST_F(LostSave, OfTwoObjectsForOneEntryThatWithACategoryCountsAndOneThatIsNumbered)
{
    PlayAndSend("Shelter");
    Await(Backend().Client().WriteStorageObjectsAsync(Backend().Session(),
                                                      {{"{external}own", "twice", "\"new\""},
                                                       {"{external}force_save_without_category", "twice", "\"old\""},
                                                       {"{Elsewhere}Dorm", "map-id-8100", "new"},
                                                       {"{Elsewhere}Dorm", "dorm_a.home", "old"}}));
    LoseTheSave();
    StartUpToTheChoice();
    Press("Load");
    WaitForTheValley();
    EXPECT_EQ(SaveServicePrefs::GetString("twice"), "new");
    EXPECT_EQ(SaveService::GlobalSave()->Save.GetSceneSave("Elsewhere")->saveDatas["dorm_a.home"], "new");
}

/// Each start puts the gems into his purse, and tells the server.
TEST_F(LostSave, AGiftInAWindowIsHisOnceHoweverOftenTheGameIsKilled)
{
    // The gems have to be credited before the window is claimed, and a kill at any of the moments
    // below must neither lose them nor add them again.
    Storage().EnableCloudSaves();
    const int gems = Gems();
    ComingSoonData gift = Assets::Require<ComingSoonConfig>("Next Valley").Data();
    gift.showClaim = true;
    // Relies on the last item of this gift being gems.
    const int gemsWithGift = gems + gift.items.back()->amount;
    ComingSoonWindow::LoadAndShow(gift);
    game.Run(0.1);
    // The lengths differ so that the kills fall at different points of a start and of the play
    // after it.
    for (const double secondsPlayed : {0.3, 0.9, 1.1, 1.5, 2.0, 4.0}) {
        game.KillAndRestart();
        game.Run(secondsPlayed);
        EXPECT_EQ(Gems(), gemsWithGift) << secondsPlayed;
    }
    EXPECT_EQ(OnServer("{external}iaps", "Ruby_value"), '"' + std::to_string(gemsWithGift) + '"');
}

// The gem is added right after the restart. At 0.8 seconds the change is noticed but nothing is
// written yet; one second later it has reached the server.
TEST_F(LostSave, NothingIsSavedOrSentBeforeTheSceneHasReadItsRecords)
{
    game.Restart();
    AddGems(7);
    game.Run(0.8);
    EXPECT_EQ(game.CountLogged("gems changed, force sync"), 1);
    EXPECT_EQ(game.CountLogged("Data saved"), 0) << "the last sound backup would be lost";
    game.Run(1);
    EXPECT_EQ(OnServer("{external}iaps", "Ruby_value"), "\"7\"");
}

// ---- The queue

using Tracking = WithCloud<Connected>;

// Shows how a name is made up: external entries go to {external} with their category or "default",
// records of a scene to the scene's name in braces with theirs. The category "cloud_ignore!" keeps
// an entry out of the queue.
TEST_F(Tracking, EntriesGetTheirNamesForTheServer)
{
    SaveService& scene = *SaveService::GetInstance();
    const std::string longKey(65, 'k');
    SaveServicePrefs::SetString("list", "[1,\"a\"]");
    SaveServicePrefs::SetString("record", "{}", "other");
    SaveServicePrefs::SetInt("private", 1, "cloud_ignore!");
    scene.SetSaveData("dorm_a.home", std::string("7"), "Dorm");
    // Two writes to one key leave one object in the queue, with the later value 2.
    for (const int value : {1, 2}) SaveServicePrefs::SetInt(longKey, value);
    EXPECT_EQ(Queued("map-id-8100"), "{World_2}Dorm=7"); // the offers send it at the next start

    // The queue is part of the save, so it has to be there again after the restart.
    game.Restart();
    // Text is put in quotes as it stands, without escaping the quotes inside, while the object {}
    // below goes up without any added.
    EXPECT_EQ(Queued("list"), R"({external}default="[1,"a"]")");
    EXPECT_EQ(Queued("record"), "{external}other={}");
    EXPECT_EQ(Queued("private"), "");
    EXPECT_EQ(Queued(longKey), R"({external}default="2")");
    // A number that is known turns into its record's key, an unknown one comes back unchanged:
    // dorm_a.home for 8100, followed by map-id-10159 as it was.
    EXPECT_EQ(CloudNames::ToSaveKey("map-id-8100") + CloudNames::ToSaveKey("map-id-10159"), "dorm_a.homemap-id-10159");
}

// Once "sent" has left the queue and the game has restarted, its category "own" is no longer
// known, so it goes up under the collection for saves without category.
TEST_F(Tracking, TheWholeSaveIsQueuedOnRequestAndWhenTheRecordIsDamaged)
{
    SaveServicePrefs::SetInt("sent", 1, "own");
    SendAll();
    game.Restart();
    SaveServicePrefs::SetInt("private", 1, "cloud_ignore!");
    KVN_Storage::RequestForceTrack();
    Storage().EnableCloudSaves();
    EXPECT_EQ(Queued("sent"), R"({external}force_save_without_category="1")");
    // Neither private entries nor the cloud's own bookkeeping may go up, even when everything is
    // queued.
    EXPECT_EQ(Queued("private") + Queued("cloud_saves_tracked_objects") + Queued("cloud_saves_user"), "");
    EXPECT_EQ(Storage().Queue().Objects().back().key, "cloud_saves_enabled") << "half a copy would be offered";
    // This one still waits in the queue with its category. Tracking the whole save must not move
    // it to the collection without category.
    SaveServicePrefs::SetInt("waiting", 2, "own");
    Storage().ForceTrackEntireSave();
    EXPECT_EQ(Queued("waiting"), R"({external}own="2")");
    // Empties the queue, so that finding "sent" in it after the next start can only mean that the
    // whole save was queued anew.
    SendAll();

    game.engine.reset();
    GlobalSave save = GlobalSave::Read(Files::Read(game.saveFile));
    // JSON cut off in the middle. The record of what was tracked cannot be read, which has to be
    // reported once and answered by queueing the save as a whole.
    save.ExternalSaves().saveDatas["cloud_saves_tracked_objects"] = R"({"values":[{"key":)";
    Files::Write(game.saveFile, save.Write());
    game.Start();
    EXPECT_NE(Queued("sent"), "");
    EXPECT_EQ(game.CountProblems(), 1);
}

TEST_F(Tracking, WhatAMigrationChangedIsQueuedBeforeItIsWritten)
{
    // Starts from the save file of an old version, so that the migrations have work to do.
    game.Launch(Files::Read("tests/migrations/shelter-0.1.json"));
    ASSERT_TRUE(game.RunUntil([] { return SaveService::IsSavesInited(); }));
    // The kill comes as soon as the saves are ready, so the entries checked below must not depend
    // on anything that the first start does later.
    game.KillAndRestart();
    EXPECT_EQ(Queued("cloud_saves_need_force_track"), R"({external}default="1")");
    EXPECT_EQ(Queued("save_game_version"), "{external}meta=\"" + GameFile::Get().version + '"');
}

TEST_F(Tracking, AResetSceneIsDeletedOnTheServerAndNoOther)
{
    // World_2b begins like World_2, and further down an external category bears the scene's name.
    // A deletion that compared beginnings, or the bare name, would take these along.
    Await(Backend().Client().WriteStorageObjectsAsync(Backend().Session(),
                                                      {{"{World_2}a", "old", "1"}, {"{World_2b}a", "other", "1"}}));
    SaveServicePrefs::SetInt("named_alike", 1, "World_2");
    // Not sent before the reset, so it has to leave the queue as well instead of going up later.
    SaveService::GetInstance()->SetSaveData("unsent", std::string("1"));
    SaveService::GetInstance()->ResetGameSave();
    game.Restart();
    // Written after the reset but before anything is sent. The deletion of the old objects must
    // not take this new one with it. The values of two objects are joined below, so "11" means
    // that both hold 1.
    SaveService::GetInstance()->SetSaveData("new", std::string("1"));
    SendAll();
    EXPECT_EQ(OnServer("{World_2}a", "old") + OnServer("{World_2}default", "unsent"), "nonenone");
    EXPECT_EQ(OnServer("{World_2b}a", "other") + OnServer("{World_2}default", "new"), "11");
    EXPECT_EQ(OnServer("{external}World_2", "named_alike"), "\"1\"");
}

TEST_F(Tracking, APresetReplacesTheCopyAndSwitchesCloudSavingOnWhenItIsFar)
{
    SaveServicePrefs::SetInt("of_the_old_game", 1);
    SendAll();
    // A copy is changed instead of the live save, so the entry is missing and the progress is 60
    // only once the preset is set.
    const auto preset = SaveService::GlobalSave()->Copy();
    preset->Save.ExternalSaves().saveDatas.Remove("of_the_old_game");
    preset->Save.ExternalSaves().saveDatas[QuestLevel::progressKey] = "60";
    SaveService::SetGlobalConfig(preset);
    UISavePresetSlot::OnSavePresetLoaded();
    // Nothing here switches cloud saving on or forces a send; both have to follow from loading the
    // preset.
    game.Run(60);
    EXPECT_EQ(OnServer("{external}default", "of_the_old_game"), "none");
    EXPECT_EQ(OnServer("{external}meta", "Global_event_level_id"), "\"60\"");
    EXPECT_EQ(OnServer("{external}default", "cloud_saves_enabled"), "\"1\"");
}

/// The document does not hold categories, so a save that goes up whole takes them from the asset "Save Categories".
TEST(SaveCategories, KnowEveryKeyThatTheGameWrites)
{
    Game game;
    const Json assets = Json::Parse(Files::Read("content/assets/Core Configurations/save_categories.json"));
    // The asset is the first item of an array. map refers into this copy, so what note adds below
    // is part of what is written out at the end.
    Json asset = assets.Items().at(0);
    Json& map = *asset.Find("SaveKeysCategoryMap");
    std::string lacking;
    // Called for each changed entry of a save. A missing key is added at once with the category it
    // was written with, and so is named once in the list however often it changes.
    const auto note = [&](const SaveService::SaveObjectArgs& entry) {
        Json& categories = *map.Find(entry.external ? "_externalKeysCategory" : "_keyCategory");
        if (categories.Find(entry.key)) return;
        categories.Set(entry.key, entry.category);
        lacking += std::string(entry.key) + ' ';
    };
    const Object listener;
    SaveService::OnSaveDataChangedEvent.Add(&listener, note);

    // The listener is in place before the first start from an empty folder, so the keys of a new
    // game are noted too.
    game.engine.reset();
    fs::remove_all(game.data / "Saves");
    game.Start();
    game.PassSteps();
    for (int day = 1; day <= 4; ++day) {
        game.Launch();
        // The leap grows from one day in the first round to four in the last.
        game.engine->clock.utc += day * 24 * 3600; // what was being built is done
        game.Run(8);
        for (UpgradePanel* panel : Scenes::FindComponents<UpgradePanel>()) {
            panel->DebugBuy();
            panel->Buy(); // the button of a closed panel does not answer
        }
    }
    IAPHandler::BuyVip();
    // Begins at index 2, and saves before each load so that the records of the scene being left
    // are noted.
    for (int scene = 2; scene < Scenes::Count(); ++scene) {
        User::GetData().SaveData();
        Scenes::Load(Scenes::GetName(scene));
        game.Run(1);
    }
    for (const char* place : {"Loneranch", "Harrowton"})
        for (const char* level : {"0", "1", "2", "HT7"}) {
            OpenLevel(game, place, level);
            game.Run(1);
        }
    // Each number must lead to a key that has a category in the asset, otherwise it stands for
    // nothing the game writes.
    for (const int id : {8100, 8107, 8153, 8172, 8197, 8376, 10158})
        EXPECT_TRUE(map.Find("_keyCategory")->Find(*SaveKeysMap::TryGetKeyGlobal(id))) << id << " stands for no record";
    // Ending the game saves once more, and that can still add to the list, so it is read after
    // this.
    game.engine.reset();
    if (lacking.empty()) return;

    // /proc/self/exe is the running test program, so the completed asset lands beside it and the
    // one in the content folder stays as it is until someone copies it.
    const fs::path complete = fs::canonical("/proc/self/exe").replace_filename("save_categories.json");
    // The brackets restore the array from which the asset was taken.
    Files::Write(complete, "[" + asset.WriteIndented() + "]\n");
    FAIL() << "No category for: " << lacking
           << "\nA key that had another name before loses what players have there, unless a migration renames it"
           << "\nTo add them: cp " << complete << " \"content/assets/Core Configurations/\"";
}

// ---- Through a socket

struct Cloud : WithCloud<Served> {
    // Whose folder game.data is at the moment; PutAwayFor stores it under this name.
    std::string device = "A";

    /// Two devices are two data folders that take turns.
    void PutAwayFor(const std::string& next)
    {
        // From A to B, game.data becomes the folder A beside the server's files and the folder B
        // becomes game.data. The first time B is created empty, later it brings its old save back.
        // The engine has to be gone before its folder moves.
        game.engine.reset();
        fs::rename(game.data, server.folder / device);
        device = next;
        fs::create_directories(server.folder / device);
        fs::rename(server.folder / device, game.data);
    }
    /// And takes his game from the server there.
    void GoOnAt(const std::string& next)
    {
        // Meant for a device on which signing in brings up the choice. One that is already signed
        // in goes through PutAwayFor and StartUpToTheChoice instead.
        PutAwayFor(next);
        game.Start();
        game.Run(1);
        SignIn();
        Press("Load");
        WaitForTheValley();
    }
    void SignIn()
    {
        DiNodeExternal::Get<KVN_Auth_Android>()->ManuallyAuthGoogleGameService();
        game.Run(2);
    }
    // The object lists of the writes noted since the last ForgetRequests, in the order they came.
    // Writes that a test makes through the client are found here too, which is why Mark forgets
    // them afterwards.
    std::vector<Json> Batches()
    {
        std::vector<Json> batches;
        for (const auto& write : server.Requests("PUT /v2/storage?"))
            batches.push_back(*Json::Parse(write.request.body).Find("objects"));
        return batches;
    }
    /// From now on the server's copy has this mark.
    void Mark(const std::string& mark)
    {
        // The local save keeps the mark it has. With a different one on the server, the game has
        // to take the copy for another game's.
        Await(Backend().Client().WriteStorageObjectsAsync(
            Backend().Session(), {{"{external}default", "cloud_saves_mark", '"' + mark + '"'}}));
        server.ForgetRequests();
    }
    /// The same, while the game does not run.
    void MarkElsewhere(const std::string& mark)
    {
        // Handed straight to the server, so no frame of the game passes and its client takes no
        // part. The token makes it a write of the same user. The value is JSON text within JSON,
        // hence the escaped quotes around the mark.
        const BackendRequest write{
            "PUT", "/v2/storage",
            R"({"objects":[{"collection":"{external}default","key":"cloud_saves_mark","value":"\")" + mark +
                R"(\"","read":1,"write":1}]})",
            "Bearer " + Backend().Session()->AuthToken};
        ASSERT_EQ(server.Answer(write).status, 200);
        server.ForgetRequests();
    }
    /// As if support had put it there just now.
    void WritePurse(int gems)
    {
        // The timestamp goes with the gems, because the purse with the later one counts as the
        // newer.
        Await(Backend().Client().WriteStorageObjectsAsync(
            Backend().Session(),
            {{"{external}iaps", "Ruby_value", '"' + std::to_string(gems) + '"'},
             {"{external}iaps", "persistant_data_timestamp", '"' + Timestamps::GetTimestampString() + '"'}}));
    }
    void PlayWithASilentServer()
    {
        game.Launch();
        game.Run(0.1);
        // Set after a first tenth of a second. The closing slash matters: reading and deleting get
        // no answer until Mend, while the path of a write goes on with a question mark and is not
        // covered.
        server.Script("/v2/storage/", {Fault::NoAnswer}, BackendListener::always);
        ASSERT_TRUE(game.RunUntil([] { return Scenes::GetActive() == "World_2"; }));
        game.Run(1);
    }
    // Leaves 250 known entries: one level, 246 plain ones and 3 that were paid for. The paid ones
    // come last, so that finding them at the head of a batch proves that they were moved there.
    void Queue250()
    {
        game.Run(8);
        LocalSdk::Get().config.Set("kvn_storage_max_send_count", 100);
        Mark(SaveServicePrefs::GetString("cloud_saves_mark")); // or that would be the first to go up
        // Saving queues entries of its own; clearing right after it leaves the queue to what
        // follows.
        User::GetData().SaveData();
        Storage().ForceClearCachedObjects();
        QuestLevel::SaveProgress(12);
        for (int i = 0; i < 246; ++i) SaveServicePrefs::SetInt("entry " + std::to_string(i), i);
        for (int i = 0; i < 3; ++i) SaveServicePrefs::SetInt("paid " + std::to_string(i), i, "iaps");
    }
};

// With at most 100 to a batch, 250 entries make 100, 100 and at least 50. They leave at about 0,
// 15 and 30 seconds, so 46 seconds cover all three.
TEST_F(Cloud, TheQueueGoesUpInBatchesWithWhatWasPaidForFirst)
{
    Queue250();
    Storage().ForceSendSaveBatch();
    game.Run(46);
    const std::vector<Json> batches = Batches();
    ASSERT_EQ(batches.size(), 3u);
    EXPECT_EQ(batches[0].Items().size(), 100u);
    EXPECT_EQ(batches[1].Items().size(), 100u);
    EXPECT_GE(batches[2].Items().size(), 50u) << "each batch begins with a save";
    // Places 0 to 2 hold the paid entries. The level follows at 3, ahead of the plain ones.
    EXPECT_EQ(batches[0].Items()[2].Find("key")->AsText(), "paid 2");
    EXPECT_EQ(batches[0].Items()[3].Write(),
              R"({"collection":"{external}meta","key":"Global_event_level_id","value":"\"12\"","read":1,"write":1})");
    const auto writes = server.Requests("PUT /v2/storage?");
    EXPECT_NEAR(writes[1].time - writes[0].time, 15, 0.2);
    EXPECT_NEAR(writes[2].time - writes[1].time, 15, 0.2);
    EXPECT_EQ(game.CountLogged("Sending process is complete"), 1);
    EXPECT_EQ(Storage().SendDataToServerLogs().MinSendedChangesCount(), int(batches[2].Items().size()));
}

TEST_F(Cloud, NeitherAChangeOnTheWayNorAKillLosesAValue)
{
    Queue250();
    SaveServicePrefs::SetString("wild", "NaN");
    // The batch hangs with "entry 0" still at 0, and the value changes to 77 while it is on its
    // way. The answer then confirms the 0, and that must not take the 77 out of the queue.
    server.Script("/v2/storage?", {Fault::NoAnswer});
    Storage().EnableCloudSaves();
    game.Run(1);
    SaveServicePrefs::SetInt("entry 0", 77);
    server.Mend();
    game.Run(1);
    EXPECT_EQ(OnServer("{external}default", "entry 0"), "\"0\"");
    // The queue lives in the save, so without this the kill would take the change to 77 with it.
    User::GetData().SaveData();

    game.KillAndRestart();
    // Was confirmed before the kill and so must not be queued again, while 77 goes up with the
    // loop in the wait below.
    EXPECT_EQ(Queued("entry 1"), "");
    game.Run(10 + 60);
    EXPECT_EQ(OnServer("{external}default", "entry 0"), "\"77\"");
    EXPECT_EQ(OnServer("{external}default", "entry 245"), "\"245\"");
    EXPECT_EQ(OnServer("{external}default", "wild"), "none");
    EXPECT_EQ(game.CountLogged("Найдено NaN значение. Key:wild"), 1);
}

TEST_F(Cloud, ABatchLeavesWhenTheDiskHasItAndTheGameGoesOnMeanwhile)
{
    game.Run(20);
    SendAll();
    const auto standstills = std::make_shared<int>(0); // the game saves once more when this test is over
    // Counts the saves that hold the game up until they are written. The batch must reach the disk
    // without one.
    User::GetData().onDataSavedSynchronius.Add(game.engine.get(), [standstills] { ++*standstills; });
    server.ForgetRequests();
    SaveServicePrefs::SetInt("entry", 7);
    Storage().ForceSendSaveBatch();
    ASSERT_TRUE(game.RunUntil([this] { return !Batches().empty(); }));
    EXPECT_EQ(*standstills, 0);
    // Read at the moment the batch arrives, so the file must already have the value. The file
    // holds it without the quotes that the server's copy has.
    EXPECT_EQ(GlobalSave::Read(Files::Read(game.saveFile)).ExternalSaves().saveDatas["entry"], "7");
}

TEST_F(Cloud, NothingThatHappensBeforeTheDiskHasWrittenHoldsABatchUpForEver)
{
    int value = 0;
    // Starts from an empty queue, changes one entry, forces a batch and lets something happen a
    // few frames later. The value grows with each call so that there is a change to send each
    // time.
    const auto sendAnd = [&](const std::function<void()>& happen, int frames) {
        SendAll();
        SaveServicePrefs::SetInt("entry", ++value);
        Storage().ForceSendSaveBatch();
        game.Run(frames * Game::frame);
        happen();
        EXPECT_TRUE(game.RunUntil([] { return Queued("entry").empty(); })) << value;
    };
    for (const int frames : {0, 1, 2, 3}) {
        sendAnd([] { User::GetData().SaveData(); }, frames);
        sendAnd([] { Scenes::Load("World_2"); }, frames);
    }
    // Every write to /dev/full fails for lack of space, so writing the save under its temporary
    // name breaks. One such failure is logged and the batch still has to leave.
    sendAnd([this] { fs::create_symlink("/dev/full", game.saveFile.string() + ".tmp"); }, 0);
    EXPECT_EQ(game.CountLogged("No space left"), 1);
}

TEST_F(Cloud, WhatFailsOrIsStoppedStaysQueuedAndAFilterSendsOnlyItsOwn)
{
    Queue250();
    // Five failed answers in a row end in a single reported problem, and the entries stay queued
    // for the next attempt.
    server.Script("/v2/storage?", {Fault::Status}, 5);
    Storage().ForceSendSaveBatch();
    game.Run(9);
    EXPECT_EQ(game.CountProblems(), 1);
    server.Script("/v2/storage?", {Fault::NoAnswer});
    Storage().ForceSendSaveBatch();
    game.Run(1);
    // Stops a batch that waits for its answer. It is not confirmed, so all 250 entries have to be
    // there still.
    Storage().StopSendingToCloudStorage();
    game.Run(1);
    EXPECT_EQ(game.CountLogged("Sending process is canceled"), 1);
    EXPECT_GE(Storage().Queue().Objects().size(), 250u);

    Storage().ResumeSendingToCloudStorage();
    // The filter names a collection with its keys. "paid 1" lies in iaps and not in default, so it
    // is left out: entry 7, entry 9 and the mark make three.
    Await(Storage().StartSendingDataToServerAsync({{"{external}default", {"entry 7", "paid 1", "entry 9"}}}));
    EXPECT_EQ(Batches().back().Items().size(), 3u) << "with the mark";
    EXPECT_EQ(Queued("entry 7") + Queued("entry 9"), "");
}

// Follows one user's game from A to B, back to A and to B again. The purse goes from 300 to 280,
// then to 330, and must read the same wherever the copy is loaded.
TEST_F(Cloud, TwoDevicesShareOneGameAndItsGems)
{
    SignIn();
    SkipTo("Room For More");
    game.Run(60); // what step 22 has begun to send
    AddGems(300 - Gems());
    SendAll();

    PutAwayFor("B");
    game.Start();
    game.Run(8);
    server.ForgetRequests();
    // Held through the sign-in, so that he would walk on if the choice did not stop him.
    game.HoldStick({0, 1});
    SignIn();
    EXPECT_EQ(game.CountLogged("№3"), 1);
    EXPECT_EQ(server.Requests("/mails/list").size(), 1u);
    EXPECT_EQ(game.CountLogged("vx_offer_new: metal"), 1) << "letters and offers are now those of A's user";
    EXPECT_TRUE(Reads("MISSION 30"));
    const Vector3 place = Newcomer::Position();
    // Even a forced batch must not leave while the choice is open.
    Storage().ForceSendSaveBatch();
    game.Run(1);
    EXPECT_LT((Newcomer::Position() - place).Length(), 0.01f) << "the choice stops him";
    EXPECT_TRUE(Batches().empty());
    game.ReleaseStick();
    Press("Load");
    WaitForTheValley();
    EXPECT_EQ(Step().Owner().name, "Room For More");
    EXPECT_EQ(Gems(), 300);
    User::GetData().RemoveMoneys(20, MoneyType::HardCurrency);
    game.Run(1);
    EXPECT_EQ(game.CountProblems(), 0);

    PutAwayFor("A");
    // A still has its 300 gems at the same quest as the copy. Equal progress must not pass for
    // equal games, so A has to be asked as well.
    server.ForgetRequests();
    StartUpToTheChoice();
    EXPECT_EQ(KVN_Storage::LocalProgress().GlobalLevelID, Storage().CloudProgress().GlobalLevelID);
    game.Run(20);
    EXPECT_TRUE(Batches().empty()) << "one copy never holds parts of two games";
    Press("Load");
    WaitForTheValley();
    EXPECT_EQ(Gems(), 280);
    // Without the server, 10 are spent and 60 bought: 280 - 10 + 60 = 330. The server's 280 is
    // older and must not bring back the 10 or swallow the 60.
    server.isDown = true;
    game.Restart();
    User::GetData().RemoveMoneys(10, MoneyType::HardCurrency);
    IAPHandler::BuyGems(60, "test");
    server.isDown = false;
    game.KillAndRestart();
    game.Run(11);
    EXPECT_EQ(Gems(), 330) << "what he has spent stays spent";

    PutAwayFor("B");
    StartUpToTheChoice();
    Press("Load");
    WaitForTheValley();
    EXPECT_EQ(Gems(), 330);
}

TEST_F(Cloud, ACopyFromANewerVersionIsPutAsideBeforeAnOlderOneGoesOnWithIt)
{
    SignIn();
    // Applies to this engine alone. The game started on B has the real version again, and so finds
    // the copy to be newer than itself.
    game.engine->Shared<GameFile>().version = "999.0";
    SaveServicePrefs::SetString("kite", "red");
    PlayAndSend("Shelter");
    EXPECT_EQ(Batches().back().Items().front().Find("key")->AsText(), "save_game_version")
        << "half of it could be taken for an older game's";

    GoOnAt("B");
    EXPECT_TRUE(game.RunUntil([] { return Reads("Your save is from a newer version"); }));
    // The file put aside has to hold the copy as it came, with the other version's number, before
    // the game here goes on with it.
    const GlobalSave kept = GlobalSave::Read(Files::Read(game.saveFile.string() + ".newer-1"));
    EXPECT_EQ(*kept.ExternalSaves().saveDatas.Find("kite"), "red");
    EXPECT_EQ(*kept.ExternalSaves().saveDatas.Find("save_game_version"), "999.0");
    SendAll();
    EXPECT_EQ(OnServer("{external}meta", "save_game_version"), '"' + GameFile::Get().version + '"');
    EXPECT_EQ(OnServer("{external}default", "newer_save_untold"), "none");

    // B has sent the copy under the present version, so C has nothing to be told.
    GoOnAt("C");
    EXPECT_FALSE(Reads("Your save is from a newer version"));
}

TEST_F(Cloud, WhoGoesOnWithAnotherDeviceAfterATaskHasWhatHeHasPaidFor)
{
    SignIn();
    PlayAndSend("Burning Cart");
    Storage().ForceTrackEntireSave(); // so that much waits
    // The task is paid for and completed without any forced send. Although the whole save waits in
    // the queue, five seconds have to be enough for the payment to go up.
    GivePriceOf(Place("Burning Cart"));
    BuyAt(Place("Burning Cart"));
    ASSERT_TRUE(game.RunUntil([] { return Step().Owner().name != "Burning Cart"; }));
    game.Run(5);

    GoOnAt("B");
    EXPECT_EQ(Carried("Water"), 0);
    EXPECT_NE(Step().Owner().name, "Burning Cart");
    game.Launch();
    EXPECT_TRUE(game.RunUntil([] { return Storage().IsInitCompleted(); })) << "he is not asked once more";
}

TEST_F(Cloud, HisBagNeverGoesUpWithoutWhatHeHasPaidWithIt)
{
    SignIn();
    PlayAndSend("Burning Cart");
    // Puts water into the bag and the matching entry beside it, then saves, so the two belong to
    // one state.
    const auto pay = [](int price) {
        Give("Water", price);
        SaveServicePrefs::SetInt("paid", price);
        User::GetData().SaveData();
    };
    const int batches = game.CountLogged("Start sending save batch");
    pay(1);
    // Asking for the offers starts a batch. The second payment falls into it, once the log shows
    // that it has begun.
    StartRoutine(Storage(), OffersService::SendConditionsDataAsync());
    ASSERT_TRUE(game.RunUntil([&] { return game.CountLogged("Start sending save batch") > batches; }));
    pay(2);
    game.Run(2);
    // Either both still wait or both have gone; one without the other would be a bag without its
    // payment on the server.
    EXPECT_EQ(Queued("paid").empty(), Queued("player-inventory").empty());
}

TEST_F(Cloud, WhatHeHasJustPickedUpIsInHisBagOnAnotherDevice)
{
    SignIn();
    PlayAndSend("Shelter");
    ASSERT_EQ(Carried("Plank"), 0);
    Scenes::RequireObject("Terrace Nodes", SceneObject::Search::All).SetActive(true);
    PlayerRoot::Find()->SetPosition({-7, 2.4f, 34}); // at two bundles, which are then gone for good
    game.Run(1);
    const int planks = Carried("Plank");
    EXPECT_GT(planks, 0);
    // The one call here that sends anything after the planks are picked up, so it has to take the
    // bag along.
    Await(OffersService::SendConditionsDataAsync());

    GoOnAt("B");
    EXPECT_EQ(Carried("Plank"), planks);
}

// A gets 500 gems and a day of VIP, B 5 gems in a later purse. Choosing a game on either side must
// not cost him what he has gained on the other.
TEST_F(Cloud, OfTwoPursesHeKeepsAllThatHeHasGainedAndTheLongerVip)
{
    SignIn();
    IAPHandler::EnableVIP(true, 24 * 3600, false);
    AddGems(500 - Gems());
    PlayAndSend("Shelter");
    PutAwayFor("B");
    game.Start();
    AddGems(5 - Gems());
    game.Restart(); // now his purse here is the newer one
    SignIn();
    Press("Keep");
    Press("Delete copy");
    WaitForTheValley();
    // 500 from A and 5 from B make 505, though B's purse is the newer one. The second round shows
    // that a restart does not add them again.
    for (int start = 0; start < 2; ++start) {
        EXPECT_EQ(Gems(), 505);
        EXPECT_TRUE(IAPHandler::HasVIP());
        game.KillAndRestart();
    }
    User::GetData().RemoveMoneys(100, MoneyType::HardCurrency);
    Storage().EnableCloudSaves();
    SendAll();

    PutAwayFor("A");
    server.isDown = true;
    game.Start();
    // A still has 500 and buys 50 without the server, while the copy stands at 505 - 100 = 405.
    IAPHandler::BuyGems(50, "test");
    IAPHandler::EnableVIP(true, 48 * 3600, false);
    server.isDown = false;
    StartUpToTheChoice();
    Press("Load");
    WaitForTheValley();
    // 405 from the copy and the 50 bought here make 455; neither A's own 550 nor the copy's 405
    // alone would be right. Of the two VIP times the longer one counts, so nearly 48 hours are
    // left.
    for (int start = 0; start < 2; ++start) {
        EXPECT_EQ(Gems(), 455);
        EXPECT_GT(DiNodeExternal::Get<VipCustomTimerService>()->SecondsLeft(), 47 * 3600);
        game.KillAndRestart();
    }
    SendAll();
    PutAwayFor("B");
    game.Start();
    EXPECT_EQ(Gems(), 455);
}

TEST_F(Cloud, AGemThatHeEarnsWhileASlowServerAnswersDoesNotReplaceItsPurse)
{
    AddGems(40 - Gems());
    SendAll();
    game.Run(10);
    WritePurse(500);
    PlayWithASilentServer();
    // This makes the local purse of 41 the latest one before the server's 500 is read. The gem has
    // to be added to the 500 instead of replacing it.
    AddGems(1);
    server.Mend();
    game.Run(1);
    EXPECT_EQ(Gems(), 501);
}

TEST_F(Cloud, HisFirstGemsAndVipAreShownAlsoWhenTheyComeWhileHePlays)
{
    WritePurse(70);
    Await(Backend().Client().WriteStorageObjectsAsync(
        Backend().Session(), {{"{external}iaps", "Vip", "\"1\""},
                              {"{external}iaps", "noads_vip", "\"1\""},
                              {"{external}iaps", "vip_timestamp", '"' + Timestamps::GetTimestampString(3600) + '"'}}));
    // The local game has neither gems nor VIP, so the display is hidden at first. The answer comes
    // while he plays, and has to bring it up and announce the VIP once.
    PlayWithASilentServer();
    EXPECT_FALSE(Shown<Element>("Rubies"));
    int tellings = 0;
    IAPHandler::onVipEnabled.Add(game.engine.get(), [&] { ++tellings; });
    server.Mend();
    game.Run(1);
    EXPECT_TRUE(Shown<Element>("Rubies"));
    EXPECT_EQ(tellings, 1);
}

TEST_F(Cloud, TheGemsOfAnOlderSaveAreNotCountedTwice)
{
    AddGems(40 - Gems());
    PlayAndSend("Shelter");
    Mark("of another game");
    // Takes away the record of gained gems, here on the server and below in the file, as in a save
    // that has none. Its key is asked for while the game still runs. Both purses hold the same 40,
    // which must not become 80.
    Await(Backend().Client().DeleteStorageObjectsAsync(Backend().Session(),
                                                       {{"{external}iaps", GainedGems::Load().ToObject().key}}));
    game.engine.reset();
    GlobalSave save = GlobalSave::Read(Files::Read(game.saveFile));
    ASSERT_TRUE(save.ExternalSaves().saveDatas.Remove("cloud_saves_gems"));
    Files::Write(game.saveFile, save.Write());
    StartUpToTheChoice();
    Press("Load");
    WaitForTheValley();
    EXPECT_EQ(Gems(), 40);
}

// The copy's quest lies behind that of the game on B, and is offered all the same because it
// belongs to another user's game.
TEST_F(Cloud, AnotherUsersCopyIsOfferedWhateverItsQuestUntilHeHasAnswered)
{
    SignIn();
    SaveServicePrefs::SetInt("of_a", 1);
    PlayAndSend("Campfire");
    PutAwayFor("B");
    game.Start();
    PlayAndSend("Shelter");
    SignIn();
    EXPECT_TRUE(Shown<Button>("Load"));

    // Launching without an answer does not count as one: the choice has to come back.
    StartUpToTheChoice();
    Press("Keep");
    Press("Delete copy");
    WaitForTheValley();
    game.Run(10 + 60);
    EXPECT_EQ(OnServer("{external}default", "of_a"), "none");

    PutAwayFor("A");
    StartUpToTheChoice();
    Press("Load");
    WaitForTheValley();
    EXPECT_EQ(Step().Owner().name, "Shelter") << "all of B's game went up, though it had been sent before";
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Cloud, EachGameThatACopyReplacesStaysOnTheDiskAsHeHasLeftIt)
{
    SignIn();
    PlayAndSend("Shelter");
    PutAwayFor("B");
    game.Start();
    std::vector<std::string> replaced;
    // The file is read when the log says that the local data is about to go, which is the state
    // that has to be put aside. The five planks make each of the two games differ from the other.
    const auto load = [&] {
        Give("Plank", 5);
        Press("Load");
        const int restarts = game.CountLogged("Start removing local save data");
        ASSERT_TRUE(game.RunUntil([&] { return game.CountLogged("Start removing local save data") > restarts; }));
        replaced.push_back(Files::Read(game.saveFile));
        WaitForTheValley();
    };
    SignIn();
    load();
    CloudSaveController::ForceShowPopupStatic(); // he changes his mind at once
    load();
    game.KillAndRestart();
    // Later saves must neither overwrite nor renumber the files put aside: replaced-1 holds the
    // first game, replaced-2 the second.
    for (int save = 0; save < 3; ++save) User::GetData().SaveData();
    for (const int number : {1, 2})
        EXPECT_EQ(Files::Read(game.saveFile.string() + ".replaced-" + std::to_string(number)), replaced[number - 1]);
    EXPECT_NE(replaced[0], replaced[1]);
}

TEST_F(Cloud, WhoseOwnGameCannotBePutAsideKeepsItAndTheCopyStaysTheOtherDevices)
{
    SignIn();
    PlayAndSend("Shelter");
    const std::string mark = OnServer("{external}default", "cloud_saves_mark");
    PutAwayFor("B");
    game.Start();
    Give("Plank", 5);
    // A folder that is not empty stands where the temporary file should go, so the local game
    // cannot be put aside. Loading then has to be given up before anything is replaced, and the
    // copy keeps its mark.
    fs::create_directories(game.saveFile.string() + ".replaced-1.tmp/in the way");
    SignIn();
    Press("Load");
    WaitForTheValley();
    EXPECT_EQ(Carried("Plank"), 5);
    EXPECT_EQ(OnServer("{external}default", "cloud_saves_mark"), mark);
}

// Both devices are signed in as one user but hold different games. B replaces the copy first, then
// A does, and in the end B loads it: it must have all of A's game and no entry of B's.
TEST_F(Cloud, TwoGamesOfOneUserNeverBecomeOne)
{
    SignIn();
    SaveServicePrefs::SetInt("of_a", 1);
    PlayAndSend("Shelter");

    PutAwayFor("B");
    game.Start();
    SignIn();
    Press("Keep");
    Press("Delete copy");
    WaitForTheValley();
    SaveServicePrefs::SetInt("of_b", 1);
    PlayAndSend("Campfire");

    PutAwayFor("A");
    StartUpToTheChoice(); // though A is further
    // While A has not answered, the copy is B's. Twenty seconds without a batch show that nothing
    // of A is mixed into it.
    server.ForgetRequests();
    game.Run(20);
    EXPECT_TRUE(Batches().empty());
    Press("Keep");
    Press("Delete copy");
    WaitForTheValley();
    game.Run(10 + 60);

    PutAwayFor("B");
    StartUpToTheChoice();
    Press("Load");
    WaitForTheValley();
    EXPECT_EQ(Step().Owner().name, "Shelter");
    EXPECT_TRUE(SaveServicePrefs::HasKey("of_a"));
    EXPECT_FALSE(SaveServicePrefs::HasKey("of_b"));
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Cloud, WhoWakesAfterAnotherDeviceHasReplacedTheCopySendsNothingIntoIt)
{
    PlayAndSend("Shelter");
    Mark("of another game");
    AddGems(1);
    // Long enough for the sending loop to come round by itself. The foreign mark has to stop it
    // quietly, with the gem still queued and no problem reported.
    game.Run(300 + 15);
    EXPECT_TRUE(Batches().empty());
    EXPECT_NE(Queued("Ruby_value"), "");
    EXPECT_EQ(game.CountProblems(), 0);
    StartUpToTheChoice();
}

TEST_F(Cloud, WhoGoesOnWithAnotherDeviceWhileABatchIsOnItsWayFindsNothingOfThisOneThere)
{
    PlayAndSend("Shelter");
    const std::string own = SaveServicePrefs::GetString("cloud_saves_mark");
    // The absence begins before any request, or after the read, the listing or the write has been
    // seen. The empty text stands for the first case and ends the wait below at once.
    for (const char* underWay : {"", "/v2/storage/read", "/v1/storage/keys", "PUT /v2/storage?"}) {
        game.Restart();
        ASSERT_TRUE(game.RunUntil([] { return Storage().IsInitCompleted(); }));
        server.ForgetRequests();
        server.Script("/v2/storage?", {Fault::CutBeforeWork}); // no connection outlasts his absence
        SaveServicePrefs::Increment("later");
        SaveService::OnRemoveSceneEvent.RaiseGuarded("World_2"); // whose objects the server then has to delete
        Storage().ForceSendSaveBatch();
        game.RunFrame(); // the batch waits until the scene has read its records
        ASSERT_TRUE(game.RunUntil([&] { return !*underWay || !server.Requests(underWay).empty(); }));

        game.engine->SetFocus(false);
        // Also clears the list of requests, so those made before the absence do not count in the
        // check below.
        MarkElsewhere("of another game");
        // One frame that lasts an hour stands for the time he was away.
        game.RunFrame(3600);
        game.engine->SetFocus(true);
        game.Run(20);
        EXPECT_TRUE(Batches().empty() && server.Requests("/v2/storage/delete").empty()) << underWay;
        EXPECT_EQ(game.CountProblems(), 0);
        server.Mend();
        // Gives the copy its own mark back, so that the next round starts from a game that may
        // send again.
        Mark(own);
    }
}

TEST_F(Cloud, WhoBringsAnOlderFileAlongMayGoOnWithTheNewerCopy)
{
    PlayAndSend("Shelter");
    game.engine.reset();
    // The state before "later" was added. Put back after the send, it is behind its own copy
    // though the quests are equal, and the copy still has to be offered.
    const std::string older = Files::Read(game.saveFile);
    game.Start();
    SaveServicePrefs::SetInt("later", 1);
    SendAll();
    game.engine.reset();
    Files::Write(game.saveFile, older);
    StartUpToTheChoice(); // with equal quests
    Press("Load");
    WaitForTheValley();
    EXPECT_TRUE(SaveServicePrefs::HasKey("later"));
}

TEST_F(Cloud, NoKillNoLostAnswerAndNoFullDiskMakesHisOwnCopyThatOfAnotherGame)
{
    PlayAndSend("Shelter");
    const Fault faults[] = {{Fault::CutAfterWork}, {Fault::CutBeforeWork}, {Fault::Status, 400}};
    // Twelve turns mix three faults, one or five of them in a row, with a full disk in turns 1, 6
    // and 11. The time before the kill grows with the square of the turn, from 0 to about 6
    // seconds, so it hits different stages of a send.
    for (int turn = 0; turn < 12; ++turn) {
        server.Script("/v2/storage?", faults[turn % 3], turn % 2 ? 5 : 1);
        SaveServicePrefs::SetInt("turn", turn);
        if (turn % 5 == 1) fs::create_symlink("/dev/full", game.saveFile.string() + ".tmp");
        Storage().ForceSendSaveBatch();
        game.Run(0.05 * turn * turn);
        game.KillAndRestart();
        server.Mend();
        // The start ends by itself only if he is not asked to choose, so this shows that the copy
        // is still taken for his own.
        ASSERT_TRUE(game.RunUntil([] { return Storage().IsInitCompleted(); })) << turn;
        if (turn % 4 == 0) SendAll();
    }
}

// The first page leads to cursor 2, the second to cursor 0, and that is followed too, since 0 does
// not mean the end. The third answer names cursor 2 again, which was already used, and there the
// reading has to stop although the server would repeat it for ever.
TEST_F(Cloud, AListThatComesInPagesIsReadToItsEnd)
{
    Await(Backend().Client().WriteStorageObjectsAsync(
        Backend().Session(), {{"{test}", "a", "1"}, {"{test}", "b", "1"}, {"{test}", "c", "1"}}));
    const std::string first = R"({"objects":[{"collection":"{test}","key":"a"}],"cursor":"2"})";
    server.Script("/storage/keys", {Fault::Body, 200, first});
    server.Script("/storage/keys",
                  {Fault::Body, 200, R"({"objects":[{"collection":"{test}","key":"b"}],"cursor":"0"})"});
    server.Script("/storage/keys", {Fault::Body, 200, first}, BackendListener::always);
    EXPECT_TRUE(Await(Storage().RemoveCloudData({"{test}"}, {})));
    // a and b were listed and are deleted. c was on no page and stays.
    EXPECT_EQ(OnServer("{test}", "a") + OnServer("{test}", "b") + OnServer("{test}", "c"), "nonenone1");
    EXPECT_EQ(server.Requests("/storage/keys").back().request.body, R"({"cursor": "0","limit":10000})");
}

// The mark is removed from both the server and the file. Two missing marks must not pass for two
// different games: no choice appears and sending goes on.
TEST_F(Cloud, AGameFromBeforeThereWereMarksGoesOnWithItsCopy)
{
    PlayAndSend("Shelter");
    Await(
        Backend().Client().DeleteStorageObjectsAsync(Backend().Session(), {{"{external}default", "cloud_saves_mark"}}));
    game.engine.reset();
    GlobalSave save = GlobalSave::Read(Files::Read(game.saveFile));
    ASSERT_TRUE(save.ExternalSaves().saveDatas.Remove("cloud_saves_mark"));
    Files::Write(game.saveFile, save.Write());

    game.Launch();
    ASSERT_TRUE(game.RunUntil([] { return Storage().IsInitCompleted(); }));
    EXPECT_FALSE(Shown<Button>("Load"));
    WaitForTheValley();
    SaveServicePrefs::SetInt("later", 1);
    SendAll();
    EXPECT_EQ(OnServer("{external}default", "later"), "\"1\"");
}

TEST_F(Cloud, AHalfDeletedCopyIsOfferedToNobodyAndTheRestGoesAtTheNextStart)
{
    PlayAndSend("Shelter");
    std::vector<StorageObject> old;
    // So many that one deleting request does not take them all. The first goes through and the
    // next is refused, which leaves the copy half deleted.
    for (int i = 0; i < 1000; ++i) old.push_back({"{external}old", std::to_string(i), "1"});
    Await(Backend().Client().WriteStorageObjectsAsync(Backend().Session(), old));
    LoseTheSave();
    StartUpToTheChoice();
    server.ForgetRequests();
    Press("Keep");
    Press("Delete copy");
    ASSERT_TRUE(game.RunUntil([this] { return server.Requests("/v2/storage/delete").size() == 1; }));
    server.Script("/v2/storage/delete", {Fault::Status, 400});
    WaitForTheValley();
    EXPECT_EQ(game.CountProblems(), 1);
    EXPECT_EQ(OnServer("{external}old", "999"), "1");

    // The remainder must not be offered as a copy, and this start has to finish the deletion.
    game.Launch();
    ASSERT_TRUE(game.RunUntil([] { return Storage().IsInitCompleted(); }));
    EXPECT_FALSE(Shown<Button>("Load"));
    EXPECT_EQ(OnServer("{external}old", "999"), "none");
}

TEST_F(Cloud, ASilentServerHoldsNobodyUpWhoHasNothingToChoose)
{
    AddGems(40);
    SendAll();
    // A purse of 70 with a timestamp that makes it the newer one, so that it shows whether the
    // server's answer has been taken.
    Await(Backend().Client().WriteStorageObjectsAsync(
        Backend().Session(),
        {{"{external}iaps", "Ruby_value", "\"70\""}, {"{external}iaps", "persistant_data_timestamp", "\"2e9\""}}));
    game.Launch();
    server.ForgetRequests();
    // Waits for the read to be under way before the silence begins, so the start is caught with a
    // question open. The scene has to come within the limit all the same, with the local 40 gems.
    ASSERT_TRUE(game.RunUntil([this] { return server.Requests("/v2/storage/read").size() == 1; }));
    server.Script("/", {Fault::NoAnswer}, BackendListener::always);
    ASSERT_TRUE(game.RunUntil([] { return Scenes::GetActive() == "World_2"; }, 8));
    EXPECT_FALSE(Storage().IsInitCompleted());
    EXPECT_EQ(Gems(), 40);
    server.Mend();
    game.Run(1);
    EXPECT_TRUE(Storage().IsInitCompleted());
    EXPECT_EQ(Gems(), 70);
}

TEST_F(Cloud, AVipBoughtOfflineOutlastsTheServersOlderState)
{
    // Puts the state without VIP on the server first. What is bought while it is down is later
    // than that and has to last through the next start with the server back.
    IAPHandler::DisableVIP(false);
    AddGems(1);
    SendAll();
    server.isDown = true;
    game.Restart();
    IAPHandler::EnableVIP(true, 3600, false);
    server.isDown = false;
    game.KillAndRestart();
    EXPECT_TRUE(IAPHandler::HasVIP());
}

TEST_F(Cloud, AVipThatAWrongClockHadEndedComesBackOnce)
{
    IAPHandler::EnableVIP(true, 3600, false);
    SendAll();
    const double now = Time::Utc();
    server.isDown = true;
    // Thirty days ahead the hour of VIP is long over. The server is down, so it does not learn of
    // this and still holds the true end.
    StartAt(now + 30 * 86400);
    game.Run(1);
    EXPECT_FALSE(IAPHandler::HasVIP());
    server.isDown = false;
    StartAt(now + 60);
    game.Run(1);
    // The clock is right again and a minute has passed since the purchase: 3600 - 60 = 3540
    // seconds.
    EXPECT_NEAR(DiNodeExternal::Get<VipCustomTimerService>()->SecondsLeft(), 3540, 60);
}

TEST_F(Cloud, GemsThatAreNoCountAreNotTaken)
{
    AddGems(40);
    SendAll();
    // Among them a fraction, a number too large for a 32-bit int, and an object. Each is refused
    // with one reported problem, and the local 40 stay.
    for (const char* value : {"\"\"", "\"2.5\"", "\"99999999999\"", "{}"}) {
        Await(Backend().Client().WriteStorageObjectsAsync(Backend().Session(),
                                                          {{"{external}iaps", "Ruby_value", value}}));
        game.Restart();
        EXPECT_EQ(Gems(), 40) << value;
        EXPECT_EQ(game.CountProblems(), 1) << value;
    }
}

TEST_F(Cloud, ACopyThatCannotBeMigratedDoesNotReplaceTheLocalGame)
{
    PlayAndSend("Shelter");
    // A migration step that is no number leaves open which migrations the copy still needs. The
    // load has to be refused, and the start does not count as completed.
    Await(Backend().Client().WriteStorageObjectsAsync(Backend().Session(),
                                                      {{"{external}migrations", "migration_step", "\"soon\""}}));
    LoseTheSave();
    StartUpToTheChoice();
    Press("Load");
    WaitForTheValley();
    EXPECT_NE(Step().Owner().name, "Shelter");
    EXPECT_FALSE(Storage().IsInitCompleted());
}

TEST_F(Cloud, AfterAFailedRestoreTheLocalGameGoesOnAndNothingIsSent)
{
    PlayAndSend("Shelter");
    LoseTheSave();
    // Gives him a local game of his own, begun without the server and known by its five planks,
    // before any load is tried.
    server.isDown = true;
    game.Start();
    Give("Plank", 5);
    server.isDown = false;

    // A refusal, an answer without objects though a copy exists, and objects whose key and value
    // have the wrong types. After each the local game goes on with one reported problem.
    for (const Fault& fault : {Fault{Fault::Status, 400}, Fault{.kind = Fault::Body, .body = R"({"objects":[]})"},
                               Fault{.kind = Fault::Body, .body = R"({"objects":[{"key":3,"value":[]}]})"}}) {
        StartUpToTheChoice();
        server.Script("/v2/storage/read", fault);
        server.ForgetRequests();
        Press("Load");
        WaitForTheValley();
        EXPECT_EQ(Carried("Plank"), 5);
        EXPECT_EQ(game.CountProblems(), 1);
        // Even with cloud saving switched on and a gem to send, nothing may go up after the failed
        // load, or the copy that could not be read would be overwritten.
        Storage().EnableCloudSaves();
        AddGems(1);
        game.Run(20);
        EXPECT_TRUE(Batches().empty());
    }
}

}
