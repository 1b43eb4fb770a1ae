#include "engine/data/Record.hpp"
#include "engine/Engine.hpp"
#include "engine/object/Describe.hpp"
#include <cmath>
#include <gtest/gtest.h>

namespace {

enum class Mood { Calm = 1, Angry = 4 };
ENUM_NAMES(Mood, Calm, Angry)

class Effect : public Object {
public:
    DESCRIBED(Effect);
    float strength = 1;
};
DESCRIBE(Effect) { FIELDS(strength); }

class Burning final : public Effect {
public:
    DESCRIBED(Burning);
    std::string cause;
};
DESCRIBE(Burning)
{
    FIELDS(cause);
    STORED_AS("Old.Burning, Effects");
}

class Harmful final : public Object {
public:
    DESCRIBED(Harmful);
    Harmful() { ADD_FAILURE() << "created by a record"; }
};
DESCRIBE(Harmful) {}

struct Place {
    Vector3 position;
    Quaternion rotation;
    DESCRIBED(Place);
};
DESCRIBE(Place) { FIELDS(position, rotation); }

struct Record {
    bool isDone = false;
    std::uint8_t byte = 3;
    int count = -2;
    float health = 4;
    double time = 1e20;
    std::string text = "a \"b\"\n{\"c\":\"д\"}";
    Mood mood = Mood::Angry;
    Color color{0, 0.5f, 1, 1};
    LayerMask layers{5};
    std::vector<Place> places{{}};
    std::vector<bool> flags{true, false};
    Ref<Object> target;
    std::vector<std::shared_ptr<Effect>> effects;
    std::shared_ptr<Effect> none;
    std::vector<std::string> keys; ///< only while it is written
    std::string joined = "x,y";

    void OnBeforeWrite() { keys = {joined.substr(0, 1), joined.substr(2)}; }
    void OnAfterRead() { joined = keys.size() == 2 ? keys[0] + "," + keys[1] : ""; }
    DESCRIBED(Record);
};
DESCRIBE(Record)
{
    FIELDS(isDone, byte, count, health, time, text, mood, color, layers, places, flags, target, effects, none, keys);
}

struct RecordTest : testing::Test {
    Engine engine;
};

TEST_F(RecordTest, ARecordIsOneCompactLineAndReadsBackAsItself)
{
    Record record;
    record.effects = {MakeOwned<Effect>(), MakeOwned<Burning>()};
    static_cast<Burning&>(*record.effects[1]).cause = "sun";
    const std::string text =
        R"({"isDone":false,"byte":3,"count":-2,"health":4.0,"time":1e+20,"text":"a \"b\"\n{\"c\":\"д\"}","mood":4,)"
        R"("color":{"r":0.0,"g":0.5,"b":1.0,"a":1.0},"layers":5,"places":[{"position":{"x":0.0,"y":0.0,"z":0.0},)"
        R"("rotation":{"x":0.0,"y":0.0,"z":0.0,"w":1.0}}],"flags":[true,false],"target":{"instanceID":0},)"
        R"("effects":[{"$type":"Effect","strength":1.0},{"$type":"Old.Burning, Effects","strength":1.0,"cause":"sun"}],)"
        R"("none":null,"keys":["x","y"]})";
    EXPECT_EQ(WriteRecord(record), text);

    Record read;
    read.count = 9;
    read.places.clear();
    read.none = MakeOwned<Effect>();
    ASSERT_TRUE(ReadRecord(read, text));
    EXPECT_EQ(read.joined, "x,y");
    EXPECT_EQ(WriteRecord(read), text);
}

TEST_F(RecordTest, WhatIsMissingOrDoesNotFitKeepsItsValue)
{
    const char* const texts[] = {
        R"({})",
        R"({"unknown":[{"a":"]"}],"health":"7","count":null,"text":[1],"places":{},"flags":[1,false],"mood":2})",
        R"({"byte":300,"count":99999999999,"health":1e999,"time":-1e999,"color":{"q":1}})"};
    for (const char* text : texts) {
        Record record;
        EXPECT_TRUE(ReadRecord(record, text)) << text;
        record.joined = "x,y";
        record.flags = {true, false};
        EXPECT_EQ(WriteRecord(record), WriteRecord(Record())) << text;
    }
}

TEST_F(RecordTest, ATextThatIsNoObjectIsRefused)
{
    const std::string whole = WriteRecord(Record());
    Record record;
    for (std::size_t length = 0; length < whole.size(); ++length)
        EXPECT_FALSE(ReadRecord(record, whole.substr(0, length)));
    for (const char* text : {"null", "[]", "7", "{} {}"}) EXPECT_FALSE(ReadRecord(record, text)) << text;
}

TEST_F(RecordTest, ARecordCreatesOnlyWhatItsHolderIsMadeFor)
{
    Record record;
    EXPECT_TRUE(
        ReadRecord(record, R"({"effects":[{"$type":"Harmful"},{"$type":"No"},{"strength":2},{"$type":"Effect"}]})"));
    EXPECT_EQ(record.effects.size(), 1);
}

TEST_F(RecordTest, WhatIsNoNumberDoesNotSpoilTheRecord)
{
    Record record;
    record.health = NAN;
    EXPECT_TRUE(ReadRecord(record, WriteRecord(record)));
}

}
