/*
 * Paints, strews and shapes a piece of ground and checks the result in numbers. Paint changes the
 * cover that litter depends on, while trenches and dunes shape the mesh of the relief. The tests
 * fill these lists directly, as a loaded scene might.
 */
#include "engine/Engine.hpp"
#include "engine/render/ground/Relief.hpp"
#include "engine/render/ground/Strewn.hpp"
#include "engine/render/models/Model.hpp"
#include <gtest/gtest.h>

namespace {

struct GroundTest : testing::Test {
    Engine engine;
    SceneObject& object = SceneObject::Create("ground");
    Ground& ground = object.AddComponent<Ground>();

    template <class T> std::vector<T>& List(std::string_view name)
    {
        // Reaches a field by its name through the type's description. The cast is not checked, so
        // the field must be a vector of exactly T.
        return *static_cast<std::vector<T>*>(ground.GetType().FindField(name)->In(&ground));
    }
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
    // The weaker coat raises the old border from 0.4 to 0.5, but leaves the 0.8 in the middle.
    EXPECT_NEAR(GreenAt({16, -20}), 0.5f, 0.01f);
}

TEST_F(GroundTest, LitterGrowsWhereTheGroundSuitsIt)
{
    Model grass;
    // Grows where the green is at least half, which is out to the radius of a full coat.
    List<Ground::Litter>("_litter").push_back({.model = &grass, .green = {0.5f, 1}});
    // Paint is given relative to the ground, things are placed in the world: (10, -20) becomes
    // (110, 2, -20).
    object.SetPosition({100, 2, 0});
    for (const StrewnPatch& patch : StrewLitter(ground)) EXPECT_TRUE(patch.things.empty());

    ground.Paint(GroundCover::Green, {10, -20}, 8);
    int count = 0;
    for (const StrewnPatch& patch : StrewLitter(ground))
        for (const StrewnPatch::Thing& thing : patch.things) {
            const Vector3 place = thing.pose.Translation();
            EXPECT_LT(Distance(place, {110, 2, -20}), 8.5f);
            EXPECT_TRUE(patch.bounds.Contains(place));
            EXPECT_GT(thing.pose.TransformPoint(Vector3::up).y, place.y + 0.4f) << "it stands upright";
            ++count;
        }
    // A circle of 8 m has about 201 square metres. The 40 allow for chance and for the soft
    // border.
    EXPECT_NEAR(count, 8 * 8 * std::numbers::pi, 40) << "one a square metre";
}

TEST_F(GroundTest, TrenchesSinkItAndDunesRaiseItOnlyWhereTheyLie)
{
    List<Ground::Trench>("_trenches").push_back({.from = {-30, -12}, .to = {30, -9}, .depth = 1.2f});
    List<Ground::Dune>("_dunes").push_back({.center = {10, 20}, .size = {12, 2, 4}, .turn = 90});
    // Both start as a point where the middle is expected, the sunk one at the full depth. A vertex
    // halfway down a bank would thus give it a height of 0.6, and the check of its size would
    // fail.
    Bounds sunk{{0, -1.2f, -10}, {}}, raised{{10, 0, 20}, {}};
    const Mesh relief = MakeRelief(ground);
    for (const Vertex& vertex : relief.vertices) {
        if (vertex.position.y < -0.1f) sunk.Encapsulate(vertex.position);
        if (vertex.position.y > 0) raised.Encapsulate(vertex.position);
        EXPECT_GT(vertex.normal.y, 0.3f);
    }
    EXPECT_LT(Distance(sunk.Size(), {60, 0, 3}), 0.2f) << "steep banks, a flat bed";
    EXPECT_NEAR(raised.Max().y, 2, 0.05f);
    // Turned by 90 degrees, the length of 12 lies along z and the width of 4 along x. It may
    // measure less than 12, as the ends can be too low for a vertex to catch them.
    EXPECT_NEAR(raised.Size().z, 10, 2);
    EXPECT_LT(raised.Size().x, 4.5f);
}

}
