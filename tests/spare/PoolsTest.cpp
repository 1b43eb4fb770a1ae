/*
 * Tests two ways of reusing objects: a PoolManager that fills its pools in timed groups, and a
 * spawner that borrows effects from the PoolService. Open writes the templates and the scene
 * before it starts the engine, and Run then advances time in frames of a chosen length. The tests
 * tell by parentage and activity who holds an object at the moment.
 */
#include "engine/data/Scenes.hpp"
#include "engine/data/Templates.hpp"
#include "engine/data/TestContent.hpp"
#include "kernel/pools/PoolService.hpp"
#include "kernel/pools/VisualEffectPoolObject.hpp"
#include "spare/config/PoolManager.hpp"
#include "spare/kernel/objects/VisualEffectPoolSpawner.hpp"
#include <gtest/gtest.h>

/// A game with one scene, and with effects to take from pools.
struct Pools : testing::Test, TestContent {
    // The objects go into the scene as JSON text, so a pool described there is set up as the scene
    // starts.
    void Open(const std::string& objects = "")
    {
        Write("game.json", R"({ "scenes": ["World"] })");
        Write(
            "templates/Spark.json",
            R"({ "scale": [0.5, 0.5, 0.5], "components": [ { "ParticleSystem": { "_duration": 0.1, "_burst": 1, "_lifetime": [0.2, 0.2] } } ] })");
        Write("templates/Puff.json", R"({ "components": [ { "ParticleSystem": {
            "_playsByItself": false, "_isLooping": true, "_duration": 0.1, "_burst": 1, "_lifetime": [0.2, 0.2] } } ] })");
        Write(
            "templates/Chimney.json",
            R"({ "components": [ { "VisualEffectPoolSpawner": { "_template": "Puff", "_setScale": true } } ], "scale": [3, 3, 3] })");
        Write("scenes/World.json", R"({ "objects": [ )" + objects + " ] }");
        Scenes::Start();
    }
    void Run(int frames, double seconds = 0.05)
    {
        while (frames--) engine.RunFrame(seconds);
    }
};

TEST_F(Pools, PoolsFillInGroupsAndGrowOnDemand)
{
    Open(R"({ "name": "Pools", "components": [ { "PoolManager": { "pools": { "spark":
        { "PoolTemplate": "Spark", "poolSize": 10, "instantlyFilledCount": 4, "fillCountToDelay": 2, "fillDelay": 0.5, "autoResizeCount": 10 } } } } ] })");
    PoolManager& pools = *PoolManager::Instance();
    const auto count = [&] { return pools.Owner().GetChildren().size(); };
    // Four are made at once and the first group of 2 follows immediately. Each run of 26 * 0.02 =
    // 0.52 s then passes one delay of 0.5 s and brings another group, until the pool size of 10 is
    // reached.
    EXPECT_EQ(count(), 6u);
    Run(26, 0.02);
    EXPECT_EQ(count(), 8u);
    Run(26, 0.02);
    EXPECT_EQ(count(), 10u);
    std::vector<SceneObject*> taken;
    for (int i = 0; i < 10; ++i) taken.push_back(pools.CreateFast("spark", {1, 0, 0}, {}));
    // A taken object leaves the manager's children, so the pool is now empty and the next request
    // has to enlarge it.
    EXPECT_EQ(count(), 0u);
    EXPECT_NE(pools.CreateFast("spark"), nullptr) << "it fills up again";
    pools.DisableFast("spark", *taken[0]);
    EXPECT_FALSE(taken[0]->IsActive());
    EXPECT_EQ(pools.CreateFast("nothing"), nullptr);
}

TEST_F(Pools, ASpawnerLetsGoOfAnEffectThatServesSomebodyElse)
{
    Open();
    SceneObject& chimney = Templates::Require("Chimney").Copy();
    auto& spawner = chimney.Require<VisualEffectPoolSpawner>();
    const auto effect = [&] { return chimney.GetChildren().empty() ? nullptr : chimney.GetChildren()[0].get(); };
    spawner.PlayImpact();
    SceneObject* const puff = effect();
    ASSERT_TRUE(puff && puff->IsActive());
    EXPECT_EQ(puff->GetScale(), chimney.GetScale());
    // The effect needs 0.1 s of emission and 0.2 s of life, and eight frames are 0.4 s. It ends
    // although its template loops, because PlayImpact plays it once.
    Run(8);
    EXPECT_FALSE(puff->IsActive()) << "it has given itself back";
    EXPECT_EQ(effect(), nullptr);

    auto& other = PoolService::Instantiate<VisualEffectPoolObject>(Templates::Require("Puff"), {}, {});
    // The pool hands out the same object again, so the spawner's Stop below must not reach an
    // effect that it no longer holds.
    EXPECT_EQ(&other.Owner(), puff);
    other.Owner().SetActive(true);
    other.Play();
    spawner.Stop();
    // One second is far more than the 0.3 s of a single round, so only a looping effect is still
    // active.
    Run(20);
    EXPECT_TRUE(puff->IsActive()) << "it plays on, in rounds as its template does";

    spawner.Play();
    chimney.SetActive(false);
    EXPECT_EQ(effect(), nullptr) << "a sleeping spawner keeps nothing";
    other.StopAndDestroy();
    Run(8);
    EXPECT_FALSE(puff->IsActive());
}
