/*
 * Runs particle effects and trails by stepping the engine in frames of 0.05 seconds, without
 * drawing them, and counts or measures what is in the air. Make builds an effect from JSON
 * settings on the fixture's object or on a child, Run lets time pass, and one shared counter goes
 * up whenever an effect reports its end. The last test runs copies of the game's own templates.
 */
#include "engine/render/particles/ParticleSystem.hpp"
#include "engine/Engine.hpp"
#include "engine/data/Record.hpp"
#include "engine/data/Templates.hpp"
#include "engine/math/Random.hpp"
#include "engine/render/particles/Trail.hpp"
#include <gtest/gtest.h>

namespace {

/// Effects run by the frame, without a renderer.
struct ParticleSystemTest : testing::Test {
    Engine engine;
    SceneObject& object = SceneObject::Create("effect");
    int ends = 0;

    ParticleSystemTest() { Random::Seed(1); }

    ParticleSystem& Make(std::string_view settings, SceneObject* parent = nullptr)
    {
        SceneObject& own = parent ? SceneObject::Create("part", parent) : object;
        // Switched off while it is set up, since an effect may play as soon as it is switched on
        // and would then start without its settings and with nobody listening for its end.
        own.SetActive(false);
        auto& system = own.AddComponent<ParticleSystem>();
        EXPECT_TRUE(ReadRecord(system, settings));
        system.OnEnd.Add(&system, [this] { ++ends; });
        own.SetActive(true);
        return system;
    }
    void Run(float seconds)
    {
        // Rounded, since a quotient just below a whole number would lose a frame if it were cut
        // off.
        for (int i = 0; i < int(std::lround(seconds / 0.05f)); ++i) engine.RunFrame(0.05);
    }
};

TEST_F(ParticleSystemTest, AnEffectReportsItsEndOnceTheLastParticleIsGone)
{
    ParticleSystem& system = Make(R"({"_duration":0.2,"_burst":3,"_rate":20,"_lifetime":{"x":0.5,"y":0.5}})");
    EXPECT_EQ(system.GetParticles().size(), 3u);
    Run(0.2f);
    // The burst of 3 and 0.2 × 20 = 4 from the rate. The last of them lives until about 0.7
    // seconds, so at 0.65 the effect is still playing.
    EXPECT_EQ(system.GetParticles().size(), 7u);
    Run(0.45f);
    EXPECT_TRUE(system.IsPlaying());
    EXPECT_EQ(ends, 0);
    Run(0.5f);
    EXPECT_FALSE(system.IsPlaying());
    EXPECT_EQ(ends, 1);

    system.Play();
    Run(2);
    EXPECT_EQ(ends, 2);
}

TEST_F(ParticleSystemTest, ABurstFliesToAllSides)
{
    const ParticleSystem& sparks =
        Make(R"({"_burst":40,"_angle":60,"_speed":{"x":2,"y":2},"_lifetime":{"x":9,"y":9}})");
    Run(1);
    for (const Vector3 side : {Vector3::right, -Vector3::right, Vector3::forward, -Vector3::forward}) {
        const auto isThere = [&](const Particle& spark) { return Dot(spark.position, side) > 0.5f; };
        EXPECT_TRUE(std::ranges::any_of(sparks.GetParticles(), isThere)) << "none at x " << side.x << ", z " << side.z;
    }
}

TEST_F(ParticleSystemTest, StopEndsLoopsHereAndBelowButLetsParticlesFly)
{
    ParticleSystem& outer = Make(R"({"_isLooping":true,"_burst":2,"_lifetime":{"x":0.5,"y":0.5}})");
    ParticleSystem& inner =
        Make(R"({"_isLooping":true,"_duration":0.05,"_rate":8,"_lifetime":{"x":1,"y":1}})", &object);
    Run(5.1f);
    EXPECT_EQ(outer.GetParticles().size(), 2u) << "each round has its burst";
    outer.Stop();
    EXPECT_EQ(outer.GetParticles().size(), 2u);
    // A round earns 0.05 × 8 = 0.4 of a particle. The fraction has to be carried into the next
    // round to give 8 a second, each of which lives for one second.
    EXPECT_NEAR(float(inner.GetParticles().size()), 8, 1) << "though each round is too short for one";
    Run(0.6f);
    EXPECT_TRUE(outer.GetParticles().empty());
    EXPECT_EQ(ends, 0) << "the effect still flies below";
    Run(0.6f);
    EXPECT_EQ(ends, 2);
}

TEST_F(ParticleSystemTest, ParticlesOnCallFlyOnTheirOwnAndStayInView)
{
    ParticleSystem& system =
        Make(R"({"_playsByItself":false,"_size":{"x":0.1,"y":0.2},"_pull":{"x":0,"y":-10,"z":0}})");
    object.SetPosition({5, 0, 0});
    object.SetLocalScale(Vector3::one * 3);
    Particle particle = system.MakeParticle();
    EXPECT_EQ(particle.position, (Vector3{5, 0, 0}));
    EXPECT_GE(particle.size, 0.3f) << "it grows with its object";
    particle.velocity = {4, 0, 0};
    particle.lifetime = 0.6f;
    system.Emit(particle);
    object.SetPosition({0, 0, 0});
    Run(0.5f);
    const Vector3 place = system.GetParticles().front().position;
    // 5 + 4 × 0.5 = 7, although the object has gone back to 0. The pull brings y to about -10 ×
    // 0.5² / 2 = -1.25.
    EXPECT_NEAR(place.x, 7, 0.01f);
    EXPECT_LT(place.y, -1.2f);
    EXPECT_TRUE(system.GetBounds().Contains(place));
    Run(0.2f);
    EXPECT_EQ(ends, 1);
}

TEST_F(ParticleSystemTest, SmokeRisesAlsoFromWhatHasFallenOver)
{
    object.SetRotation(Quaternion::Euler({120, 40, 0}));
    const ParticleSystem& smoke =
        Make(R"({"_movesWithObject":true,"_burst":3,"_pull":{"x":0,"y":2,"z":0},"_lifetime":{"x":9,"y":9}})");
    Run(1);
    // These particles are kept in the object's space and are brought into the world to be
    // compared. The pull acts in the world: 2 × 1² / 2 = 1 straight up, however the object is
    // turned.
    EXPECT_LT(Distance(object.GetWorldMatrix().TransformPoint(smoke.GetParticles()[0].position), {0, 1, 0}), 0.1f);
}

TEST_F(ParticleSystemTest, SwitchedOffEffectsAreGoneAndStartAnewWhenSwitchedOn)
{
    ParticleSystem& system = Make(R"({"_burst":4,"_lifetime":{"x":9,"y":9}})");
    Run(0.1f);
    object.SetActive(false);
    EXPECT_FALSE(system.IsPlaying());
    object.SetActive(true);
    EXPECT_EQ(system.GetParticles().size(), 4u);
}

TEST_F(ParticleSystemTest, WhatIsPlayedAsItBeginsHasOneBurst)
{
    ParticleSystem& system = Make(R"({"_burst":4,"_lifetime":{"x":9,"y":9}})");
    const ParticleSystem& onCall =
        Make(R"({"_playsByItself":false,"_burst":3,"_lifetime":{"x":9,"y":9}})", &system.Owner());
    for (const std::size_t round : {1u, 2u}) {
        system.Play();
        // The first Play comes right after switching on and must not add a second burst; the next
        // one does. That makes 4 and then 8, and for the child, which plays along with its parent,
        // 3 and then 6.
        EXPECT_EQ(system.GetParticles().size(), 4 * round);
        EXPECT_EQ(onCall.GetParticles().size(), 3 * round);
        Run(0.1f);
    }
}

TEST_F(ParticleSystemTest, ATrailCoversTheLastWayOfItsObject)
{
    Trail& trail = object.AddComponent<Trail>();
    for (int i = 0; i < 20; ++i) {
        object.SetPosition({float(i), 0, 0});
        engine.RunFrame(0.05);
    }
    // The object moves 1 metre a frame and ends at x 19. Its way of the last 0.25 seconds is still
    // covered, the place of 0.45 seconds ago is not.
    EXPECT_TRUE(trail.GetBounds().Contains({14, 0, 0}));
    EXPECT_FALSE(trail.GetBounds().Contains({10, 0, 0}));
    Run(1);
    EXPECT_FALSE(trail.GetBounds().Contains({17, 0, 0}));
}

/// Of the game itself.
TEST(EffectContentTest, EffectsEndWithinSecondsUnlessTheyLoop)
{
    Engine engine;
    std::vector<ParticleSystem*> effects;
    for (const std::string& name : Templates::GetNames()) {
        const SceneObject& original = Templates::Require(name);
        if (original.GetComponent<ParticleSystem>()) effects.push_back(original.Copy().GetComponent<ParticleSystem>());
    }
    EXPECT_GT(effects.size(), 0u);
    for (int i = 0; i < 100; ++i) engine.RunFrame(0.05);
    for (const ParticleSystem* effect : effects)
        EXPECT_TRUE(effect->IsLooping() || !effect->IsPlaying()) << effect->DebugName();
}

}
