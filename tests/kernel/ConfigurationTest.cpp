/*
 * Checks how configuration is found and read: the root database that looks up assets by class and
 * name, the settings, and dictionaries in both of their written forms. The tests write small
 * content files, load them and compare the values and the logged messages. Authored assets write a
 * dictionary as a JSON object, while records write it as two parallel lists. Small test types
 * supply the different kinds of key and value.
 */
#include "engine/data/Assets.hpp"
#include "engine/data/Record.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/data/TestContent.hpp"
#include "kernel/assets/RootDatabase.hpp"
#include "kernel/assets/Settings.hpp"
#include "kernel/collections/EngineSerializedDictionary.hpp"
#include "spare/kernel/assets/DynamicEnum.hpp"
#include "support/TestLog.hpp"
#include <gtest/gtest.h>

namespace {

class TestRecipe : public Asset {
public:
    DESCRIBED(TestRecipe);
    int price = 0;
};
DESCRIBE(TestRecipe) { FIELDS(price); }
// Adds nothing to its base; it exists to tell a lookup by exact class from one that accepts
// derived classes.
class TestRareRecipe final : public TestRecipe {
public:
    DESCRIBED(TestRareRecipe);
};
DESCRIBE(TestRareRecipe) {}

enum class TestKind : int { Wood, Stone };
ENUM_NAMES(TestKind, Wood, Stone)

class TestShop final : public Asset {
public:
    DESCRIBED(TestShop);
    EngineSerializedDictionary<std::string, int> prices;
    EngineSerializedDictionary<TestKind, Ref<TestRecipe>> recipes;
    EngineSerializedDictionary<int, std::string> levels;
};
DESCRIBE(TestShop) { FIELDS(prices, recipes, levels); }

// A plain described struct and no Asset, as records are read into an object the caller already
// has.
struct TestLedger {
    EngineSerializedDictionary<std::string, int> amounts;
    DESCRIBED(TestLedger);
};
DESCRIBE(TestLedger) { FIELDS(amounts); }

struct ConfigurationTest : testing::Test, TestContent {
    TestLog log;
};

TEST_F(ConfigurationTest, TheRootDatabaseFindsAssetsByTheirExactClass)
{
    // The rare recipe comes first and an entry without data follows, so the lookups have to pass
    // over both.
    Write("assets/Core Configurations/root.json", R"([
        { "Database": { "_data": [ { "_data": "rare" }, { }, { "_data": "x" }, { "_data": "y" } ] }, "name": "Root Database" },
        { "Settings": { "useConsole": true }, "name": "Global Game Settings" } ])");
    Write("assets/recipes.json", R"([ { "TestRareRecipe": {}, "name": "rare" },
        { "TestRecipe": { "price": 1 }, "name": "x" }, { "TestRecipe": { "price": 2 }, "name": "y" } ])");
    Write("game.json", R"({ "scenes": ["Home"] })");
    Write("scenes/Home.json", R"({ "objects": [] })");
    Scenes::Start();
    log.Take();

    ASSERT_TRUE(RootDatabase::IsValid());
    // An exact match skips "rare", although it is listed earlier and derives from TestRecipe.
    // GetInterface, below, accepts it.
    EXPECT_EQ(RootDatabase::Get<TestRecipe>()->name, "x");
    EXPECT_EQ(RootDatabase::GetAll<TestRecipe>().size(), 2u);
    EXPECT_EQ(RootDatabase::GetInterface<TestRecipe>()->name, "rare");
    // The settings are loaded as an asset but not listed in the database, so it does not know
    // them.
    EXPECT_EQ(RootDatabase::Get<Settings>(), nullptr);

    const auto price = [](const char* recipe) { return RootDatabase::Get<TestRecipe>(recipe)->price; };
    // Works on a copy, so that the authored price of 2 is still there once the override is gone.
    const auto sale = Assets::Copy(*RootDatabase::Get<TestRecipe>("y"));
    sale->price = 9;
    // The copy keeps the name "y" and stands in for the authored recipe in lookups by that name.
    RootDatabase::SetRuntime(sale);
    // Place 0 holds the rare recipe. A plain one does not fit its class, so it is refused with a
    // message and the list stays as it was.
    RootDatabase::GetRoot()->SetItem(0, sale);
    EXPECT_EQ(log.Take(), "SO для перезаписи не подходит по типу|");
    EXPECT_EQ(price("x"), 1);
    EXPECT_EQ(price("y"), 9);
    Scenes::Load("Home");
    // The old scene gives way as the frame runs, and the override goes with it.
    engine.RunFrame(0.02);
    EXPECT_EQ(price("y"), 2) << "until the scene ends";

    EXPECT_FALSE(Settings::UseConsole()) << "only for developers";
    // useConsole was true all along; it takes effect only together with isDebug.
    Assets::Require<Settings>("Global Game Settings").isDebug = true;
    EXPECT_TRUE(Settings::UseConsole());
    EXPECT_FALSE(Settings::IsDevServer());
    EXPECT_EQ(DynamicEnumReference().GetValuesFromAsset(), std::vector<std::string>{"null"});
}

TEST_F(ConfigurationTest, DictionariesAreAuthoredAsObjects)
{
    Write("assets/shop.json", R"([ { "TestRecipe": { "price": 3 }, "name": "plank" },
        { "TestShop": { "prices": { "b": 1, "a": 2 }, "recipes": { "Stone": "plank", "Wood": null },
                        "levels": { "12": "high" } } , "name": "shop" } ])");
    auto& shop = Assets::Require<TestShop>("shop");
    EXPECT_EQ(shop.prices.Keys(), (std::vector<std::string>{"b", "a"})) << "in their order";
    EXPECT_EQ((*shop.recipes.Find(TestKind::Stone))->price, 3);
    // A null value drops its key with a message, so Find gives nothing rather than an empty
    // reference.
    EXPECT_EQ(shop.recipes.Find(TestKind::Wood), nullptr);
    EXPECT_EQ(log.Take(), "Dictionary found key with null value, key: Wood|");
    EXPECT_EQ(*shop.levels.Find(12), "high");

    // Indexing with a new key adds it.
    shop.prices["c"] = 5;
    EXPECT_TRUE(shop.prices.Remove("b"));
    EXPECT_FALSE(shop.prices.Remove("b"));
    EXPECT_EQ(*shop.prices.Find("c"), 5);
}

TEST_F(ConfigurationTest, AWrongKeyIsToldWithItsLine)
{
    // The line breaks in this text are part of the test: "ten" stands on the third line, and the
    // message must name that line.
    Write("assets/shop.json", R"([ { "name": "shop", "TestShop": { "levels": {
        "12": "high",
        "ten": "low" } } } ])");
    try {
        Assets::Load();
        FAIL();
    } catch (const std::exception& error) {
        EXPECT_STREQ(error.what(), "assets/shop.json, line 3: no fitting number: ten");
    }
}

TEST_F(ConfigurationTest, RecordsHoldDictionariesAsTwoLists)
{
    TestLedger ledger;
    // Keys and values pair up by position: a=1, b=2, then a=3 replaces the first value but keeps
    // its place. The last key, c, has no value and is dropped.
    EXPECT_TRUE(ReadRecord(ledger, R"({"amounts":{"keyData":["a","b","a","c"],"valueData":[1,2,3]}})"));
    EXPECT_EQ(WriteRecord(ledger), R"({"amounts":{"keyData":["a","b"],"valueData":[3,2]}})");
}

}
