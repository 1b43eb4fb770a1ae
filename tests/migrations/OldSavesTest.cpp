/*
 * Launches the game on saves of older versions and checks what the migration steps make of them. A
 * save is built from short records or read from a file; Migrate runs the game until the steps are
 * done and reads the save file back, and Entry and InBag then look into that result. A step is
 * known by its position in the outcome, and the entry "migration_step" in a save makes the run
 * begin at a later one. Some tests play on into a scene to see whether the game understands the
 * records, and the last one needs no game at all.
 */
#include "engine/platform/Files.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "migrations/MigrationSnapshotApplier.hpp"
#include "migrations/records/PlayerInventoryMigrationUtility.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/document/GlobalSaveConfig.hpp"
#include "save/keys/SceneSaveKeysContainer.hpp"
#include "save/migration/SaveSystemStartup.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "support/Item.hpp"
#include "support/Newcomer.hpp"
#include "support/TaskOf.hpp"
#include <algorithm>
#include <gtest/gtest.h>
#include <map>
#include <set>

namespace {

using Entries = std::map<std::string, std::string>;
using Positions = std::vector<int>;

// The key of an entry outside the scenes. The quest keys below belong to the entries of World_2.
const std::string harrowton = "expedition_Harrowton Expedition.data";
const std::string towerQuest = "4151539640532753023-2454109935264653652";
const std::string metalPlateQuest = "4151539640532753023-7179281841765381771";
const std::string secondSequenceQuest = "4151539640532753023-7490749716753185321";
const std::string tailQuest = "4151539640532753023-550002015663515704";
const std::string bikeQuest = "4151539640532753023-5869744291405499698";
const std::string done = "{'isDone':true}", notDone = "{'isDone':false}";

/// Records are written here with single quotes.
std::string Quoted(std::string text)
{
    // Every single quote is replaced, so a record cannot contain an apostrophe. What Nested has
    // escaped before passes through unchanged, as it has only double quotes left.
    std::ranges::replace(text, '\'', '"');
    return text;
}

/// A record as the text inside another.
std::string Nested(const std::string& record) { return Json(Quoted(record)).Write(); }

// Builds the two places where a save keeps its entries: one for the whole game, and one for each
// scene. Values are stored as text even when they are JSON records themselves, as the game writes
// them.
Json MakeSave(const Entries& external, const std::map<std::string, Entries>& scenes = {})
{
    Json save = Json::Parse(R"({"ScenesSaves":{},"ExternalSaves":{"saveDatas":{}}})");
    for (const auto& [key, text] : external) MigrationAction::GetExternalSavesToken(save).Set(key, Quoted(text));
    for (const auto& [scene, entries] : scenes) {
        // Set gives back the stored value, so the chain ends at the inner object. A scene without
        // entries still gets an empty one.
        Json& stored = save.Find("ScenesSaves")->Set(scene, Json::Object()).Set("saveDatas", Json::Object());
        for (const auto& [key, text] : entries) stored.Set(key, Quoted(text));
    }
    return save;
}

// A slot is a record kept as text inside a record that is kept as text, so it has to be escaped
// once more than the bag around it. The type name is a made-up one, to show whether a step
// replaces it.
std::string Bag(const std::vector<std::string>& slots)
{
    std::string items;
    for (const std::string& slot : slots)
        items += (items.empty() ? "" : ",") + ("{'slotTypeName':'Old','slotDataJson':" + Nested(slot) + "}");
    return "{'inventoryItems':[" + items + "]}";
}

// The path is relative, so the tests have to run in the folder that contains "tests".
Json FirstVersionSave() { return Json::Parse(Files::Read("tests/migrations/shelter-0.1.json")); }

class OldSaves : public testing::Test {
protected:
    /// Starts the game on it, but stays in the loading scene. Gives the steps that have applied.
    Positions Migrate(const Json& save)
    {
        game.Launch(save.Write());
        game.RunUntil(&SaveSystemStartup::IsMigrationDone);
        // Read from the file rather than from memory, so this is what the next start of the game
        // would find.
        migrated = Json::Parse(Files::Read(game.saveFile));
        return Applied();
    }
    static const MigrationResult& Outcome() { return SaveSystemStartup::MigrationResultInfo(); }
    // Results stand in the order of the steps, skipped ones included, so a position here is the
    // number of the step.
    static std::string Said(int position) { return Outcome().ActionsResult.Members()[position].value.AsText(); }
    static Positions Applied()
    {
        // Covers the positions 0 to 27. Tests of later steps compare the entries instead.
        constexpr int stepsOfTheseTests = 28; // a later one may apply, too, and has a test of its own
        Positions applied;
        for (int i = 0; i < std::min(stepsOfTheseTests, int(Outcome().ActionsResult.Members().size())); ++i)
            if (Said(i).starts_with("Status: APPLY")) applied.push_back(i);
        return applied;
    }

    /// "none" when there is no such entry.
    std::string Entry(const std::string& key, const std::string& scene = "")
    {
        const Json* const entry =
            MigrationAction::FindValue(scene.empty() ? &MigrationAction::GetExternalSavesToken(migrated)
                                                     : MigrationAction::GetSceneSavesToken(migrated, scene),
                                       key);
        return entry ? entry->ToText() : "none";
    }
    /// Of each entry of the bag, one after the other.
    std::string InBag(std::string_view member)
    {
        std::string values;
        const Json bag = Json::Parse(Entry("player-inventory"));
        // Every item needs the member, since what Find gives is used without a look.
        for (const Json& item : bag.Find("inventoryItems")->Items()) values += item.Find(member)->AsText();
        return values;
    }

    Game game;
    // Replaced by each Migrate; Entry and InBag need one before them.
    Json migrated;
};

int Carried(std::string_view item) { return Newcomer::Carried(*Item(item)); }

TEST_F(OldSaves, APlayerOfTheFirstVersionGoesOnWhereHeWasAndGetsALetter)
{
    // A new game starts with this number set to the count of all steps. It has to be read before
    // the old save is loaded over it.
    const int stepsThatANewGameSkips = SaveServicePrefs::GetInt("migration_step");

    game.Start(FirstVersionSave().Write());
    EXPECT_TRUE(Outcome().IsSucceded);
    ASSERT_EQ(int(Outcome().ActionsResult.Members().size()), stepsThatANewGameSkips);
    // Only two steps have something to do for this save; the others must leave it alone.
    EXPECT_EQ(Applied(), (Positions{17, 21}));
    EXPECT_EQ(Outcome().ActionsResult.Members()[22].key, "22_MigrationSnapshotApplier");
    EXPECT_EQ(Said(22), "Status: SKIP. Info: Not founded keys to apply");
    EXPECT_EQ(Newcomer(game).ReadTask(), TaskOf("Shelter"));
    EXPECT_EQ(Carried("Wood"), 12);
    EXPECT_EQ(Carried("Stone"), 19);
    EXPECT_EQ(User::GetData().GetMoneys(), 5);
    EXPECT_EQ(game.CountProblems(), 0);

    // The number of steps done is saved with the game, so a second start applies none of them, and
    // what the first one changed is still there.
    game.Restart();
    EXPECT_FALSE(SaveSystemStartup::IsMigrationApplied());
    EXPECT_NE(SaveServicePrefs::GetString("player-inventory").find("Pickaxe"), std::string::npos);
    EXPECT_EQ(SaveServicePrefs::GetInt("cloud_saves_need_force_track"), 1);
    EXPECT_EQ(SaveServicePrefs::GetString("local_mail_meta"),
              Quoted("{'data':[{'id':'local_major_update_150','fetch':true}]}"));
}

/// With the quest line back at that step. The record of a branch is read only while its step is open.
Json SetBackTo(std::string_view step, Json save)
{
    // The save is taken by value, so the caller's stays as it was and can be set back to another
    // step.
    Json& valley = *MigrationAction::GetSceneSavesToken(save, "World_2");
    std::vector<std::string> later;
    // Once the step itself has been found, the list is no longer empty, and that lets in each
    // later quest as well. This relies on the order in which the entries are stored, and on a step
    // whose own key starts with "quest_". Without such an entry nothing is removed.
    for (const auto& entry : valley.Members())
        if ((entry.key == step || !later.empty()) && entry.key.starts_with("quest_")) later.push_back(entry.key);
    // Removed in a second pass, so that the members do not change while they are being walked
    // through.
    for (const std::string& key : later) valley.Remove(key);
    return save;
}

/// Whoever renames a save key, or a member of a record, loses what old saves hold there, unless a migration renames it,
/// too.
TEST_F(OldSaves, EachKeyAndMemberIsStillKnownByItsName)
{
    const std::set<std::string> droppedOnPurpose{
        // as the test names them, each with its reason
        // a well that is empty
        "World_2 has no save key well_water",
        // the quests of a branch that is done
        "World_2 has no save key old_well_branch_Dig", "World_2 has no save key old_well_branch_Drink",
        "World_2 has no save key harrowton_branch_Lookout", "World_2 has no save key harrowton_branch_Lost Radio"};
    std::set<std::string> unknown;
    // Starts the game in the given scene and gathers two kinds of loss: members that a record has
    // but its type does not, which the log tells, and keys for which the scene has no component.
    const auto load = [&](Json save, const std::string& scene) {
        MigrationAction::GetExternalSavesToken(save).Set("Load_Scene", scene);
        game.Start(save.Write());
        game.Run(0.6); // stockpiles are the last to read their records
        for (const Log::Message& line : game.log)
            if (line.text.find(" has no member ") != std::string::npos) unknown.insert(line.text);

        // Fetched only now, because the container must be the one of the scene just loaded.
        const Ref<SceneSaveKeysContainer> keys = DiNodeExternal::Get<SceneSaveKeysContainer>();
        for (const auto& [key, record] : SaveService::GlobalSave()->Save.GetSceneSave(scene)->saveDatas.Members()) {
            const bool isNode = record.value_or("").find("restoreTime") != std::string::npos; // may go without harm
            if (!isNode && !keys->TryGetComponent(key)) unknown.insert(scene + " has no save key " + key);
        }
    };
    // Each save in this folder is tried with each scene it contains, so a save added here is
    // tested without a change to the code.
    for (const auto& file : std::filesystem::directory_iterator("tests/migrations")) {
        if (file.path().extension() != ".json") continue;
        const Json save = Json::Parse(Files::Read(file.path()));
        for (const auto& scene : save.Find("ScenesSaves")->Members()) load(save, std::string(scene.key));
    }
    // In a finished save the records of these branches are not read, so their names would go
    // unchecked.
    const Json last = Json::Parse(Files::Read("tests/migrations/valley-0.2.json"));
    for (const char* branch : {"quest_old_well", "quest_harrowton"}) load(SetBackTo(branch, last), "World_2");
    // Erasing a name that was not found does nothing, so an exception that is no longer needed is
    // not reported.
    for (const std::string& dropped : droppedOnPurpose) unknown.erase(dropped);
    EXPECT_EQ(unknown, std::set<std::string>{});
}

TEST_F(OldSaves, WhatIsMissingFailsNoStep)
{
    Json withNulls = MakeSave({}, {{"World_2", {{towerQuest, done}}}});
    // An entry that is there but null is a case of its own beside a missing one. The key is given
    // as a plain C string because all elements of the list must have one type.
    for (const std::string key : {harrowton.c_str(), "player-inventory", "local_mail_meta", "vadaderi_branch1"})
        MigrationAction::GetExternalSavesToken(withNulls).Set(key, {});
    MigrationAction::GetSceneSavesToken(withNulls, "World_2")->Set(metalPlateQuest, {});

    // Each save is paired with the steps that should apply. 21 applies to all of them, even to an
    // empty save; 16 needs the tower quest and 19 the tail quest. The expedition records are
    // readable but incomplete and must not set off a repair.
    const std::pair<Json, Positions> cases[] = {
        {MakeSave({}), {21}},
        {MakeSave({{harrowton, "{'Event':null}"}}), {21}},
        {MakeSave({{harrowton, "{'Event':'Tutor 1'}"}}), {21}},
        {MakeSave({{harrowton, "{'Event':'HT7','LevelData':'{}','LevelsData':['{}']}"}}), {21}},
        {MakeSave({}, {{"World_2", {{towerQuest, done}, {secondSequenceQuest, done}}}}), {16, 21}},
        {MakeSave({}, {{"World_2", {{tailQuest, done}, {bikeQuest, done}}}}), {19, 21}},
        {withNulls, {16, 21}},
    };
    for (const auto& [save, applied] : cases) {
        EXPECT_EQ(Migrate(save), applied) << save.Write();
        EXPECT_TRUE(Outcome().IsSucceded) << save.Write();
    }
}

TEST_F(OldSaves, WhatIsUnreadableFailsTheRunAndLeavesTheFileAlone)
{
    // Cut off in the middle, an unknown event, and numbers out of range. In the repaired records
    // further down, "Tutor 1" goes with level 0, so "Tutor 0" would have none.
    for (const char* record :
         {"{'Event':", "{'Event':'Storm'}", "{'Event':'Tutor 0'}", "{'Event':'Tutor 2000000000'}"}) {
        const Json save = MakeSave({{harrowton, record}});
        Migrate(save);
        EXPECT_TRUE(Said(18).starts_with("Status: ERROR")) << record;
        // One failing step discards the work of the whole run: not even the change of step 21,
        // which applies to any other save here, has reached the file.
        EXPECT_EQ(migrated, save);
    }
}

TEST_F(OldSaves, WhoIsCaughtInAHarrowtonSequenceCanFinishIt)
{
    const std::string firstLock = "4151539640532753023-5399135598838163431";
    const std::string secondLock = "4151539640532753023-1139740223922246142";
    // An empty event with a goal already complete and the entrance disabled. The repair has to
    // name the event again and set both flags back.
    const std::string stuck =
        "{'Event':'','Level':3,'LevelData':" + Nested("{'IsDisableEnter':true,'IsGoalComplete':true}") + "}";
    const std::string repaired = Nested("{'IsDisableEnter':false,'IsGoalComplete':false}");
    const auto saveWith = [&](Entries quests) {
        // Both locks start as done, so that the checks can tell which of them a repair has opened
        // again.
        quests.insert({{firstLock, done}, {secondLock, done}});
        return MakeSave({{harrowton, stuck}, {"Load_Scene", "Expedition Harrowton"}},
                        {{"World_2", quests}, {"Expedition Harrowton", {{"door", "open"}}}});
    };

    // The tower quest is done and the metal plate is not, so he is in the first sequence. It gets
    // "Tutor 1", level 0 and its own lock back, while the second lock stays done.
    EXPECT_EQ(Migrate(saveWith({{towerQuest, done}})), (Positions{0, 2, 3, 5, 9, 16, 18, 21}));
    // Steps see what earlier ones have written: the event was empty in the save and has been
    // filled in before step 12 looks at it.
    EXPECT_EQ(Said(12), "Status: SKIP. Info: harrowton 1 quest sequence not completed, and event is Tutor 1");
    EXPECT_EQ(Entry(harrowton),
              Quoted("{'Event':'Tutor 1','Level':0,'LevelData':null,'LevelsData':[" + repaired + "]}"));
    EXPECT_EQ(Entry(firstLock, "World_2") + Entry(secondLock, "World_2"), Quoted(notDone + done));
    EXPECT_EQ(Entry("Load_Scene"), "World_2");
    // Sending him home does not touch what he has left in the expedition.
    EXPECT_EQ(Entry("door", "Expedition Harrowton"), "open");

    // With the metal plate and the second sequence done, it is the second one: "Tutor 2" with
    // level 1. The data of a level stands at its own index, so a null fills the place of level 0.
    EXPECT_EQ(Migrate(saveWith({{towerQuest, done}, {metalPlateQuest, done}, {secondSequenceQuest, done}})),
              (Positions{1, 4, 6, 8, 10, 18, 21}));
    EXPECT_EQ(Said(0), "Status: SKIP. Info: mine metal plate started");
    EXPECT_EQ(Entry(harrowton),
              Quoted("{'Event':'Tutor 2','Level':1,'LevelData':null,'LevelsData':[null," + repaired + "]}"));
    EXPECT_EQ(Entry(firstLock, "World_2") + Entry(secondLock, "World_2"), Quoted(done + notDone));

    // Without the tower quest neither sequence is open. The record stays as it is, and only the
    // scene to load changes.
    EXPECT_EQ(Migrate(saveWith({{towerQuest, notDone}})), (Positions{21, 23})) << "outside he is only sent home";
    EXPECT_EQ(Entry(harrowton), Quoted(stuck));
    EXPECT_EQ(Entry("Load_Scene"), "World_2");

    // Beginning at step 11 keeps the early steps from repairing the record first. A later one does
    // it now, with the same result for the record, but it also clears the entries of the
    // expedition scene.
    Json later = saveWith({{towerQuest, done}});
    MigrationAction::GetExternalSavesToken(later).Set("migration_step", "11");
    Migrate(later);
    EXPECT_EQ(Entry("door", "Expedition Harrowton"), "none");
    EXPECT_EQ(Entry(harrowton),
              Quoted("{'Event':'Tutor 1','Level':0,'LevelData':null,'LevelsData':[" + repaired + "]}"));
}

TEST_F(OldSaves, WhoWasAtTheEndOfTheLineIsSetBackWithAnApology)
{
    // Rope is there to show that only the recipe for the frame is locked again.
    const auto workshop = [](const std::string& isUnlock) {
        return "{'dataSlots':[{'key':'Rope','isUnlock':true},{'key':'Wooden Frame Table Recipe','isUnlock':" +
               isUnlock + "}]}";
    };
    // The items cover the different ways to change: a level that is lowered, a level that is
    // missing, an amount that is cleared, and a Wrench that has to be created.
    Migrate(MakeSave({{"player-inventory", Bag({"{'uniqueKey':'Pickaxe','level':14}", "{'uniqueKey':'Hoover'}",
                                                "{'uniqueKey':'Wooden Frame','amount':4}"})},
                      {"ui_craft_table", workshop("true")},
                      {"local_mail_meta", "{'data':[{'id':'local_major_update_150','isRead':true,'fetch':false}]}"}},
                     {{"World_2", {{tailQuest, done}}}}));
    // Each change adds its own piece to the text, and one without anything to say leaves an empty
    // piece between the separators.
    EXPECT_EQ(Said(19), "Status: APPLY. Info: Set Wooden Frame amount to 0 || item not found, create new ||  || "
                        "Not founded keys to apply || ");
    EXPECT_EQ(InBag("slotDataJson"),
              Quoted("{'uniqueKey':'Pickaxe','level':8}{'uniqueKey':'Hoover','level':7}"
                     "{'uniqueKey':'Wooden Frame','amount':0}{'uniqueKey':'Wrench','amount':6}"));
    EXPECT_TRUE(InBag("slotTypeName").starts_with("Core.EquipmentSystem.EquipmentItemSlot"));
    EXPECT_NE(InBag("slotTypeName").find("OldCore.InventorySystem.InventorySlot"), std::string::npos);
    EXPECT_EQ(Entry("ui_craft_table"), Quoted(workshop("false")));
    // The old letter can be fetched again but keeps its read mark; the apology comes after it.
    EXPECT_EQ(Entry("local_mail_meta"), Quoted("{'data':[{'id':'local_major_update_150','isRead':true,'fetch':true},"
                                               "{'id':'local_major_update_apologize_150','fetch':true}]}"));

    // Whoever already has a Wrench keeps his 9 instead of getting 6, and a missing frame is not
    // created only to be set to 0.
    Migrate(MakeSave({{"player-inventory", Bag({"{'uniqueKey':'Wrench','amount':9}"})}},
                     {{"World_2", {{tailQuest, done}}}}));
    EXPECT_TRUE(Said(19).starts_with("Status: APPLY. Info: item not found || condition is not meet"));
    EXPECT_EQ(InBag("slotDataJson"), Quoted("{'uniqueKey':'Wrench','amount':9}"));
}

TEST_F(OldSaves, TheBikeGetsItsScrewsFromTheTwelfthLevelOfTheHoover)
{
    // Stored levels count from 0, so 11 is the twelfth. One below it, the bag stays as it was.
    for (const auto& [level, screws] : {std::pair("10", ""), {"11", "{'uniqueKey':'Screw','amount':25}"}}) {
        const std::string hoover = std::string("{'uniqueKey':'Hoover','level':") + level + "}";
        Migrate(MakeSave({{"player-inventory", Bag({hoover})}}, {{"World_2", {{bikeQuest, done}}}}));
        EXPECT_EQ(InBag("slotDataJson"), Quoted(hoover + screws));
    }
}

TEST_F(OldSaves, AnAmountThatIsAddedToArrivesInTheBag)
{
    Json save = FirstVersionSave();
    PlayerInventoryMigrationUtility::CreateAndAddInventoryItem(save, "Screw", 10);
    MigrationAction::Result result;
    // With addCount the 25 is added to the 10 that are there, which makes 35, although the message
    // names only the 25.
    EXPECT_TRUE(PlayerInventoryMigrationUtility::TrySetItemAmount(save, "Screw", 25, result, {.addCount = true}));
    EXPECT_EQ(result.Info(), "Set Screw amount to 25");
    game.Start(save.Write());
    // The amount is then asked of the running game, to show that the created slot can be read and
    // not just written.
    game.Run(0.1);
    EXPECT_EQ(Carried("Screw"), 35);
}

TEST_F(OldSaves, VadaderiCountsItsVinesAndEndsItsBranch)
{
    const std::string scene = "Expedition Vadaderi", vines = "1424322001519205538-1919504098165697504";
    // Two steps work here: one adds the total to the vines and keeps those already cut, the other
    // ends the branch because its quest is 56.
    EXPECT_EQ(Migrate(MakeSave({{"vadaderi_branch1", "{'CurrentQuestID':56}"}}, {{scene, {{vines, "{'cut':2}"}}}})),
              (Positions{21, 24, 25}));
    EXPECT_EQ(Entry(vines, scene), Quoted("{'cut':2,'totalCount':63}"));
    EXPECT_EQ(MigrationAction::GetSceneSavesToken(migrated, scene)->Members().size(), 1u);
    EXPECT_EQ(Entry("vadaderi_branch1"), Quoted("{'CurrentQuestID':56,'IsDone':true}"));

    // With quest 55 and no record of the vines, neither of them applies.
    EXPECT_EQ(Migrate(MakeSave({{"vadaderi_branch1", "{'CurrentQuestID':55}"}}, {{scene, {}}})), Positions{21});
}

TEST_F(OldSaves, TheRecordOfTheOldMapGoesToTheServicesThatItConcerns)
{
    Migrate(MakeSave({{"expedition_map_tutorial_save", "{'openLocations':[1,2],'enterLocation':2}"}}));
    // Only the end is compared. The location entered becomes both the start and the current one,
    // and the open ones are listed twice, under the old name and a new one.
    EXPECT_TRUE(
        Entry("expedition_map_service")
            .ends_with(Quoted("'startLocation':2,'openLocations':[1,2],'locationsType':[1,2],'locationType':2}")));
    EXPECT_EQ(Entry("expedition_tutorial_service"), "none");

    // The other half of the old record: a preset goes to the tutorial service alone, with empty
    // values for the locations. Neither service gets an entry when the old record has nothing for
    // it.
    Migrate(MakeSave({{"expedition_map_tutorial_save", "{'preset':{'enable':true}}"}}));
    EXPECT_EQ(Entry("expedition_tutorial_service"),
              Quoted("{'preset':{'enable':true},'locationType':0,'locationsType':[]}"));
    EXPECT_EQ(Entry("expedition_map_service"), "none");
}

TEST_F(OldSaves, TheTradingPostCountsAnewWhatTheFormerQuestHasCounted)
{
    const auto quest = [](const std::string& counts) {
        return "{'isDone':false,'isRunnedOnce':true,'progress':0.6,'conditionsSaveData':[" + counts + "]}";
    };
    // Five counts are from the former quest and are emptied; three fit the present one and stay.
    // The rest of the record is left alone in both cases.
    for (const auto& [saved, kept] : {std::pair{"'','14','11','17','2'", ""}, {"'','1','12'", "'','1','12'"}}) {
        Migrate(MakeSave({{"migration_step", "27"}}, {{"World_2", {{"quest_trading_post", quest(saved)}}}}));
        EXPECT_EQ(Entry("quest_trading_post", "World_2"), Quoted(quest(kept)));
    }
}

TEST_F(OldSaves, WhoRodeOffTooEarlyIsLedToHisDogAgainButNotToATraderWhoLivesAtHome)
{
    // Freed means that the event is cleared, the goal of level 0 is marked as complete, and the
    // progress is to be erased.
    const std::string ranch = "expedition_Loneranch Expedition.data", isStuck = "{'Event':'Wagon'}",
                      isFree = "{'Event':'','LevelsData':[" + Nested("{'IsGoalComplete':true}") +
                               "],'NeedEraseProgress':true}";
    const std::string shop = "{'level':1}", garage = "{'Level':1}", beyond = "{'Level':2}";
    // Each save starts with the town beyond the garage and the ranch stuck. The town goes back to
    // the garage unless the tools have been found or he is there at the moment. The ranch is freed
    // once the shop or the quest for seeds shows that the trader is home, but not while he is in
    // Expedition Farm. The last two members are the expected records.
    const struct {
        Entries external, home;
        std::string town, ranch;
    } cases[] = {{{}, {}, garage, isStuck},
                 {{}, {{"trader_shop", shop}}, garage, isFree},
                 {{}, {{"quest_more_seeds", done}}, garage, isFree},
                 {{{"treasure_done_Smiths Tools", "1"}}, {}, beyond, isStuck},
                 {{{"Load_Scene", "Expedition Farm"}}, {{"trader_shop", shop}}, garage, isStuck},
                 {{{"Load_Scene", "Expedition Harrowton"}}, {{"trader_shop", shop}}, beyond, isFree}};
    for (const auto& [external, home, townAfter, ranchAfter] : cases) {
        Entries entries{{"migration_step", "28"}, {harrowton, beyond}, {ranch, isStuck}};
        // insert keeps what is already there, so a case can add entries but not replace the three
        // above.
        entries.insert(external.begin(), external.end());
        Entries records{{"quest_harrowton", done}};
        records.insert(home.begin(), home.end());
        Migrate(MakeSave(entries, {{"World_2", records}}));
        EXPECT_EQ(Entry(harrowton), Quoted(townAfter));
        EXPECT_EQ(Entry(ranch), Quoted(ranchAfter));
    }
}

TEST_F(OldSaves, WhoHasHisDogIsLedOnFromTheGarageThatStillWaitsForHim)
{
    // Going on changes the level and asks for the progress to be erased; the data of the level
    // stays as it is.
    const std::string started = "'LevelData':" + Nested("{'IsStarted':true}"), garage = "{'Level':1," + started + "}",
                      beyond = "{'Level':2," + started + ",'NeedEraseProgress':true}";
    const std::pair<const char*, const char*> dog{"treasure_done_Freed Dog", "1"};
    // The freed dog moves the record from level 1 to 2, except while he is in Harrowton itself.
    for (const auto& [others, after] : {std::pair{Entries{dog}, beyond},
                                        {Entries{}, garage},
                                        {Entries{dog, {"Load_Scene", "Expedition Harrowton"}}, garage}}) {
        Entries entries{{"migration_step", "30"}, {harrowton, garage}};
        entries.insert(others.begin(), others.end());
        Migrate(MakeSave(entries));
        EXPECT_EQ(Entry(harrowton), Quoted(after));
    }
}

TEST(MigrationSnapshot, BringsTheEntriesThatItNamesToItsTexts)
{
    // 'a' differs, 'b' is the same already and 'c' is missing, so each entry takes another way
    // through the applier. The value of the door is an object here but is stored in the save as
    // text.
    const std::string snapshot =
        Quoted("{'External':{'a':'new','b':'same','c':'added'},'Cave':{'saveDatas':{'door':{'open':true}}}}");
    // Without permission to add, 'c' is passed over without a message, while changed entries are
    // still applied.
    for (const bool canAdd : {false, true}) {
        Json save = MakeSave({{"a", "old"}, {"b", "same"}}, {{"Cave", {{"door", "{}"}}}});
        Entries expected{{"a", "new"}, {"b", "same"}};
        if (canAdd) expected["c"] = "added";
        MigrationSnapshotApplier applier(snapshot, canAdd);
        MigrationAction::Result result;

        EXPECT_EQ(applier.Run(save, result), MigrationAction::MigrationStatus::APPLY);
        EXPECT_EQ(result.Info(), std::string("Apply token with key: a || ") +
                                     (canAdd ? "Add token with key: c || " : "") + "Apply token with key: door || ");
        EXPECT_EQ(save, MakeSave(expected, {{"Cave", {{"door", "{'open':true}"}}}}));
        // Once the save agrees with the snapshot there is nothing left to do, not even for a 'c'
        // that may not be added.
        EXPECT_EQ(applier.Run(save, result), MigrationAction::MigrationStatus::SKIP);

        // A scene that the snapshot names but the save lacks is not created; the applier throws,
        // whether it may add or not.
        Json withoutCave = MakeSave({});
        EXPECT_THROW(applier.Run(withoutCave, result), std::runtime_error);
    }
}

}
