/*
 * Checks how pooled objects are lent, returned and ended. An object comes out inactive and the
 * taker switches it on; Destroy puts it back, at once or after a delay, for a later Instantiate.
 * The pools belong to a scene, so a load ends them together with the objects lying in them.
 */
#include "engine/data/Scenes.hpp"
#include "engine/data/Templates.hpp"
#include "engine/data/TestContent.hpp"
#include "kernel/pools/PoolContainer.hpp"
#include "kernel/pools/PoolInstance.hpp"
#include "kernel/pools/PoolService.hpp"
#include <gtest/gtest.h>

namespace {

struct PoolTest : testing::Test, TestContent {
    PoolTest()
    {
        Write("game.json", R"({ "scenes": ["Home"] })");
        Write("scenes/Home.json", R"({ "objects": [] })");
        Write("templates/Box.json", "{}");
        Write("templates/Puff.json", R"({ "components": [ { "ParticleSystem": {
            "_playsByItself": false, "_isLooping": true, "_duration": 0.1, "_burst": 1, "_lifetime": [0.2, 0.2] } } ] })");
        // The content has to be written before this call, since starting opens the scene named in
        // it.
        Scenes::Start();
    }
    SceneObject& TakeBox() { return PoolService::Instantiate(Templates::Require("Box"), {1, 2, 3}, {}); }
    void Run(int frames)
    {
        for (int i = 0; i < frames; ++i) engine.RunFrame(0.05);
    }
};

TEST_F(PoolTest, WhatCameBackLastGoesFirst)
{
    SceneObject *a = &TakeBox(), *b = &TakeBox(), *c = &TakeBox();
    EXPECT_FALSE(a->IsActive());
    EXPECT_EQ(a->GetPosition(), (Vector3{1, 2, 3}));
    EXPECT_EQ(a->GetParent(), nullptr);
    int returned = 0;
    a->Require<PoolObject>().OnDestroy.Add(&engine, [&] { ++returned; });
    // Returning a, b, c makes c the last one in, so they come out as c, b, a.
    for (SceneObject* box : {a, b, c}) {
        box->SetActive(true);
        PoolService::Destroy(box);
    }
    EXPECT_FALSE(a->IsActive());
    EXPECT_EQ(&TakeBox(), c);
    EXPECT_EQ(&TakeBox(), b);
    EXPECT_EQ(&TakeBox(), a);
    // The listener heard the first return and isn't called for this one, so a listener lasts for
    // one loan.
    PoolService::Destroy(a);
    EXPECT_EQ(returned, 1) << "once";
    TakeBox();
    TakeBox();
    auto& pool = PoolContainer::GetInstance().GetPool(Templates::Require("Box"), TypeInfo::Of(typeid(PoolObject)));
    // Three were made at first. The two calls above reuse a and then find the pool empty, which
    // makes 3 + 1 = 4; had a not come back, it would be 5.
    EXPECT_EQ(pool.InstantiateCount, 4);
}

TEST_F(PoolTest, ADelayedReturnNeedsAnActiveObject)
{
    SceneObject &slow = TakeBox(), &off = TakeBox();
    for (SceneObject* box : {&slow, &off}) {
        box->SetActive(true);
        PoolService::Destroy(box, 0.2f);
    }
    off.SetActive(false);
    // Three frames are 0.15 seconds, short of the delay of 0.2; six are 0.3. The object switched
    // off meanwhile isn't returned, so the second request gets a different one.
    Run(3);
    EXPECT_TRUE(slow.IsActive());
    Run(3);
    EXPECT_FALSE(slow.IsActive());
    EXPECT_EQ(&TakeBox(), &slow);
    EXPECT_NE(&TakeBox(), &off);
}

TEST_F(PoolTest, PoolsEndWithTheirScene)
{
    SceneObject& kept = TakeBox();
    // The kept object outlives the scene but not the pool it came from, so returning it ends it.
    Scenes::Keep(kept);
    const Ref<SceneObject> free = &TakeBox();
    PoolService::Destroy(free.Get());
    Scenes::Load("Home");
    Run(1);
    EXPECT_FALSE(free);
    const Ref<SceneObject> lost = &kept;
    PoolService::Destroy(&kept);
    Run(1);
    EXPECT_FALSE(lost) << "nobody takes it back";
    // Taking a box must still work after the old pool has gone.
    TakeBox();
}

}
