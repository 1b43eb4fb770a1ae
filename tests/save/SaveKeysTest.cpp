/*
 * Checks which record belongs to which object and who may write it. Most tests fill a scene whose
 * objects carry counters, start the game, change the counts and save; the stored text then shows
 * whose value went through. Keys come from a map beside the scene, from the object itself, or from
 * a template, with the key of a group in front. The last tests turn to the loading scene, to
 * handlers that hold a record themselves and to the map of numbered keys.
 */
#include "engine/data/Assets.hpp"
#include "engine/platform/Files.hpp"
#include "save/SavedGame.hpp"
#include "save/keys/SaveKeysCategoryMap.hpp"
#include "save/keys/SaveKeysMap.hpp"
#include "save/keys/SceneSaveKeysContainer.hpp"
#include "spare/save/SaveHandler.hpp"

namespace {

struct SaveKeysTest : SavedGame {
    TestCounter& Find(const std::string& name) const
    {
        return engine->ActiveScene().RequireChild(name).Require<TestCounter>();
    }
};

TEST_F(SaveKeysTest, OnlyWhoHasSeenItsRecordMayReplaceIt)
{
    // Key 4 has no record and the one of key 5 breaks off, so the first five objects each meet a
    // different case; nobody has no key at all.
    Files::Write(file, R"({ "ScenesSaves": { "World": { "saveDatas": {
        "1": "{\"count\":1}", "2": "{\"count\":2}", "3": "{\"count\":3}", "5": "{\"count\":[" } } } })");
    FillWorld(R"(
        { "id": "a", "name": "reader",   "components": [ { "TestCounter": {} } ] },
        { "id": "b", "name": "stranger", "components": [ { "TestCounter": { "asksForItsRecord": false } } ] },
        { "id": "c", "name": "sleeper",  "components": [ { "TestCounter": {} } ] },
        { "id": "d", "name": "newcomer", "components": [ { "TestCounter": { "asksForItsRecord": false } } ] },
        { "id": "e", "name": "victim",   "components": [ { "TestCounter": {} } ] },
        { "id": "f", "name": "nobody",   "components": [ { "TestCounter": {} } ] })",
              R"("@a": "1", "@b": "2", "@c": "3", "@d": "4", "@e": "5")");
    Start();
    EXPECT_EQ(Find("reader").data.count, 1);
    EXPECT_EQ(Find("victim").data.count, 0);
    EXPECT_EQ(CountLogged(error, "Export scene json with key 5 failed"), 1);
    EXPECT_EQ(CountLogged(warning, "Key for saveable nobody is null"), 1);

    for (const char* name : {"reader", "stranger", "sleeper", "newcomer", "victim"}) Find(name).data.count = 10;
    Find("sleeper").Owner().SetActive(false);
    Save();
    // The stranger never read its record, so 2 stays; the inactive sleeper is left out, so 3
    // stays. The newcomer has no record to lose, and the victim did ask for its own, unreadable as
    // it was, so both write 10.
    const char* const expected[] = {"10", "2", "3", "10", "10"};
    for (int i = 0; i < 5; ++i)
        EXPECT_EQ(Saved("World", std::to_string(i + 1)), std::string("{\"count\":") + expected[i] + "}");
    EXPECT_EQ(CountLogged(warning, "Попытка сохранить не загруженный объект stranger. Сохранение прервано"), 1);

    // ForceSave writes the sleeper although it is inactive, and the ordinary save after it leaves
    // the 10 alone.
    SaveableExtension::ForceSave(Find("sleeper"));
    Save();
    EXPECT_EQ(Saved("World", "3"), R"({"count":10})");
}

TEST_F(SaveKeysTest, AKeyThatTwoObjectsShareIsToldAtTheStart)
{
    const std::string counter = R"({ "saveKey": "oak", "components": [ { "TestCounter": {} } ] })";
    FillWorld(counter + "," + counter, "");
    Start();
    EXPECT_EQ(CountLogged(warning, "Another object has the save key oak"), 1);
}

TEST_F(SaveKeysTest, CategoriesTellWhoHasWritten)
{
    FillWorld(R"(
        { "id": "a", "components": [ { "TestCounter": {} } ] },
        { "id": "b", "components": [ { "TestCounter": { "category": "doors" } } ] },
        { "name": "shared", "components": [ { "TestCounter": { "isExternal": true } } ] })",
              R"("@a": "1", "@b": "2")");
    Start();
    std::string heard;
    // It must be declared after heard, so that it is gone before the text that the handler adds
    // to.
    const Object listener; // the game still writes when the test has ended
    SaveService::OnSaveDataChangedEvent.Add(&listener, [&](const SaveService::SaveObjectArgs& args) {
        heard += std::string(args.key) + ":" + std::string(args.category) + " ";
    });
    Save();
    SaveableExtension::ForceSave(Find("shared"));
    // The ordinary save writes shared as default and ends with the version of the game; ForceSave
    // then writes shared again under the name of its class.
    EXPECT_EQ(heard, "1:TestCounter 2:doors shared:default save_game_version:meta shared:TestCounter ");
    EXPECT_EQ(Saved("", "shared"), R"({"count":0})");
    // The first category of a key counts.
    EXPECT_EQ(*SaveKeysCategoryMap::TryGetKeyCategoryGlobal("shared"), "default");
    EXPECT_EQ(SaveKeysCategoryMap::TryGetKeyCategoryGlobal("3"), nullptr);
}

TEST_F(SaveKeysTest, TemplatesBringTheirKeysAlong)
{
    // Each copy brings the same 77, and the key of its group goes in front: chunk1-77 and
    // chunk2-77. The third stands in no group and keeps 77.
    WriteContent("templates/Chunk.json", R"({ "id": "chunk", "components": [ { "TestCounter": {} },
        { "TemplateSaveKeysContainer": { "_keyComponentBinding": { "@chunk": "77" } } } ] })");
    FillWorld(R"(
        { "name": "one", "components": [ { "SaveKeysGroup": { "_groupKey": "chunk1" } } ], "children": [ { "template": "Chunk" } ] },
        { "name": "two", "components": [ { "SaveKeysGroup": { "_groupKey": "chunk2" } } ], "children": [ { "template": "Chunk" } ] },
        { "template": "Chunk", "name": "three" })",
              "");
    // The second run loads what the first has saved and adds the same numbers, so the counts go
    // from 1, 2, 3 to 2, 4, 6.
    for (const int run : {1, 2}) {
        Start();
        int number = 0;
        for (TestCounter* counter :
             engine->ActiveScene().GetComponentsInChildren<TestCounter>(SceneObject::Search::All))
            counter->data.count += ++number;
        Save();
        EXPECT_EQ(Saved("World", "chunk1-77"), "{\"count\":" + std::to_string(1 * run) + "}");
        EXPECT_EQ(Saved("World", "chunk2-77"), "{\"count\":" + std::to_string(2 * run) + "}");
        EXPECT_EQ(Saved("World", "77"), "{\"count\":" + std::to_string(3 * run) + "}");
    }
}

TEST_F(SaveKeysTest, AKeyMayChangeHands)
{
    FillWorld(R"(
        { "id": "a", "name": "place", "components": [ { "TestCounter": {} } ] },
        { "id": "b", "name": "tree",  "components": [ { "TestCounter": { "asksForItsRecord": false } } ] })",
              R"("@a": "1")");
    Start();
    TestCounter &place = Find("place"), &tree = Find("tree");
    EXPECT_EQ(SaveableExtension::GetKey(tree, ""), "");
    // The tree gets key 1 while place still has it. Removing place afterwards must not take the
    // key from the tree.
    SaveableExtension::SetKey(tree, SaveableExtension::GetKey(place, ""));
    SaveableExtension::RemoveSaveable(place);
    EXPECT_EQ(SaveableExtension::GetKey(tree, ""), "1");
    tree.data.count = 5;
    Save();
    EXPECT_EQ(Saved("World", "1"), R"({"count":5})");
    EXPECT_TRUE(SaveableExtension::HasSave(tree));
    // A destroyed component must free its key, and the next save must cope without it.
    tree.Owner().DestroyNow();
    Save();

    auto& keys = *SaveableExtension::KeysContainer();
    EXPECT_EQ(keys.TryGetComponent("1"), nullptr);
    SaveableExtension::SetKey(place, "2");
    // A component has one key at a time: AddKey refuses a second one and leaves 2 in force.
    EXPECT_THROW(keys.AddKey("3", place), std::invalid_argument);
    EXPECT_EQ(keys.TryGetComponent("2"), &place);
}

TEST_F(SaveKeysTest, TheLoadingSceneKnowsOnlySharedRecords)
{
    WriteContent("scenes/Preload.json", R"({ "objects": [
        { "name": "own", "components": [ { "TestCounter": {} } ] },
        { "name": "shared", "components": [ { "TestCounter": { "isExternal": true } } ] } ] })");
    Start("Preload");
    Run(2);
    // This scene brings no container of keys, which own would need for its record; the shared one
    // does without.
    EXPECT_EQ(CountLogged(warning, "No save service/keys container founded"), 1);
    Find("shared").data.count = 4;
    SaveableExtension::ForceSave(Find("shared"));
    TestCounter::SaveData stored;
    EXPECT_TRUE(SaveableExtension::LoadData(Find("shared"), stored));
    EXPECT_EQ(stored.count, 4);
}

/// A component of the older kind.
class TestDiary final : public Component {
public:
    DESCRIBED(TestDiary);
    SaveHandler<TestCounter::SaveData> handler;
    TestCounter::SaveData found;

protected:
    void OnWake() override
    {
        // LoadData must fill the data that the handler saves as well as found, for the count goes
        // on from there: 1 is stored, loaded and raised to 2.
        handler.LoadData(found);
        // Runs before the record is written, so the raised count is the one that is stored.
        handler.onSave.Add(this, [this] { ++handler.SaveData.count; });
    }
};
DESCRIBE(TestDiary) { FIELDS(handler); }

TEST_F(SaveKeysTest, AHandlerKeepsTheRecordOfItsComponent)
{
    FillWorld(R"(
        { "name": "diary",     "components": [ { "TestDiary": { "handler": { "_saveKey": "a" } } } ] },
        { "name": "forgetful", "components": [ { "TestDiary": { "handler": { "_saveKey": "b", "_needLoadSaves": false } } } ] })",
              "");
    // The forgetful one does not load, begins at 0 in each run and so stores 1 both times.
    for (const int run : {1, 2}) {
        Start();
        const auto diaries = engine->ActiveScene().GetComponentsInChildren<TestDiary>(SceneObject::Search::All);
        EXPECT_EQ(diaries[0]->found.count, run - 1);
        EXPECT_EQ(diaries[1]->found.count, 0);
        Save();
        EXPECT_EQ(Saved("World", "a"), "{\"count\":" + std::to_string(run) + "}");
        EXPECT_EQ(Saved("World", "b"), R"({"count":1})");
    }
}

TEST_F(SaveKeysTest, OnlyAuthoredNumbersOfKeysLast)
{
    WriteContent("assets/keys.json", R"([ { "name": "Keys",
        "SaveKeysMap": { "_keys": { "3": "quest", "8": "gate" }, "_lastID": 8 } } ])");
    Start();
    SaveKeysMap& map = Assets::Require<SaveKeysMap>("Keys");
    // The map knows gate, so it stays 8. The key new gets _lastID + 1 = 9, and adding it again
    // changes nothing.
    map.AddKey("gate");
    map.AddKey("new");
    map.AddKey("new");
    EXPECT_EQ(map.TryGetKeyID("gate"), 8);
    EXPECT_EQ(map.TryGetKeyID("new"), 9);
    EXPECT_EQ(*map.TryGetKey(9), "new");
    EXPECT_EQ(map.TryGetKey(4), nullptr);
    EXPECT_EQ(map.TryGetKeyID("other"), std::nullopt);
    // Authored means read from the asset; a number given out while the game runs does not count.
    EXPECT_TRUE(map.IsAuthored(8));
    EXPECT_FALSE(map.IsAuthored(9));
}

}
