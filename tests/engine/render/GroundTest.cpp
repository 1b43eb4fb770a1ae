#include "engine/Engine.hpp"
#include "engine/render/ground/Strewn.hpp"
#include "engine/render/models/Model.hpp"
#include <gtest/gtest.h>

namespace {

struct GroundTest : testing::Test {
    Engine engine;
    SceneObject& object = SceneObject::Create("ground");
    Ground& ground = object.AddComponent<Ground>();

    float GreenAt(Vector2 place) { return ground.GetCover(GroundCover::Green, place); }
};

TEST_F(GroundTest, PaintCoversSoftlyAndNeverLess)
{
    ground.Paint(GroundCover::Green, {10, -20}, 6, 0.8f);
    EXPECT_NEAR(GreenAt({10, -20}), 0.8f, 0.01f);
    EXPECT_NEAR(GreenAt({16, -20}), 0.4f, 0.05f) << "half at the border";
    EXPECT_EQ(GreenAt({25, -20}), 0);
    EXPECT_EQ(GreenAt({1000, 0}), 0) << "outside";
    EXPECT_EQ(ground.GetCover(GroundCover::Damp, {10, -20}), 0);
    ground.Paint(GroundCover::Green, {10, -20}, 20, 0.5f);
    EXPECT_NEAR(GreenAt({10, -20}), 0.8f, 0.01f);
    EXPECT_NEAR(GreenAt({16, -20}), 0.5f, 0.01f);
}

TEST_F(GroundTest, LitterGrowsWhereTheGroundSuitsIt)
{
    Model grass;
    void* const litter = ground.GetType().FindField("_litter")->In(&ground);
    static_cast<std::vector<Ground::Litter>*>(litter)->push_back({.model = &grass, .green = {0.5f, 1}});
    object.SetPosition({100, 2, 0});
    EXPECT_TRUE(StrewLitter(ground).empty());

    ground.Paint(GroundCover::Green, {10, -20}, 8);
    int count = 0;
    for (const StrewnPatch& patch : StrewLitter(ground))
        for (const StrewnPatch::Thing& thing : patch.things) {
            const Vector3 place = thing.pose.Translation();
            EXPECT_LT(Distance(place, {110, 2, -20}), 8.5f);
            EXPECT_TRUE(patch.bounds.Contains(place));
            ++count;
        }
    EXPECT_NEAR(count, 8 * 8 * std::numbers::pi, 40) << "one a square metre";
}

}
