/*
 * Checks how a DataContainer turns its data into a record and back, and how it holds one object
 * per class. Three small data types serve both tests. The first saves a villager and makes further
 * ones from a record, so the text goes through the shared entries, the content reader and the
 * active scene; the second fills a container in code and watches a link to its data.
 */
#include "save/data/DataContainer.hpp"
#include "engine/data/ContentReader.hpp"
#include "save/SaveServicePrefs.hpp"
#include "support/Game.hpp"
#include <gtest/gtest.h>

namespace {
struct Thirst final : IData {
    float value = 50;
    DESCRIBED(Thirst);
};
struct Hunger final : IData, IDataSaveEvent {
    float value = 2;
    const IData* original = nullptr;
    // Keeps the address alone; the test compares it with null and never looks behind it.
    void OnLoad(IData* originalData) override { original = originalData; }
    DESCRIBED(Hunger);
};
struct Mood final : IData {
    std::string name = "calm";
    DESCRIBED(Mood);
};
DESCRIBE(Thirst) { FIELDS(value); }
DESCRIBE(Hunger) { FIELDS(value); }
DESCRIBE(Mood) { FIELDS(name); }
}

/// A villager in the running game, whose record is the given text.
static DataContainer& MakeVillager(const std::string& record)
{
    // The container finds its record under its _externalKey, so the text has to be stored before
    // the object is made.
    SaveServicePrefs::SetString("villager", record);
    const Json json = Json::Parse(R"({ "name": "Villager", "components": [ { "DataContainer": {
        "_internalData": [ { "Thirst": {} }, { "Hunger": {} }, { "Mood": {} } ],
        "_saveData": true, "_externalSave": true, "_externalKey": "villager" } } ] })");
    ContentReader reader;
    std::unique_ptr<SceneObject> villager = reader.ReadObject(json);
    reader.ReadComponents();
    return Engine::Get().ActiveScene().Adopt(std::move(villager)).Require<DataContainer>();
}

TEST(DataContainer, ReadsItsDataInTheOrderInWhichTheyWereWritten)
{
    Game game;
    DataContainer& data = MakeVillager("");
    data.TryGetValue<Thirst>()->value = 10;
    data.TryGetValue<Hunger>()->value = 1;
    const std::string record = data.Save();
    EXPECT_EQ(record, R"({"Jsons":["{\"value\":10.0}","{\"value\":1.0}","{\"name\":\"calm\"}"]})");

    DataContainer& again = MakeVillager(record);
    EXPECT_EQ(again.TryGetValue<Thirst>()->value, 10);
    EXPECT_EQ(again.TryGetValue<Hunger>()->value, 1);
    EXPECT_NE(again.TryGetValue<Hunger>()->original, nullptr) << "the configured one is handed over";

    // Texts are matched by position: Thirst takes 7 from the first, Hunger gets an unreadable one
    // and Mood finds none.
    DataContainer& less = MakeVillager(R"({"Jsons":["{\"value\":7.0}","no record"]})");
    EXPECT_EQ(less.TryGetValue<Thirst>()->value, 7);
    EXPECT_EQ(less.TryGetValue<Hunger>()->value, 2) << "what cannot be read stays as configured";
    EXPECT_EQ(less.TryGetValue<Mood>()->name, "calm");
    EXPECT_EQ(game.CountLogged("The saved Hunger cannot be read"), 1);
}

TEST(DataContainer, HoldsOneOfEachClass)
{
    Engine engine;
    SceneObject& villager = SceneObject::Create("Villager");
    DataContainer& data = DataContainer::GetDataContainer(villager);
    for (const bool isOn : {false, true}) {
        villager.SetActive(isOn);
        EXPECT_EQ(&DataContainer::GetDataContainer(villager), &data);
    }

    Ref<Thirst> linked;
    data.TryLinkData(linked);
    EXPECT_FALSE(linked);
    Thirst& thirst = data.Ensure<Thirst>();
    EXPECT_EQ(&data.Ensure<Thirst>(), &thirst);
    data.TryLinkData(linked);
    EXPECT_EQ(linked, &thirst);

    data.Ensure<Mood>();
    // Replacing destroys the old Thirst, which empties the link, but the new one takes its
    // position, so a search that accepts everything still meets it before Mood.
    data.SetValue(MakeOwned<Thirst>());
    EXPECT_FALSE(linked) << "the old one is gone";
    EXPECT_EQ(data.GetDataList().size(), 2u);
    EXPECT_EQ(data.Find<IData>([](const IData&) { return true; }), data.TryGetValue<Thirst>()) << "in the old place";
    EXPECT_EQ(data.Save(), "") << "saving is off";
}
