/*
 * Lets probes on objects write down each trigger call they get, and compares the text with what
 * should have been heard. A word is the listener, a sign (+ entry, = stay, - exit) and the other
 * object. Step runs frames and hands over the text, leaving it empty, so each expectation covers
 * just what happened since the one before. Where an exit must come at once, the tests read the
 * text without a step.
 */
#include "engine/Engine.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/ITriggerListener.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/physics/SphereCollider.hpp"
#include <gtest/gtest.h>

namespace {

// Outlives the single test, so the fixture empties it.
std::string heard;

class TriggerProbe final : public Component, public ITriggerListener {
public:
    DESCRIBED(TriggerProbe);
    std::function<void(Collider& other)> onEnter;

    void OnTriggerEnter(Collider& other) override
    {
        Note("+", other);
        // Called after the note, so what it causes stands behind the entry in the text.
        if (onEnter) onEnter(other);
    }
    void OnTriggerStay(Collider& other) override { Note("=", other); }
    void OnTriggerExit(Collider& other) override { Note("-", other); }

private:
    void Note(std::string what, const Collider& other) { heard += Owner().name + what + other.Owner().name + " "; }
};
DESCRIBE(TriggerProbe) {}

/// A hero with a body stands outside a trigger named "zone" of 1 m radius around (0, 0, 0). Both listen.
struct TriggerTest : testing::Test {
    Engine engine;
    SphereCollider& zone = Make("zone", {});
    SphereCollider& hero = Make("hero", {5, 0, 0});

    TriggerTest()
    {
        zone.SetSphere({}, 1);
        zone.SetTrigger(true);
        // Kinematic, so that it stays where the tests put it and does not fall.
        hero.Owner().AddComponent<Body>().isKinematic = true;
        heard.clear();
    }
    SphereCollider& Make(std::string name, Vector3 position)
    {
        SceneObject& object = SceneObject::Create(std::move(name));
        object.SetPosition(position);
        object.AddComponent<TriggerProbe>();
        return object.AddComponent<SphereCollider>();
    }
    std::string Step(int count = 1)
    {
        while (count--) engine.RunFrame(0.02);
        return std::exchange(heard, {});
    }
    std::string MoveHero(float x)
    {
        hero.Owner().SetPosition({x, 0, 0});
        return Step();
    }
};

TEST_F(TriggerTest, BothSidesHearEntryEveryStepInsideAndExit)
{
    EXPECT_EQ(MoveHero(1.6f), "") << "the boxes around the spheres touch, the spheres don't";
    // The radii add up to 1.5: at 1 the spheres overlap, at 1.6 and 2 they don't.
    EXPECT_EQ(MoveHero(1), "zone+hero hero+zone ");
    EXPECT_EQ(Step(2), "zone=hero hero=zone zone=hero hero=zone ");
    EXPECT_EQ(MoveHero(2), "zone-hero hero-zone ");
    EXPECT_EQ(Step(), "");
}

TEST_F(TriggerTest, ACollidersSwitchRaisesEntryWhereItOverlapsAlreadyAndExitAtOnce)
{
    hero.SetEnabled(false);
    EXPECT_EQ(MoveHero(0), "");
    hero.SetEnabled(true);
    EXPECT_EQ(Step(), "zone+hero hero+zone ");
    hero.SetEnabled(false);
    // Read without a step: switching off tells both sides immediately, while the entry above
    // waited for the next step.
    EXPECT_EQ(std::exchange(heard, {}), "zone-hero hero-zone ");
    hero.SetEnabled(true);
    EXPECT_EQ(Step(), "zone+hero hero+zone ");
    // Both switches change between two steps, so the pair never ends and goes on with a stay.
    hero.SetTrigger(true);
    zone.SetTrigger(false);
    EXPECT_EQ(Step(), "zone=hero hero=zone ") << "one trigger is enough";
    hero.SetTrigger(false);
    EXPECT_EQ(Step(), "zone-hero hero-zone ");
    zone.SetTrigger(true);
    EXPECT_EQ(Step(), "zone+hero hero+zone ");
    hero.Owner().DestroyNow();
    EXPECT_EQ(std::exchange(heard, {}), "zone-hero ") << "who ends is not told, but can still be asked";
    EXPECT_EQ(Step(), "");
}

TEST_F(TriggerTest, CollidersBelowABodyBelongToItAndItsObjectHearsForThem)
{
    SphereCollider& hand = Make("hand", {1, 0, 0});
    EXPECT_EQ(Step(), "") << "things that stand still don't notice each other";
    hand.Owner().SetParent(&hero.Owner());
    EXPECT_EQ(hand.GetBody(), hero.GetBody());
    // The hero's own sphere is far off at x = 5, yet his object hears of the zone because the hand
    // belongs to his body. The zone is told of the hand, not of him.
    EXPECT_EQ(Step(), "zone+hand hand+zone hero+zone ");
    hand.SetTrigger(true);
    // Large enough to reach the hero's sphere as well.
    hand.SetSphere({}, 9);
    EXPECT_EQ(Step(), "zone=hand hand=zone hero=zone ") << "parts of one body don't notice each other";
    hero.GetBody()->DestroyNow();
    // Without the body the hand stands still for itself again, so the pair ends. The hero is not
    // told, as the hand is no longer his.
    EXPECT_EQ(Step(), "zone-hand hand-zone ");
}

TEST_F(TriggerTest, IgnoredLayersPassEachOther)
{
    hero.Owner().layer = 3;
    Physics::IgnoreLayers(0, 3);
    EXPECT_EQ(MoveHero(0), "");
    Physics::IgnoreLayers(0, 3, false);
    // He has been inside all the time, but the pair begins only when the layers meet again.
    EXPECT_EQ(Step(), "zone+hero hero+zone ");
}

TEST_F(TriggerTest, ExitsComeBeforeEntriesAndAListenerMayEndWhomeverItHearsOf)
{
    SphereCollider &second = Make("second", {2, 0, 0}), &third = Make("third", {2, 0, 0});
    second.SetTrigger(true);
    third.SetTrigger(true);
    EXPECT_EQ(MoveHero(0), "zone+hero hero+zone ");
    second.Require<TriggerProbe>().onEnter = [&](Collider& other) {
        // Its own entry was still to come in this step, and must not be reported any more.
        third.Owner().DestroyNow();
        other.Owner().DestroyNow();
    };
    // The last word comes from within the callback: the hero ends there, so the second hears his
    // exit and he himself hears nothing.
    EXPECT_EQ(MoveHero(2), "zone-hero hero-zone hero+second second+hero second-hero ");
    EXPECT_EQ(Step(), "");
}

}
