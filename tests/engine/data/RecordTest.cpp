/*
 * Writes objects with described members as one line of JSON and reads them back into others.
 * Reading is lenient about single members, which keep their value when theirs is missing or does
 * not fit, but refuses a text that is no complete object. Members held by pointer carry their
 * class as "$type", and the reader creates only classes that fit the pointer.
 */
#include "engine/data/Record.hpp"
#include "engine/Engine.hpp"
#include "engine/object/Describe.hpp"
#include <cmath>
#include <gtest/gtest.h>

namespace {

enum class TestMood { Calm = 1, Angry = 4 };
// Records hold the value and not the name: Angry is written as 4.
ENUM_NAMES(TestMood, Calm, Angry)

class TestCharm : public Object {
public:
    DESCRIBED(TestCharm);
    float strength = 1;
};
DESCRIBE(TestCharm) { FIELDS(strength); }

class TestSunburn final : public TestCharm {
public:
    DESCRIBED(TestSunburn);
    std::string cause;
};
DESCRIBE(TestSunburn)
{
    FIELDS(cause);
    // Replaces the class name in "$type", for writing and for reading. The `strength` of the base
    // class is written too, before `cause`, though it is not listed here.
    STORED_AS("Old.Sunburn, Charms");
}

class TestIntruder final : public Object {
public:
    DESCRIBED(TestIntruder);
    // It is an Object but no TestCharm, so a list of charms must never construct it; doing so
    // fails the test.
    TestIntruder() { ADD_FAILURE() << "created by a record"; }
};
DESCRIBE(TestIntruder) {}

struct TestPlace {
    Vector3 position;
    Quaternion rotation;
    DESCRIBED(TestPlace);
};
DESCRIBE(TestPlace) { FIELDS(position, rotation); }

struct TestRecord {
    bool isDone = false;
    std::uint8_t byte = 3;
    int count = -2;
    float health = 4;
    double time = 1e20;
    std::string text = "a \"b\"\n{\"c\":\"д\"}";
    TestMood mood = TestMood::Angry;
    Color color{0, 0.5f, 1, 1};
    LayerMask layers{5};
    // One place with default values, not an empty list.
    std::vector<TestPlace> places{{}};
    std::vector<bool> flags{true, false};
    // An empty reference is written as {"instanceID":0}, whereas an empty shared_ptr such as
    // `none` is written as null.
    Ref<Object> target;
    std::vector<std::shared_ptr<TestCharm>> effects;
    std::shared_ptr<TestCharm> none;
    std::vector<std::string> keys; ///< only while it is written
    std::string joined = "x,y";

    // `joined` is not among the fields and travels as `keys`: "x,y" becomes "x" and "y". The first
    // key is one letter long, and `joined` needs at least two letters, since substr(2) throws
    // beyond the end.
    void OnBeforeWrite() { keys = {joined.substr(0, 1), joined.substr(2)}; }
    void OnAfterRead() { joined = keys.size() == 2 ? keys[0] + "," + keys[1] : ""; }
    DESCRIBED(TestRecord);
};
DESCRIBE(TestRecord)
{
    FIELDS(isDone, byte, count, health, time, text, mood, color, layers, places, flags, target, effects, none, keys);
}

struct RecordTest : testing::Test {
    Engine engine;
};

TEST_F(RecordTest, ARecordIsOneCompactLineAndReadsBackAsItself)
{
    TestRecord record;
    record.effects = {MakeOwned<TestCharm>(), MakeOwned<TestSunburn>()};
    static_cast<TestSunburn&>(*record.effects[1]).cause = "sun";
    const std::string text =
        R"({"isDone":false,"byte":3,"count":-2,"health":4.0,"time":1e+20,"text":"a \"b\"\n{\"c\":\"д\"}","mood":4,)"
        R"("color":{"r":0.0,"g":0.5,"b":1.0,"a":1.0},"layers":5,"places":[{"position":{"x":0.0,"y":0.0,"z":0.0},)"
        R"("rotation":{"x":0.0,"y":0.0,"z":0.0,"w":1.0}}],"flags":[true,false],"target":{"instanceID":0},)"
        R"("effects":[{"$type":"TestCharm","strength":1.0},{"$type":"Old.Sunburn, Charms","strength":1.0,"cause":"sun"}],)"
        R"("none":null,"keys":["x","y"]})";
    EXPECT_EQ(WriteRecord(record), text);

    TestRecord read;
    // Starts from other values, so the text has to overwrite a number, fill an emptied list and
    // clear a pointer with null.
    read.count = 9;
    read.places.clear();
    read.none = MakeOwned<TestCharm>();
    ASSERT_TRUE(ReadRecord(read, text));
    EXPECT_EQ(read.joined, "x,y");
    EXPECT_EQ(WriteRecord(read), text);
}

TEST_F(RecordTest, WhatIsMissingOrDoesNotFitKeepsItsValue)
{
    // In turn: nothing given, unknown members and values of the wrong kind, and numbers beyond the
    // range of their type. 2 fits the type of `mood` but is no value of TestMood.
    const char* const texts[] = {
        R"({})",
        R"({"unknown":[{"a":"]"}],"health":"7","count":null,"text":[1],"places":{},"flags":[1,false],"mood":2})",
        R"({"byte":300,"count":99999999999,"health":1e999,"time":-1e999,"color":{"q":1}})"};
    for (const char* text : texts) {
        TestRecord record;
        EXPECT_TRUE(ReadRecord(record, text)) << text;
        // Without keys in the text `joined` ends up empty, and writing needs "x,y". Both it and
        // `flags` are put back here, so the comparison covers the other members.
        record.joined = "x,y";
        record.flags = {true, false};
        EXPECT_EQ(WriteRecord(record), WriteRecord(TestRecord())) << text;
    }
}

TEST_F(RecordTest, ATextThatIsNoObjectIsRefused)
{
    const std::string whole = WriteRecord(TestRecord());
    TestRecord record;
    for (std::size_t length = 0; length < whole.size(); ++length)
        EXPECT_FALSE(ReadRecord(record, whole.substr(0, length)));
    for (const char* text : {"null", "[]", "7", "{} {}"}) EXPECT_FALSE(ReadRecord(record, text)) << text;
}

TEST_F(RecordTest, ARecordCreatesOnlyWhatItsHolderIsMadeFor)
{
    TestRecord record;
    // Of the four entries the first is no charm, the second is unknown and the third has no
    // "$type". They are left out without a gap and without failing the record, so one remains.
    EXPECT_TRUE(ReadRecord(
        record, R"({"effects":[{"$type":"TestIntruder"},{"$type":"No"},{"strength":2},{"$type":"TestCharm"}]})"));
    EXPECT_EQ(record.effects.size(), 1);
}

TEST_F(RecordTest, WhatIsNoNumberDoesNotSpoilTheRecord)
{
    TestRecord record;
    // JSON has no spelling for NaN, so the writer must put something there that can still be read.
    record.health = NAN;
    EXPECT_TRUE(ReadRecord(record, WriteRecord(record)));
}

}
