/*
 * Starts a small game of three scenes, Preload, Home and Map, and compares the order in which
 * objects wake, start and end with the moments at which scenes are loaded and unloaded.
 * Components, hooks and scene listeners append to one shared string, which Frame returns and
 * empties after running a frame. A change of scenes is only requested by Load and happens within
 * the next frame. Many entries carry the active scene in brackets, since the moment at which it
 * switches matters as well.
 */
#include "engine/data/Scenes.hpp"
#include "TestContent.hpp"
#include "engine/data/StartupHook.hpp"
#include "engine/time/Time.hpp"
#include <gtest/gtest.h>

namespace {

std::string told;

class TestVoice : public Component {
public:
    DESCRIBED(TestVoice);
    Ref<TestVoice> other;

protected:
    void Tell(const char* what)
    {
        // Gives "b.wakes(b) " for an object b whose `other` belongs to b. The name in brackets
        // shows that references are filled before anything wakes.
        told += Owner().name + "." + what + (other ? "(" + other->Owner().name + ") " : " ");
    }
    void OnWake() override { Tell("wakes"); }
    void OnFirstFrame() override { Tell("starts"); }
    void OnDestroyed() override { Tell(("ends in " + Scenes::GetActive()).c_str()); }
};
DESCRIBE(TestVoice) { FIELDS(other); }

class TestEarlyVoice final : public TestVoice {
public:
    // Puts this class before TestVoice when waking and starting, so b comes before a although a
    // stands first in Home.json.
    static constexpr int order = -10;
    DESCRIBED(TestEarlyVoice);
};
DESCRIBE(TestEarlyVoice) {}

// The hooks below are registered for the whole program and run in other tests that call
// Scenes::Start too; this keeps them silent there.
bool hearsHooks = false;
void TellHook(const char* moment)
{
    if (hearsHooks) told += std::string(moment) + "(" + Scenes::GetActive() + ") ";
}
StartupHook beforeSplash(StartupHook::BeforeSplash, [] { TellHook("splash"); });
StartupHook beforeFirst(StartupHook::BeforeFirstScene, [] { TellHook("before"); });
StartupHook afterFirst(StartupHook::AfterFirstScene, [] { TellHook("after"); });

struct ScenesTest : testing::Test, TestContent {
    ScenesTest()
    {
        told.clear();
        // Replaces the game.json that TestContent has written, so these tests have no layers of
        // their own.
        Write("game.json", R"({ "scenes": ["Preload", "Home", "Map"] })");
        Write("scenes/Preload.json", R"({ "objects": [ { "name": "bar", "components": [ { "TestVoice": {} } ] } ] })");
        Write("scenes/Home.json", R"({ "name": "Home", "objects": [
            { "name": "a", "components": [ { "TestVoice": { "other": "@b:TestEarlyVoice" } } ] },
            { "id": "b", "name": "b", "components": [ { "TestEarlyVoice": { "other": "@b" } } ] },
            { "name": "off", "active": false, "components": [ { "TestVoice": {} } ] } ] })");
        Write("scenes/Map.json", R"({ "objects": [ { "name": "map", "components": [ { "TestVoice": {} } ] } ] })");
        Scenes::OnLoaded().Add(&engine, [](const std::string& name) { told += "loaded " + name + " "; });
        Scenes::OnUnloaded().Add(
            &engine, [](const std::string& name) { told += "unloaded " + name + "(" + Scenes::GetActive() + ") "; });
    }
    std::string Frame()
    {
        engine.RunFrame(0.05);
        return std::exchange(told, {});
    }
};

TEST_F(ScenesTest, TheGameStartsWithItsHooksAroundTheFirstScene)
{
    hearsHooks = true;
    Scenes::Start();
    hearsHooks = false;
    // Before any scene the active name is "Scene". At the second hook it is already Preload,
    // though nothing has woken yet. First frames come only with the next RunFrame.
    EXPECT_EQ(std::exchange(told, {}), "splash(Scene) before(Preload) bar.wakes loaded Preload after(Preload) ");
    EXPECT_EQ(Frame(), "bar.starts ");
}

TEST_F(ScenesTest, AChangeOfScenesEndsTheOldOneBeforeTheNewOneWakes)
{
    Scenes::Start();
    Frame();
    Scenes::Load("Home");
    // Load has not touched the running scene yet.
    EXPECT_EQ(told, "");
    // The old objects end while Preload is still active; by the time it is reported as unloaded,
    // Home is active. Only then do the new objects wake, and they start a frame later.
    EXPECT_EQ(Frame(), "bar.ends in Preload unloaded Preload(Home) b.wakes(b) a.wakes(b) loaded Home ");
    EXPECT_EQ(Frame(), "b.starts(b) a.starts(b) ");
    // Home was loaded during the frame before, so just one step of 0.05 has passed.
    EXPECT_FLOAT_EQ(Time::SinceSceneLoaded(), 0.05f);
}

TEST_F(ScenesTest, APreparedSceneWaitsUntilItMayOpen)
{
    Scenes::Start("Preload");
    // Takes the path of the scene as well as its name.
    const auto home = Scenes::Prepare("scenes/Home.json");
    Frame();
    // Two frames have passed, yet nothing of Home has woken. Progress stops at 0.9 until Open
    // allows the rest.
    EXPECT_EQ(Frame(), "");
    EXPECT_FLOAT_EQ(home->GetProgress(), 0.9f);
    home->Open();
    // A second call changes nothing: the scene is opened once.
    home->Open();
    Frame();
    EXPECT_TRUE(home->IsOpen());
    EXPECT_EQ(Scenes::GetActive(), "Home");
    EXPECT_EQ(Frame(), "b.starts(b) a.starts(b) ");
}

TEST_F(ScenesTest, AnAddedSceneStandsBesideTheActiveOneAndKeptObjectsOutliveBoth)
{
    Scenes::Start();
    Scenes::Load("Map", Scenes::Mode::Add);
    SceneObject& kept = SceneObject::Create("kept");
    kept.AddComponent<TestVoice>();
    // Takes the object out of the scenes, so that loading Home below does not end it.
    Scenes::Keep(kept);
    Frame();
    EXPECT_EQ(Scenes::GetActive(), "Preload");
    EXPECT_EQ(kept.GetParent(), nullptr);
    Scenes::Load("Home");
    // map woke in the frame before, so it still starts here and ends in the same frame. Objects of
    // both scenes end before either scene is reported as unloaded.
    EXPECT_EQ(Frame(), "map.starts map.ends in Preload bar.ends in Preload unloaded Map(Home) unloaded Preload(Home) "
                       "b.wakes(b) a.wakes(b) loaded Home ");
    EXPECT_TRUE(kept.IsActiveInHierarchy());
}

TEST_F(ScenesTest, AWrongSceneIsRefusedAndTheOldOneStays)
{
    Scenes::Start();
    Write("scenes/Home.json", R"({ "objects": [ { "colour": 1 } ] })");
    // The file is read within Load, so the error reaches the caller at once and no change is left
    // pending for the next frame.
    EXPECT_THROW(Scenes::Load("Home"), std::runtime_error);
    EXPECT_THROW(Scenes::Load("Nowhere"), std::runtime_error);
    Frame();
    EXPECT_EQ(Scenes::GetActive(), "Preload");
    // The number is the position in the "scenes" of game.json, from 0: Preload, Home, Map. Name
    // and path both work, and -1 means not listed.
    EXPECT_EQ(Scenes::FindNumber("Map"), 2);
    EXPECT_EQ(Scenes::FindNumber("scenes/Map.json"), 2);
    EXPECT_EQ(Scenes::FindNumber("Nowhere"), -1);
}

TEST_F(ScenesTest, EverythingAliveIsFoundInHierarchyOrder)
{
    Scenes::Start("Home");
    SceneObject& kept = SceneObject::Create("kept");
    kept.tag = "Floor";
    Scenes::Keep(kept);
    SceneObject& off = Scenes::RequireObject("off", Scenes::Search::All);
    off.tag = "Floor";
    // The search includes derived classes and inactive objects: a, b and off. They come in the
    // order of the hierarchy, not in that of waking, so b's early voice is at 1.
    const auto voices = Scenes::FindComponents<TestVoice>(Scenes::Search::All);
    ASSERT_EQ(voices.size(), 3);
    EXPECT_EQ(voices[2], off.GetComponent<TestVoice>());
    EXPECT_EQ(Scenes::FindComponents<TestVoice>().size(), 2);
    EXPECT_EQ(Scenes::FindComponent<TestEarlyVoice>(), voices[1]);
    EXPECT_EQ(Scenes::FindObject("off"), nullptr);
    EXPECT_EQ(Scenes::FindTagged("Floor"), std::vector{&kept});
    // Kept objects come before those of the scene, and `off` is only found with Search::All
    // because it is inactive.
    EXPECT_EQ(Scenes::FindTagged("Floor", Scenes::Search::All), (std::vector{&kept, &off}));
}

}
