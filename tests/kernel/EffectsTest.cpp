/*
 * Checks effects that are played from a pool and effects that a component spawns on request. Open
 * writes a world with one template, Spark, whose lid is moved by an animation, and starts it with
 * the objects of the test. Run then moves time on in fixed frames, which delays, animations and
 * the return to the pool depend on. The tests follow an effect through its scale, its parent and
 * the height of the lid.
 */
#include "engine/data/ContentReader.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/data/TestContent.hpp"
#include "kernel/effects/FxService.hpp"
#include "kernel/effects/FxServiceSpawn.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include <gtest/gtest.h>

class EffectsTest : public testing::Test {
public:
    TestContent content;

    // Takes the objects as JSON separated by commas, without the enclosing brackets.
    void Open(const std::string& objects)
    {
        content.Write("game.json", R"({ "scenes": ["World"] })");
        // The lid rises from 0 to 1 in 0.4 seconds, so its height tells how long the animation has
        // played.
        content.Write("animations/chest.json", R"([
            { "name": "Opening", "AnimatorGraph": { "layers": [ { "states": [ { "name": "Opening", "clips": ["Opening"] } ] } ] } },
            { "name": "Opening", "AnimationClip": { "length": 0.4, "times": [0, 0.4], "tracks": [ { "joint": "Lid", "position": [[0, 0, 0], [0, 1, 0]] } ] } } ])");
        content.Write(
            "templates/Spark.json",
            R"({ "scale": [0.5, 0.5, 0.5], "components": [ { "ParticleSystem": { "_duration": 0.1, "_burst": 1, "_lifetime": [0.2, 0.2] } } ],
                "children": [ { "name": "Chest", "components": [ { "Animator": { "_graph": "Opening" } } ], "children": [ { "name": "Lid" } ] } ] })");
        content.Write("scenes/World.json", R"({ "objects": [ )" + objects + " ] }");
        Scenes::Start();
    }
    void Run(double seconds)
    {
        // The 0.01 absorbs rounding in the sum, which could otherwise add a frame: 0.1 seconds are
        // exactly 5 frames.
        for (double passed = 0; passed < seconds - 0.01; passed += 0.02) content.engine.RunFrame(0.02);
    }
};

TEST_F(EffectsTest, APooledEffectKeepsItsSizeAndMovesAnewAtEachUse)
{
    Open(R"({ "name": "Effects", "components": [ { "FxService": { "_fxTemplates": ["Spark"] } } ], "children": [
        { "name": "Smoke", "active": false, "components": [ { "ParticleSystem": {} } ] } ] })");
    auto& effects = Scenes::Require<FxService>();
    SceneObject* const first = effects.PlayPooled({1, 2, 3}, "Spark", nullptr, 2);
    // The template's 0.5 times the requested 2.
    EXPECT_EQ(first->GetLocalScale(), Vector3::one);
    const SceneObject& lid = first->RequireChild("Chest").RequireChild("Lid");
    Run(1);
    // Switched off and not destroyed, so the pointer stays good and the object can be used again.
    EXPECT_FALSE(first->IsActiveInHierarchy());
    EXPECT_GT(lid.GetLocalPosition().y, 0.2f);
    EXPECT_EQ(effects.PlayPooled({}, "Spark", nullptr, 2), first);
    // Would be 2 if the request were applied to the scale left from the first use.
    EXPECT_EQ(first->GetLocalScale(), Vector3::one);
    // The lid was left raised, so the pose must be reset within the call, before a frame shows it.
    EXPECT_EQ(lid.GetLocalPosition(), Vector3{});
    Run(0.1);
    // 0.1 of 0.4 seconds is a quarter of the way; the tolerance allows for a few frames of
    // difference.
    EXPECT_NEAR(lid.GetLocalPosition().y, 0.25f, 0.1f);
    EXPECT_EQ(effects.PlayPooled({}, "Nothing"), nullptr);

    // The spawner below is given no _fxService, so the service has to be registered here for it to
    // be found.
    DiNodeExternal::Add(effects);
    SceneObject& house = SceneObject::Create("House");
    house.SetPosition({5, 0, 0});
    auto& spawn = house.AddComponent<FxServiceSpawn>();
    const Json settings =
        Json::Parse(R"({ "_key": "Smoke", "_destroyDelay": 1, "_delaySpawn": 0, "_localPosition": [0, 2, 0] })");
    // Fills the members from JSON, as they would be in a scene. The key names a child of Effects
    // this time, not a template.
    ContentReader().ReadMembers(TypeInfo::Of(typeid(FxServiceSpawn)), &spawn, settings);
    spawn.Spawn();
    EXPECT_TRUE(house.GetChildren().empty()) << "not within the call";
    Run(0.04);
    ASSERT_EQ(house.GetChildren().size(), 1u);
    // The house at x 5 plus the local offset of 2 upwards.
    EXPECT_EQ(house.GetChildren()[0]->GetPosition(), (Vector3{5, 2, 0}));
    Run(1.04);
    EXPECT_TRUE(house.GetChildren().empty());
}

TEST_F(EffectsTest, ADelayedEffectPlaysWhereItWasAskedForAndEndsWithWhatItHangsOn)
{
    Open(R"({ "name": "Effects", "id": "effects", "components": [ { "FxService": { "_fxTemplates": ["Spark"] } } ] },
        { "name": "House", "components": [ { "FxServiceSpawn": { "_fxService": "@effects", "_key": "Spark", "_delaySpawn": 0.1 } } ],
          "children": [ { "name": "Roof" }, { "name": "Door" } ] })");
    auto& spawn = Scenes::Require<FxServiceSpawn>();
    SceneObject &house = spawn.Owner(), &roof = house.RequireChild("Roof"), &door = house.RequireChild("Door");
    // The second round shows that effects cut short in the first can be played again.
    for (const bool isAgain : {false, true}) {
        for (SceneObject* place : {&roof, &door}) {
            // The parent changes to the door while the roof's effect is still waiting, so each
            // request has to remember its own place.
            spawn.SetParent(place);
            spawn.Spawn();
        }
        // Just past the delay of 0.1 seconds, while both effects are still playing.
        Run(0.14);
        EXPECT_TRUE(roof.GetChildren().size() == 1 && door.GetChildren().size() == 1) << isAgain;
        // Switching the house off ends both effects and takes them off the roof and the door;
        // switching it on must not bring them back.
        house.SetActive(false);
        house.SetActive(true);
        EXPECT_TRUE(roof.GetChildren().empty() && door.GetChildren().empty()) << isAgain;
    }
}
