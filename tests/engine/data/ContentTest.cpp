/*
 * Writes JSON files into a folder of the test's own, asks Assets and Templates for what they
 * describe, and checks the finished objects or the text of the error. The classes below describe
 * their members by name, which is how the JSON finds them. A plain name refers to an asset or
 * template, while "@id" refers to an object of the same template, optionally with a path of child
 * names and a ":Class". Items and gates report to one shared string, so that the order of loading
 * and of event calls can be compared as text.
 */
#include "TestContent.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/Templates.hpp"
#include "engine/object/SceneEvent.hpp"
#include <gtest/gtest.h>

namespace {

// A global that outlives a single test, so the ContentTest constructor empties it.
std::string heard;

class TestItem : public Asset {
public:
    DESCRIBED(TestItem);
    std::string displayName;
    Ref<SceneObject> pickup;
    Ref<TestItem> next;

protected:
    // Reads next->name on purpose of order: the reference must be filled before the asset is
    // enabled. Wood with next Plank adds "+Wood>Plank", an item without next only "+Plank".
    void OnEnabled() override { heard += "+" + name + (next ? ">" + next->name : ""); }
    void OnDisabled() override { heard += "-" + name; }
};
DESCRIBE(TestItem) { FIELDS(displayName, pickup, next); }

class TestPicture final : public Asset {
public:
    DESCRIBED(TestPicture);
    Color color;
};
DESCRIBE(TestPicture) { FIELDS(color); }

// The values 2 and 5 differ from the positions 0 and 1, so taking the position of a name for its
// value would fail the checks on Busy.
enum class Mode { Idle = 2, Busy = 5 };
ENUM_NAMES(Mode, Idle, Busy)

struct TestPower : Object {
    float strength = 1;
    // Filled from "@bar/Steps/2", which names an object and no class; the reader then has to pick
    // a component there that fits.
    Ref<Component> target;
    DESCRIBED(TestPower);
};
DESCRIBE(TestPower) { FIELDS(strength, target); }

// Held by value in a list, so its JSON gives the members directly, without a class name around
// them.
struct TestPrice {
    Ref<TestItem> item;
    int amount = 1;
    DESCRIBED(TestPrice);
};
DESCRIBE(TestPrice) { FIELDS(item, amount); }

class TestGate : public Component {
public:
    DESCRIBED(TestGate);
    Mode mode = Mode::Idle;
    LayerMask layers;
    Color color;
    Quaternion turn;
    std::vector<TestPrice> prices;
    // Unlike prices, an entry here names its class, as in { "TestPower": { ... } }, because the
    // pointer could also hold a derived class.
    std::vector<std::shared_ptr<TestPower>> effects;
    Ref<TestGate> other;
    Ref<SceneObject> object;
    Ref<TestPicture> picture;
    // A call listed in the JSON without "arg" receives the bool of the event; one with "arg"
    // receives that fixed value instead.
    SceneEvent<bool> onOpen;

    void SetLocked(bool value) { heard += Owner().name + (value ? ".locked " : ".unlocked "); }
    void SetMode(Mode value) { mode = value; }
};
DESCRIBE(TestGate)
{
    FIELDS(mode, layers, color, turn, prices, effects, other, object, picture, onOpen);
    // Makes the two methods callable by name from the "call" of an event.
    OPERATIONS(SetLocked, SetMode);
}

struct ContentTest : testing::Test, TestContent {
    ContentTest() { heard.clear(); }
    // Returns the message of what the action throws, or "none", so a missing error shows up as a
    // failed comparison and not as a crash.
    std::string Error(const std::function<void()>& action)
    {
        try {
            action();
        } catch (const std::exception& error) {
            return error.what();
        }
        return "none";
    }
};

TEST_F(ContentTest, AssetsAreFoundByClassAndNameAndSeeEachOther)
{
    // Wood refers to an item in another file, and an item and a picture share the name Wood: the
    // class asked for decides between them.
    Write("assets/items/raw.json", R"([
        { "TestItem": { "displayName": "Wood", "next": "Plank" }, "name": "Wood" },
        { "TestPicture": { "color": "#F2CDA1" }, "name": "Wood" } ])");
    Write("assets/items/made.json", R"([ { "TestItem": {}, "name": "Plank" } ])");
    EXPECT_EQ(Assets::Require<TestItem>("Wood").displayName, "Wood");
    // Asking for Wood alone has also enabled Plank, and Plank came first, so Wood could already
    // read its name.
    EXPECT_EQ(heard, "+Plank+Wood>Plank");
    EXPECT_EQ(Assets::Require<TestPicture>("Wood").color, Color::Hex(0xF2CDA1));
    // A folder may stand before the name: "items/Wood" fits an asset from assets/items, whatever
    // its file is called, and "other/Wood" does not.
    EXPECT_EQ(Assets::Find<TestItem>("items/Wood"), Assets::Find<TestItem>("Wood"));
    EXPECT_EQ(Assets::Find<TestItem>("other/Wood"), nullptr);
    EXPECT_EQ(Assets::Find<TestPicture>("Plank"), nullptr);

    // The copy has its own displayName but refers to the same Plank, and its name gets no
    // "(Clone)" as that of a copied object does.
    const std::shared_ptr<TestItem> copy = Assets::Copy(Assets::Require<TestItem>("Wood"));
    copy->displayName = "Dry wood";
    EXPECT_EQ(copy->name, "Wood");
    EXPECT_EQ(copy->next, Assets::Find<TestItem>("Plank"));
    EXPECT_EQ(Assets::Require<TestItem>("Wood").displayName, "Wood");
}

TEST_F(ContentTest, ATemplateHoldsTemplatesAndReferencesIntoThem)
{
    Write("assets/items.json", R"([ { "TestItem": { "pickup": "Gate" }, "name": "Wood" } ])");
    // The nested object "2" has mode Busy here. Gate includes this template and changes only
    // `other`, so Busy must survive.
    Write("templates/world/Bar.json", R"({ "tag": "Bar", "children": [
        { "name": "Steps", "children": [ { "name": "2", "components": [ { "TestGate": { "mode": "Busy" } } ] } ] } ] })");
    // "@bar/Steps/2" starts at the child with the id bar and goes on by child names, so renaming
    // that child to Lower does not matter. The "set" reaches into the included Bar and points its
    // gate back at the outer one.
    Write("templates/world/Gate.json",
          R"({ "id": "self", "layer": "Player", "position": [1, 2, 3], "rotation": [0, 90, 0],
        "components": [ { "enabled": false, "TestGate": {
            "mode": "Busy", "layers": ["Ground", 2], "color": "12345680", "turn": [0, 90, 0],
            "prices": [ { "item": "Wood", "amount": 3 } ], "effects": [ { "TestPower": { "target": "@bar/Steps/2" } } ],
            "other": "@bar/Steps/2:TestGate", "object": "Bar",
            "onOpen": [ { "target": "@bar/Steps/2", "call": "SetLocked" },
                        { "target": "@bar/Steps/2", "call": "SetMode", "arg": "Idle" },
                        { "target": "@self", "call": "SetLocked", "arg": true } ] } } ],
        "children": [ { "id": "bar", "template": "Bar", "name": "Lower", "active": false,
                        "set": { "Steps/2:TestGate": { "other": "@self" } } } ] })");

    SceneObject& original = Templates::Require("world/Gate");
    EXPECT_EQ(&original, Templates::Find("Gate"));
    EXPECT_EQ(Templates::Find("windows/Gate"), nullptr);
    EXPECT_EQ(Assets::Require<TestItem>("Wood").pickup, &original);

    // References to objects inside the template must lead into the copy afterwards, while those to
    // assets and other templates stay as they are.
    SceneObject& copy = original.Copy();
    EXPECT_EQ(copy.name, "Gate(Clone)");
    // Player is at position 2 of the layers that TestContent writes, counted from 0.
    EXPECT_EQ(copy.layer, 2);
    EXPECT_EQ(copy.GetPosition(), Vector3(1, 2, 3));
    TestGate& gate = copy.Require<TestGate>();
    TestGate& inner = copy.RequireChild("Lower/Steps/2").Require<TestGate>();
    EXPECT_FALSE(gate.IsEnabled());
    EXPECT_EQ(gate.mode, Mode::Busy);
    // Layers are given by name or number: Ground is 1, so the bits are (1 << 1) + (1 << 2) = 6.
    EXPECT_EQ(gate.layers.bits, 6);
    // The last two of eight digits are the opacity: 0x80 is 128, divided by 255.
    EXPECT_EQ(gate.color, Color::Hex(0x123456, 128 / 255.0f));
    EXPECT_EQ(gate.turn * Vector3::forward, Quaternion::Euler({0, 90, 0}) * Vector3::forward);
    // The item's pickup still is the template itself, not the copy through which it was reached.
    EXPECT_EQ(gate.prices[0].item->pickup, &original);
    EXPECT_EQ(gate.prices[0].amount, 3);
    EXPECT_EQ(gate.effects[0]->target, &inner);
    EXPECT_EQ(gate.other, &inner);
    EXPECT_EQ(gate.object, Templates::Find("Bar"));
    EXPECT_EQ(inner.other, &gate);
    EXPECT_EQ(inner.mode, Mode::Busy) << "what the copy does not change";
    // The "set" in Gate changed its own Bar only, so the template Bar still has no `other`.
    EXPECT_EQ(Templates::Require("Bar").RequireChild("Steps/2").Require<TestGate>().other, nullptr);
    // The first call has no "arg" and passes on false, the second sets Idle, the third passes its
    // own true. They arrive although the outer gate is disabled and Lower is inactive. The "+Wood"
    // in front comes from loading the item.
    gate.onOpen(false);
    EXPECT_EQ(heard, "+Wood2.unlocked Gate(Clone).locked ");
    EXPECT_EQ(inner.mode, Mode::Idle);
}

TEST_F(ContentTest, AnObjectGoesOnInTheFilesThatItIncludes)
{
    Write("assets/items.json", R"([ { "TestItem": {}, "name": "Wood" } ])");
    // "include" names a folder here, and the files in it continue the same object with further
    // components, children and settings.
    Write("templates/Wall.json", R"({ "id": "wall", "include": "wall",
        "components": [ { "TestGate": { "other": "@side", "prices": [ { "item": "Wood", "amount": 1 } ] } } ] })");
    // "@side" is only created in 2.json, so ids must be known across the files before settings are
    // applied. "+prices" appends to the list, which makes two prices of 1 and 2.
    Write("wall/1.json", R"({ "set": { "@side:TestGate": { "mode": "Busy" },
        "TestGate": { "+prices": [ { "item": "Wood", "amount": 2 } ] } } })");
    Write("wall/2.json",
          R"({ "children": [ { "id": "side", "components": [ { "TestGate": { "other": "@wall" } } ] } ] })");

    const TestGate& gate = Templates::Require("Wall").Require<TestGate>();
    EXPECT_EQ(gate.other->other, &gate);
    EXPECT_EQ(gate.other->mode, Mode::Busy);
    ASSERT_EQ(gate.prices.size(), 2u);
    EXPECT_EQ(gate.prices[1].amount, 2);

    Write("wall/3.json", R"({ "components": [ { "TestGate": { "other": "@roof" } } ] })");
    // Templates stay loaded, so the old one has to go before Find reads the files again, now with
    // 3.json. The reference `gate` must not be used after this line.
    gate.Owner().DestroyNow();
    EXPECT_TRUE(Error([] { Templates::Find("Wall"); }).ends_with("wall/3.json, line 1: unknown object @roof"));
}

TEST_F(ContentTest, AWrongTextIsRefusedWithFileAndLine)
{
    Write("assets/items.json", R"([ { "TestItem": {}, "name": "Wood" } ])");
    Write("templates/Bar.json", "{}");
    // Pairs of a template text and a part of the message it must cause. Wood and Bar exist, so
    // that a wrong reference can be told apart from an unknown name.
    const std::pair<const char*, const char*> cases[] = {
        {R"({"components": 1})", "expected a list, found a number"},
        {R"({"colour": 1})", "objects have no setting colour"},
        {R"({"name": "B"})", "a template has the name of its file"},
        {R"({"template": "Nothing"})", "unknown template Nothing"},
        {R"({"template": "A"})", "the template A contains itself"},
        {R"({"layer": "Sky"})", "unknown layer Sky"},
        {R"({"components": [ {"Moat": {}} ]})", "unknown class Moat"},
        {R"({"components": [ {"TestItem": {}} ]})", "not a component: TestItem"},
        {R"({"components": [ {"TestGate": {}, "on": true} ]})", "unexpected on"},
        {R"({"components": [ {"TestGate": {"moode": "Idle"}} ]})",
         "TestGate has no member moode; there are mode, layers, color"},
        {R"({"components": [ {"TestGate": {"mode": "Lazy"}} ]})", "unknown name Lazy; there are Idle, Busy"},
        {R"({"components": [ {"TestGate": {"color": "red"}} ]})", "no colour: red"},
        {R"({"components": [ {"TestGate": {"turn": [1, 2]}} ]})", "expected 3 numbers"},
        {R"({"components": [ {"TestGate": {"other": "@b"}} ]})", "unknown object @b"},
        {R"({"id": "a", "components": [ {"TestGate": {"picture": "@a"}} ]})", "@a is no "},
        {R"({"components": [ {"TestGate": {"picture": "Wood"}} ]})",
         "TestPicture is named Wood; there is an asset of that name, of the class TestItem"},
        {R"({"components": [ {"TestGate": {"picture": "Bar"}} ]})",
         "TestPicture is named Bar; there is a template of that name"},
        {R"({"components": [ {"TestGate": {"picture": "Stone"}} ]})", "TestPicture is named Stone"},
        {R"({"components": [], "components": []})", "a second components"},
        {R"({"components": [ {"TestGate": {"effects": [ {"TestItem": {}} ]}} ]})", "TestItem is no"},
        {R"({"id": "a", "components": [ {"TestGate": {"onOpen": [ {"target": "@a", "call": "Fly"} ]}} ]})",
         "@a has no operation Fly; there are SetActive"},
        {R"({"id": "a", "components": [ {"TestGate": {"onOpen": [ {"target": "@a:Moat", "call": "Open"} ]}} ]})",
         "@a:Moat is no object with operations"},
        {R"({"id": "a", "components": [ {"TestGate": {"onOpen": [ )"
         R"({"target": "@a", "call": "SetActive", "arg": "@a:Moat"} ]}} ]})",
         "@a:Moat is no object"},
    };
    for (const auto& [text, message] : cases) {
        Write("templates/A.json", "\n" + std::string(text));
        const std::string error = Error([] { Templates::Find("A"); });
        EXPECT_TRUE(error.starts_with("templates/A.json, line 2")) << error;
        EXPECT_NE(error.find(message), error.npos) << error;
        // A template that failed must not stay behind half built, or the next Find would return
        // it.
        EXPECT_EQ(engine.Templates().FindChild("A"), nullptr);
    }
    // A failure is not remembered either: once the file is right, the same name loads.
    Write("templates/A.json", "{}");
    EXPECT_NE(Templates::Find("A"), nullptr);
}

TEST_F(ContentTest, TwoAssetsOfOneClassAndNameStopTheStart)
{
    Write("assets/a.json", R"([ { "TestItem": {}, "name": "Wood" } ])");
    Write("assets/b.json", R"([ { "TestItem": {}, "name": "Wood" } ])");
    // The message names the second file. Equal names are refused only within one class; an item
    // and a picture may share one, as the first test shows.
    EXPECT_EQ(Error([] { Assets::Load(); }), "assets/b.json, two assets TestItem are named Wood");
}

}
