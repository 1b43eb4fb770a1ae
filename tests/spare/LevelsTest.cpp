/*
 * Plays short runs of levels in a running engine and compares the played letters, the counters and
 * the saved texts with worked examples. Author writes a level database and a loader into the test
 * content and starts at level 1; Play then completes, saves and moves on, once for each letter of
 * its result. State passes from one start to the next through Preferences, so a stored text must
 * be set before the start that is to read it.
 */
#include "engine/data/Assets.hpp"
#include "engine/data/Preferences.hpp"
#include "engine/data/Scenes.hpp"
#include "save/SavedGame.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "spare/save/SaveComponentsResolver.hpp"
#include "spare/save/levels/LevelLoadSystem.hpp"
#include "spare/save/levels/StageLoaders.hpp"
#include <algorithm>
#include <sstream>

/// Remembers a text in the older way.
class LegacyNote final : public Component, public ISaveComponent {
public:
    DESCRIBED(LegacyNote);
    std::string text;
    // Lower values are saved first; records with equal values keep the order of registration.
    int saveOrder = 0;

    Component& GetComponent() override { return *this; }
    int GetSaveOrder() const override { return saveOrder; }
    bool IsSaveable() const override { return true; }
    std::string Save() override { return text; }
    void Load(const std::string& data) override { text = data; }
};
DESCRIBE(LegacyNote) {}

namespace {

class Levels : public SavedGame {
protected:
    /// Each level is a template named by its letter. `packs`: "ab cde"; a mark after a letter keeps it out of later
    /// passes (!), of the count (#) or of the mixing (=).
    void Author(const std::string& packs, const std::string& loopType = "Repeat")
    {
        const std::map<char, std::string> flags{
            {'!', "exludeFromLoop"}, {'#', "exludeFromCount"}, {'=', "exludeFromShuffle"}};
        std::string list;
        std::istringstream words(packs);
        for (std::string pack; words >> pack;) {
            std::string levels;
            for (const char sign : pack) {
                if (flags.contains(sign)) {
                    // The last character is the closing brace of the newest entry, so the flag
                    // lands inside it, and two marks (a!=) add up in one entry. A mark must follow
                    // a letter of its own pack, as size() - 1 would wrap round on an empty text.
                    levels.insert(levels.size() - 1, ",\"" + flags.at(sign) + "\":true");
                    continue;
                }
                const std::string path = std::string("templates/levels/") + sign + ".json";
                WriteContent(path, R"({ "tag": "Level" })");
                levels += (levels.empty() ? "" : ",") + (R"({"templatePath":"content/)" + path) + "\"}";
            }
            list += (list.empty() ? "" : ",") + (R"({"templatesLevelData":[)" + levels) + "]}";
        }
        WriteContent("assets/levels.json", R"([{"name":"Levels","TemplateLevelsDatabase":{"loopType":")" + loopType +
                                               R"(","levelsPacks":[)" + list + "]}}]");
        FillWorld(R"({ "id": "loader", "components": [
            { "DiNodeExternal": { "_references": [ { "dependency": "@loader:TemplateLevelLoader" } ] } },
            { "TemplateLevelLoader": { "stagesDatabase": "Levels", "loadAtAwake": true } },
            { "SaveComponentsResolver": {} } ] })",
                  "");
        StartAt(1);
    }
    // Starts the world afresh at the given level. The number is stored between the two starts, so
    // that a loader which loads while the world starts finds it.
    void StartAt(int levelID)
    {
        Start("Preload");
        Preferences::SetInt("Stage", levelID);
        Start();
    }
    std::string Play(int count)
    {
        std::string played;
        for (; count > 0; --count) {
            played += Scenes::FindTagged("Level").at(0)->name;
            Loader().CompleteLevel();
            // The second call must change nothing: seven rounds from level 1 lead to number 8, not
            // 15.
            Loader().CompleteLevel();
            // Saving comes before the next level is loaded, while the components of the finished
            // one are still registered.
            User::GetData().SaveData();
            Loader().LoadNextLevel();
            Run(1);
        }
        return played;
    }
    static StageLoader& Loader() { return Scenes::Require<StageLoader>(); }
    static SaveComponentsResolver& Resolver() { return Scenes::Require<SaveComponentsResolver>(); }
    LegacyNote& AddNote(const std::string& text = "")
    {
        auto& note = SceneObject::Create("Note", &engine->ActiveScene()).AddComponent<LegacyNote>();
        note.text = text;
        return note;
    }
};

}

TEST_F(Levels, TheyRepeatInTheirOrder)
{
    // With five levels, number 8 lies in the second pass, so one loop is done. With a! the passes
    // have 5 and then 4 levels, so 11 lies in the third. A level marked # does not raise the
    // number: a and b lead from 1 to 3, and c leaves it there. If all are marked !, they repeat
    // nonetheless.
    const struct {
        std::string packs, played;
        int nextNumber, loops;
    } cases[] = {
        {"ab cde", "abcdeab", 8, 1}, {"a!bcde", "abcdebcdeb", 11, 2}, {"abc#de", "abc", 3, 0}, {"a!b!", "ababa", 6, 2}};
    for (const auto& [packs, played, nextNumber, loops] : cases) {
        Author(packs);
        EXPECT_EQ(Play(int(played.size())), played);
        EXPECT_EQ(Loader().CurrentSceneNumber(), nextNumber) << packs;
        EXPECT_EQ(Loader().LoopsCount(), loops) << packs;
    }
}

TEST_F(Levels, AMixedPassPlaysEachOnceAndOutlastsARestart)
{
    // The first pass keeps the authored order. In the second a is left out, b is then alone in its
    // pack and comes first, and d, marked =, keeps its place.
    Author("a!=b cd=efghijklmnop", "Mix");
    EXPECT_EQ(Play(16), "abcdefghijklmnop");
    const std::string second = Play(15), authored = "bcdefghijklmnop";
    EXPECT_NE(second, authored);
    EXPECT_TRUE(std::ranges::is_permutation(second, authored)) << second;
    EXPECT_EQ(second[0], 'b');
    EXPECT_EQ(second[2], 'd');
    // Level 17 opens the second pass (16 + 1), and a restart must bring back the order already
    // drawn.
    StartAt(17);
    EXPECT_EQ(Play(15), second);

    // One text holds an entry that is no number, the other a negative one. Either costs one logged
    // error and still gives a pass with each level once.
    for (const char* broken : {"0,x", "0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,-1"}) {
        Start("Preload");
        Preferences::SetText("MixedStagesQueue", broken);
        StartAt(17);
        EXPECT_TRUE(std::ranges::is_permutation(Play(15), authored));
        EXPECT_EQ(CountLogged(error, ""), 1) << broken;
    }
}

TEST_F(Levels, WithoutAnyNothingIsLoaded)
{
    Author("");
    EXPECT_TRUE(Scenes::FindTagged("Level").empty());
    EXPECT_EQ(Loader().CurrentSceneNumber(), -1);
    // This changes the loaded asset itself: a database with one empty pack gives the number 0,
    // where one without packs gave -1.
    Assets::Require<LevelsDatabase>("Levels").levelsPacks.emplace_back();
    EXPECT_EQ(Loader().CurrentSceneNumber(), 0);
    EXPECT_EQ(Loader().LoopsCount(), -1);
    EXPECT_EQ(Loader().GetStageDataByStageNumber(3), nullptr);
}

TEST_F(Levels, ScenesTakeEachOthersPlaceOrOpenBesideOne)
{
    WriteContent("game.json", R"({ "version": "1.0", "scenes": ["Preload", "World", "One", "Two"] })");
    WriteContent("assets/levels.json",
                 R"([ { "name": "Levels", "ScenesDatabase": { "levelsPacks": [ { "scenesLevelData": [
        { "scene": { "scenePath": "scenes/One.json" } }, { "scene": { "scenePath": "scenes/Two.json" } } ] } ] } } ])");
    for (const std::string name : {"One", "Two"})
        WriteContent("scenes/" + name + ".json", R"({ "objects": [ { "name": "In )" + name + R"(", "components": [
            { "LevelLoadSystem": { "scenesDatabase": "Levels", "_loadNextAtStart": true } } ] } ] })");
    // Looked up at each call, since a kept reference would belong to the scene that was left.
    const auto loader = []() -> LevelLoadSystem& { return Scenes::Require<LevelLoadSystem>(); };

    Start("One");
    EXPECT_FALSE(loader().SceneValid());
    loader().CompleteLevel();
    // The loaded scene is held back: after two frames One is still active, and Two takes over in
    // the frame after Open.
    const auto next = loader().LoadNextLevelAsync();
    Run(2);
    EXPECT_EQ(Scenes::GetActive(), "One");
    next->Open();
    Run(1);
    EXPECT_EQ(Scenes::GetActive(), "Two");
    EXPECT_EQ(loader().CurrentSceneID(), 2);
    EXPECT_TRUE(loader().SceneValid());
    loader().SetPreviousLevel();
    loader().LoadNextLevel();
    Run(1);
    EXPECT_EQ(Scenes::GetActive(), "One");
    Start("Two");
    Run(1);
    EXPECT_EQ(Scenes::GetActive(), "One") << "his next level is still the first";

    // This loader opens the level's scene beside World, which stays active. Level 2 has index 1 in
    // the list.
    FillWorld(R"({ "components": [ { "OneSceneLevelLoader": { "stagesDatabase": "Levels", "loadAtStart": true } } ] })",
              "");
    StartAt(2);
    Run(1);
    EXPECT_EQ(Scenes::GetActive(), "World");
    EXPECT_TRUE(Scenes::FindObject("In Two"));
    EXPECT_EQ(Loader().SceneNumberInList(), 1);
}

TEST_F(Levels, TheOlderSaveKeepsARecordForEach)
{
    Author("ab");
    EXPECT_TRUE(Resolver().IsNewSave());
    LegacyNote& first = AddNote("first");
    first.saveOrder = 1;
    Resolver().RegisterSaveComponent(first);
    // A repeated registration adds no record and uses up no number, so the next note becomes
    // Note_1.
    Resolver().RegisterSaveComponent(first);
    Resolver().RegisterSaveComponent(AddNote("gone"));
    Resolver().RegisterSaveComponent("made", AddNote("later"));
    Play(2);
    // The records are sorted by saveOrder (0, 0, 1), while the numbers in their keys follow
    // registration. A key passed in by the caller is kept as it is and sets addedRuntime.
    EXPECT_EQ(
        Preferences::GetText("Save Data_1"),
        R"({"saveStage":1,"newSave":false,"saveDatas":[{"key":"Note_1","data":"gone","addedRuntime":false},)"
        R"({"key":"made","data":"later","addedRuntime":true},{"key":"Note_0","data":"first","addedRuntime":false}]})");
    EXPECT_EQ(Preferences::GetText("Save Data_2"), R"({"saveStage":2,"newSave":false,"saveDatas":[]})");

    StartAt(1);
    EXPECT_FALSE(Resolver().IsNewSave());
    LegacyNote &authored = AddNote(), &made = AddNote();
    Resolver().RegisterSaveComponent(authored);
    // Registering first makes this note Note_0, which gets its text here. The note registered as
    // "made" afterwards still receives its data.
    Resolver().LoadDataToComponents();
    Resolver().RegisterSaveComponent("made", made);
    EXPECT_EQ(authored.text, "first");
    EXPECT_EQ(made.text, "later");
    // Two records, Note_1 and made, have no component while the data is loaded, yet just one
    // warning is expected.
    EXPECT_EQ(CountLogged(warning, "Load object with ID"), 1);

    // A record cut off in the middle is treated as a new save and logs one error.
    Preferences::SetText("Save Data_3", "{\"saveSt");
    StartAt(3);
    EXPECT_TRUE(Resolver().IsNewSave());
    EXPECT_EQ(CountLogged(error, ""), 1);
}

TEST_F(Levels, TheOlderSaveRestsOutsideOfThem)
{
    FillWorld(R"({ "components": [ { "SaveComponentsResolver": {} } ] })", "");
    Start();
    User::GetData().SaveData();
    EXPECT_FALSE(Preferences::Has("Save Data_1"));
    EXPECT_EQ(CountLogged(error, ""), 0);
}
