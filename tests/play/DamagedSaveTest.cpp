/*
 * Plays the game to some point, damages the records of the save it leaves, and starts again on the
 * result. A play and a damage are combined into one case. The fixture closes the game, reads its
 * file into a GlobalSave and changes entries there through pointers, then ExpectToGoOn writes that
 * save out, starts on it and checks that the player can act and that no amount is negative.
 * Whether the damage was noticed is told by the errors in the log, and a noticed one must leave a
 * kept copy of the sound save. The plain tests at the end lose or spoil chosen records and check
 * what the game restores.
 */
#include "engine/data/Assets.hpp"
#include "engine/platform/Files.hpp"
#include "expeditions/progress/ExpeditionEnergy.hpp"
#include "items/equipment/EquipmentItemSlot.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "player/PlayerRoot.hpp"
#include "quests/steps/ValidatorsSequence.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "resources/sites/PlaceableItem.hpp"
#include "save/document/GlobalSave.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "save/user/UserInput.hpp"
#include "support/ExpeditionLevels.hpp"
#include "support/Newcomer.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "villagers/village/Dorm.hpp"
#include "villagers/village/RadioTower.hpp"
#include <gtest/gtest.h>
#include <regex>
#include <set>

// Nothing here knows a record by its name. A feature whose records no play brings into the save adds one to `plays`.

namespace {

ValidatorsSequence& QuestLine() { return Scenes::Require<ValidatorsSequence>(); }

// The name becomes part of a test name, so it may hold just letters, digits and underscores.
struct Play {
    const char* name;
    void (*play)(Game&);
};
const Play plays[] = {
    {"FirstHints",
     [](Game& game) {
         Newcomer newcomer(game);
         // Stops early when no task is shown, and after eight hints at the latest.
         for (int hint = 0; hint < 8 && !newcomer.ReadTask().empty(); ++hint) newcomer.FollowHint();
     }},
    {"OnATrip",
     [](Game& game) {
         Assets::Require<ExpeditionEnergy>("Expedition Energy").SpendEnergy(8);
         const auto flamethrower = MakeOwned<EquipmentItemSlot>(&Assets::Require<EquipmentItem>("Flamethrower"));
         PlayerRoot::FindPart<CharacterInventory>()->Collection().Add(flamethrower);
         flamethrower->UpTierLevel();
         OpenLevel(game, "Harrowton", "1");
         Newcomer newcomer(game);
         game.Run(8);
         newcomer.PlayTask();
     }},
    {"AllStepsPassed",
     [](Game& game) {
         game.Start(Files::Read("tests/migrations/radio-0.2.json")); // played up to the last step
         game.PassSteps();
         game.Restart();
         game.Run(0.5);
         // Buys before the save is closed, so that the records of the panels hold more than their
         // first state.
         for (UpgradePanel* panel : Scenes::FindComponents<UpgradePanel>()) panel->DebugBuy();
         game.Run(0.5);
     }},
};

/// Also in records within records, and in an entry that is only a number.
std::string ReplaceValues(const std::string& text, const std::string& values, const std::string& by)
{
    // The closing comma or bracket is only looked at, not consumed, because the same comma must
    // introduce the next value: in [1,2] the comma after 1 comes before 2. The group is written
    // $01, since $1 followed by the digits of 2147483647 would be read as group 12.
    return std::regex_replace(text, std::regex("(^|[:,\\[])(" + values + ")(?=$|[,\\]}])"), "$01" + by);
}
const std::string anyNumber = "-?[0-9][0-9.eE+-]*";
// Takes the opening quote and the number but leaves the closing quote, which may have backslashes
// before it in a nested record. So "12.5" becomes "-1" when the match is replaced by a quote and
// -1.
const std::regex anyMomentText(R"("[0-9]+\.[0-9]+(?=\\*"))");

/// The names of its members, each once.
std::set<std::string> ShapeOf(const std::string& text)
{
    // The name is taken from before its closing quote and colon, with backslashes allowed between,
    // so nested members count too. An entry without members has the empty shape.
    static const std::regex member(R"((\w+)\\*":)");
    return {std::sregex_token_iterator(text.begin(), text.end(), member, 1), {}};
}

// A damage gets the text of one entry and gives the text to put in its place. Where its pattern
// finds nothing, the entry comes back unchanged.
struct Damage {
    const char* name;
    std::string (*apply)(const std::string&);
    bool canBeTrue = false;  ///< or lies only where nobody needs to read it
    bool isOneByOne = false; ///< too, which takes a start for each kind of entry
};
const Damage damages[] = {
    {.name = "CutOff",
     .apply = [](const std::string& text) { return text.substr(0, text.size() / 2); },
     .isOneByOne = true},
    {.name = "Lists",
     .apply = [](const std::string& text) { return ReplaceValues(text, anyNumber + "|true|false", "[]"); }},
    {.name = "LargestNumbers",
     .apply = [](const std::string& text) { return ReplaceValues(text, anyNumber, "2147483647"); },
     .canBeTrue = true},
    {.name = "HugeNumbers",
     .apply = [](const std::string& text) { return ReplaceValues(text, anyNumber, "1e38"); },
     .isOneByOne = true},
    {.name = "LeastNumbers",
     .apply = [](const std::string& text) { return ReplaceValues(text, anyNumber, "-2147483648"); },
     .isOneByOne = true},
    {.name = "MomentsBeforeTime",
     .apply = [](const std::string& text) { return std::regex_replace(text, anyMomentText, "\"-1"); },
     .canBeTrue = true},
};

using Case = std::tuple<Play, Damage>;
// GoogleTest finds this through the types in the tuple and names the case by it, such as
// FirstHintsCutOff.
void PrintTo(const Case& both, std::ostream* out) { *out << std::get<Play>(both).name << std::get<Damage>(both).name; }

// The pointers lead into the save that was passed, so writing through one changes that save, and
// none may be used after it is gone. Entries without a value are left out.
std::vector<std::string*> EntriesOf(GlobalSave& save)
{
    std::vector<SceneSave*> parts{&save.ExternalSaves()};
    for (const auto& scene : save.ScenesSaves().Members()) parts.push_back(save.GetSceneSave(scene.key));
    std::vector<std::string*> entries;
    for (SceneSave* part : parts)
        for (const auto& entry : part->saveDatas.Members())
            if (entry.value) entries.push_back(&*part->saveDatas[entry.key]);
    return entries;
}

// The plain tests use this fixture too, and must not call GetParam, as they have no parameter. The
// paths are built from each other, so their order of declaration matters.
struct DamagedSave : testing::TestWithParam<Case> {
    Game game;
    const std::filesystem::path file = game.saveFile;
    const std::string backup = file.string() + ".backup", kept = file.string() + ".kept-1";

    std::string Close()
    {
        game.engine.reset();
        return Files::Read(file);
    }

    /// Gives whether it has noticed anything.
    bool ExpectToGoOn(const GlobalSave& damaged, const std::string& sound)
    {
        // The engine goes first, so that no running game touches the files while they are
        // prepared. An older kept copy is removed, or it could pass for one made by this start.
        game.engine.reset();
        std::filesystem::remove(kept);
        Files::Write(backup, sound);
        game.Start(damaged.Write());
        for (const bool isThere : {false, true}) { // as loading takes long
            game.engine->SetPause(!isThere);
            game.engine->SetFocus(isThere);
        }
        game.Run(0.6); // stockpiles are the last to read their records
        // The kept copy is compared after both saves, so it must outlast them unchanged.
        User::GetData().SaveData();
        User::GetData().SaveData();

        EXPECT_TRUE(game.RunUntil([] { return User::GetInput().IsOn(); }));
        // Catches a position read from a wild number. Not-a-number fails as well, since it is not
        // less than anything.
        EXPECT_LT(Newcomer::Position().Length(), 1000);
        for (const auto* inventory : Scenes::FindComponents<CharacterInventory>())
            for (const auto& slot : inventory->Collection().GetSlots()) EXPECT_GE(slot->amount, 0);

        // The set serves twice: a repeated error fails to insert and is reported, and an empty set
        // at the end means that nothing was noticed.
        std::set<std::string> errors;
        for (const Log::Message& line : game.log)
            EXPECT_TRUE(line.level != Log::Level::Error || errors.insert(line.text + line.context).second)
                << "twice: " << line.text;
        if (errors.empty()) return false;
        EXPECT_TRUE(std::filesystem::exists(kept) && Files::Read(kept) == sound)
            << "no backup was kept: " << *errors.begin();
        return true;
    }
};

TEST_P(DamagedSave, TheGameGoesOnAndKeepsTheBackup)
{
    const auto& [play, damage] = GetParam();
    play.play(game);
    const std::string sound = Close();
    GlobalSave save = GlobalSave::Read(sound);
    // The sound save must start without an error first, or an error later on would say nothing
    // about the damage.
    ASSERT_FALSE(ExpectToGoOn(save, sound));

    GlobalSave allAtOnce = save;
    for (std::string* entry : EntriesOf(allAtOnce)) *entry = damage.apply(*entry);
    const bool isNoticed = ExpectToGoOn(allAtOnce, sound);
    // Silence is accepted just for the damages whose result could be a real value.
    EXPECT_TRUE(isNoticed || damage.canBeTrue);
    if (!damage.isOneByOne) return;

    // Of the entries that differ only in their values, the first stands for all.
    std::set<std::set<std::string>> shapes;
    // An unchanged entry is skipped before its shape is recorded, so it does not use up the turn
    // of a later entry of the same shape that the damage does change.
    for (std::string* entry : EntriesOf(save)) {
        const std::string text = damage.apply(*entry);
        if (text == *entry || !shapes.insert(ShapeOf(*entry)).second) continue;
        SCOPED_TRACE(text);
        // Puts the damaged text in and keeps the old one, which goes back after the start, so that
        // one entry at a time is damaged. The result is not checked, as a single entry may go
        // unnoticed.
        const std::string original = std::exchange(*entry, text);
        ExpectToGoOn(save, sound);
        *entry = original;
    }
}
// Three plays with six damages give 18 cases.
INSTANTIATE_TEST_SUITE_P(Played, DamagedSave, testing::Combine(testing::ValuesIn(plays), testing::ValuesIn(damages)),
                         testing::PrintToStringParamName());

TEST_F(DamagedSave, ALevelThatIsPaidForOutlastsAWildMoment)
{
    // Looked up at each call, because a reference would not survive the starts in between.
    const auto panel = []() -> UpgradePanel& {
        return Scenes::RequireObject("Places").RequireChild("Workshop/Panel").Require<UpgradePanel>();
    };
    game.PassSteps("Workshop");
    game.Run(3);
    panel().DebugBuy();
    game.Run(0.5);
    const std::string sound = Close();
    GlobalSave save = GlobalSave::Read(sound);
    for (std::string* entry : EntriesOf(save)) *entry = std::regex_replace(*entry, anyMomentText, "\"-1");

    EXPECT_TRUE(ExpectToGoOn(save, sound));
    // Waits, as the level need not be reached at the moment of loading.
    EXPECT_TRUE(game.RunUntil([&] { return panel().CurrentLevel() == 1; }));
}

// Removes the record of an early step and cuts the site records down to a lone brace. The current
// step and the bridge must still be there, while a lantern that he has not placed must not appear.
// Then he clears what stands of the barricade and walks back to the camp.
TEST_F(DamagedSave, ALostRecordNeitherSendsHimBackNorTakesTheBridgeAway)
{
    game.PassSteps("Light The Road");
    PlayerRoot::Find()->SetPosition({0, 0, -3});
    GlobalSave save = GlobalSave::Read(Close());
    auto& entries = save.GetSceneSave("World_2")->saveDatas;
    ASSERT_TRUE(entries.Remove("quest_dead_trees"));
    for (std::string* entry : EntriesOf(save))
        if (entry->starts_with(R"({"range")")) *entry = "{"; // of every site

    game.Start(save.Write());
    game.Run(0.3);
    EXPECT_EQ(QuestLine().lastActivatedQuest()->Owner().name, "Light The Road");
    const auto isPlaced = [](const char* name) {
        return Scenes::RequireObject(name).Require<PlaceableItem>().IsPlaced();
    };
    EXPECT_TRUE(isPlaced("Footbridge"));
    EXPECT_FALSE(isPlaced("Lantern 1"));

    Newcomer newcomer(game);
    ASSERT_GT(Newcomer::Position().z, -9) << "he wakes up in the square";
    const SceneObject& barricade = Scenes::RequireObject("Barricade");
    for (const auto* node : barricade.GetComponentsInChildren<ExtractableResource>(SceneObject::Search::All))
        if (!node->IsDestructed()) newcomer.Fell(*node);
    EXPECT_NO_THROW(newcomer.WalkTo({0, 0, -30}, 2)) << "back to the camp";
}

TEST_F(DamagedSave, WhenTheBagIsLostTheBackupIsKept)
{
    game.Run(1);
    const std::string sound = Close();
    GlobalSave save = GlobalSave::Read(sound);
    ASSERT_TRUE(save.ExternalSaves().saveDatas.Remove("player-inventory"));
    EXPECT_TRUE(ExpectToGoOn(save, sound));
    // The bag is still missing from this save, so the second start lacks both the bag and anything
    // worn.
    save.ExternalSaves().saveDatas["player-equipment"] = R"({"EquipedItems":[]})";
    EXPECT_TRUE(ExpectToGoOn(save, sound)) << "also when he wore nothing";
}

// The test buys no level itself; both places must stand at level 1 after the restart because the
// steps are passed.
TEST_F(DamagedSave, ALostRecordLeavesAPlaceAtTheLevelThatItsStepHasSeen)
{
    game.PassSteps();
    game.Restart();
    game.Run(0.5);
    EXPECT_EQ(Scenes::Require<Dorm>().upgradePanel()->CurrentLevel(), 1);
    EXPECT_EQ(Scenes::Require<RadioTower>().upgradePanel()->CurrentLevel(), 1);
}

}
