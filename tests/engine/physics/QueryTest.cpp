/*
 * Places shapes by hand, asks the physics queries about them and compares the answers with
 * arithmetic. A query writes into a buffer of the fixture and returns how many entries it filled;
 * the helpers turn just those into one string of names, so a single comparison checks which
 * colliders were found and in what order. One test computes the expected hits itself for random
 * rays. The last one needs no engine and checks the tree of triangles directly.
 */
#include "engine/Engine.hpp"
#include "engine/physics/BoxCollider.hpp"
#include "engine/physics/CapsuleCollider.hpp"
#include "engine/physics/MeshCollider.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/physics/SphereCollider.hpp"
#include "engine/physics/TriangleTree.hpp"
#include "engine/render/Mesh.hpp"
#include <gtest/gtest.h>
#include <random>

namespace {

struct QueryTest : testing::Test {
    Engine engine;
    // Shared by all queries of a test and not cleared between them: what lies beyond the returned
    // count may be left from an earlier one.
    std::array<Ref<Collider>, 16> found;
    std::array<RayHit, 16> hits;

    template <class T> T& Make(std::string name, Vector3 position)
    {
        SceneObject& object = SceneObject::Create(std::move(name));
        object.SetPosition(position);
        return object.AddComponent<T>();
    }
    std::string Names(int count) const
    {
        std::string names;
        for (int i = 0; i < count; ++i) names += found[i]->Owner().name + " ";
        return names;
    }
    std::string HitNames(int count) const
    {
        std::string names;
        for (int i = 0; i < count; ++i) names += hits[i].collider->Owner().name + " ";
        return names;
    }
    std::string InSphere(Vector3 center, float radius, LayerMask layers = {})
    {
        return Names(Physics::OverlapSphere(center, radius, found, layers));
    }
};

/// On a square of 2 x 2 m, 1 m high, open below.
Mesh Pyramid()
{
    Mesh mesh;
    for (Vector3 corner : {Vector3{-1, 0, -1}, {-1, 0, 1}, {1, 0, 1}, {1, 0, -1}, {0, 1, 0}})
        mesh.vertices.emplace_back().position = corner;
    // Four sides and no base. Each is wound so that (b - a) x (c - a) points outwards, for the
    // first one (-2, 2, 0).
    mesh.indices = {0, 1, 4, 1, 2, 4, 2, 3, 4, 3, 0, 4};
    return mesh;
}

TEST_F(QueryTest, OverlapsAreExactForEveryShapeAndComeInTheOrderOfWaking)
{
    Make<BoxCollider>("box", {1, 0, 0}).Owner().SetRotation(Quaternion::Euler({0, 45, 0}));
    Make<SphereCollider>("sphere", {-1, 0, 0});
    Make<CapsuleCollider>("capsule", {0, 0, 1.5f});
    Make<MeshCollider>("mesh", {0, 0, -3}).SetMesh(Pyramid());

    EXPECT_EQ(InSphere({0, 0, 0}, 0.28f), "") << "the turned box reaches to x = 0.293";
    EXPECT_EQ(InSphere({0, 0, 0}, 0.3f), "box ");
    // The sphere's surface is 0.5 away, so one centimetre more finds it.
    EXPECT_EQ(InSphere({0, 0, 0}, 0.51f), "box sphere ");
    // The capsule's side is at z = 1 up to the height of 0.5. A sphere in its place would be
    // farther than 1.01 m from a point at height 0.4.
    EXPECT_EQ(InSphere({0, 0.4f, 0}, 1.01f), "box sphere capsule ") << "the capsule's side is upright";
    // The nearest edge of the pyramid is at z = -2.
    EXPECT_EQ(InSphere({0, 0, 0}, 2.01f), "box sphere capsule mesh ");
    EXPECT_EQ(InSphere({0, 0.3f, -3}, 0.1f), "") << "a mesh that is not convex is hollow";

    // The size is given in halves: this box is 2 m long and 0.2 m thick, and at the height of 0.6
    // its lower face is just at the top of the others, 0.5.
    const auto inBox = [&](Vector3 center, float yaw) {
        return Names(Physics::OverlapBox(center, {1, 0.1f, 0.1f}, Quaternion::Euler({0, yaw, 0}), found));
    };
    EXPECT_EQ(inBox({0, 0.9f, 0}, 0), "");
    EXPECT_EQ(inBox({0, 0.6f, 0}, 0), "") << "what only touches does not overlap";
    EXPECT_EQ(inBox({0, 0, 0}, 0), "box sphere ");
    // Turned by 90 degrees it reaches along z from -0.9 to 1.1, past the capsule's side at 1, and
    // is too thin to meet the box at x = 0.293.
    EXPECT_EQ(inBox({0, 0, 0.1f}, 90), "capsule ");
    EXPECT_EQ(inBox({0, 0.5f, -3}, 0), "mesh ");
}

TEST_F(QueryTest, ABufferTakesAsManyAsFitAndTheLayersDecideWhoCounts)
{
    for (int i = 0; i < 4; ++i) Make<SphereCollider>(std::to_string(i), {float(i) / 10, 0, 0}).Owner().layer = i;
    EXPECT_EQ(InSphere({}, 1, LayerMask::Only(2)), "2 ");
    // Emptied, so that a null in the third place shows that nothing was written behind the two
    // that were offered.
    found = {};
    // All four overlap, but the count is that of the entries written.
    EXPECT_EQ(Physics::OverlapSphere({}, 1, std::span(found).first(2)), 2);
    EXPECT_EQ(found[1]->Owner().name, "1");
    EXPECT_EQ(found[2], nullptr);
    // The bits stand for layers 1 and 3. The ray comes from the right and meets sphere 3 first, as
    // hits are sorted by distance, not by waking.
    EXPECT_EQ(HitNames(Physics::RaycastAll({{5, 0, 0}, {-1, 0, 0}}, hits, INFINITY, {0b1010})), "3 1 ");
}

TEST_F(QueryTest, QueriesSeeWhatWasMovedScaledOrSwitchedAMomentAgo)
{
    SceneObject& parent = SceneObject::Create("parent");
    Collider& sphere = Make<SphereCollider>("sphere", {});
    sphere.Owner().SetParent(&parent);
    EXPECT_EQ(InSphere({5, 0, 0}, 1), "");
    parent.SetPosition({5, 0, 0});
    EXPECT_EQ(InSphere({5, 0, 0}, 1), "sphere ");
    EXPECT_EQ(InSphere({}, 1), "");
    parent.SetLocalScale({9, 9, 9});
    // Nine times as large, the sphere around x = 5 has a radius of 4.5 and begins at 0.5.
    EXPECT_EQ(InSphere({}, 1), "sphere ");
    // Its local place is 0, so without the parent it is at the origin and has its own size again.
    sphere.Owner().SetParent(nullptr, SceneObject::Keep::LocalPose);
    EXPECT_EQ(InSphere({5, 0, 0}, 1), "");
    EXPECT_EQ(InSphere({}, 1), "sphere ");
    sphere.SetEnabled(false);
    EXPECT_EQ(InSphere({}, 1), "");
    sphere.SetEnabled(true);
    EXPECT_EQ(InSphere({}, 1), "sphere ");
    sphere.Owner().DestroyNow();
    EXPECT_EQ(InSphere({}, 1), "");
}

TEST_F(QueryTest, RaysAndSweptSpheresArriveAtTheSurface)
{
    Make<BoxCollider>("box", {0, 0, 5});
    Make<SphereCollider>("sphere", {0, 0, 10});
    Make<CapsuleCollider>("capsule", {0, 0, 15});
    Make<MeshCollider>("mesh", {0, -0.5f, 20}).SetMesh(Pyramid());
    MeshCollider& hull = Make<MeshCollider>("hull", {0, -0.5f, 25});
    hull.SetMesh(Pyramid());
    hull.SetConvex(true);

    const Ray ray{{}, Vector3::forward};
    ASSERT_EQ(HitNames(Physics::RaycastAll(ray, hits)), "box sphere capsule mesh hull ");
    // Each shape begins half a metre before its middle. For the pyramids that is so because the
    // ray passes at half their height, where the slope is half a metre from the axis.
    const float distances[] = {4.5f, 9.5f, 14.5f, 19.5f, 24.5f};
    for (int i = 0; i < 5; ++i) EXPECT_NEAR(hits[i].distance, distances[i], 1e-4f) << i;
    EXPECT_LT(Distance(hits[0].normal, {0, 0, -1}), 1e-4f);
    EXPECT_LT(Distance(hits[3].normal, Vector3{0, 1, -1}.Normalized()), 1e-3f);
    EXPECT_LT(Distance(hits[4].normal, Vector3{0, 1, -1}.Normalized()), 1e-3f);

    EXPECT_FALSE(Physics::Raycast(ray, 4.4f));
    EXPECT_FALSE(Physics::Raycast({{0.6f, 0, 0}, Vector3::forward}, 9));
    // The ray alone passes the box by 0.1 m. With a radius of 0.2 the sphere reaches in to x = 0.4
    // and touches the front edge at 0.5.
    const auto swept = Physics::SphereCast({{0.6f, 0, 0}, Vector3::forward}, 0.2f);
    ASSERT_TRUE(swept);
    EXPECT_EQ(swept->collider->Owner().name, "box");
    EXPECT_LT(Distance(swept->point, {0.5f, 0, 4.5f}), 1e-3f);

    EXPECT_EQ(Physics::Raycast({{0, 0, 5}, Vector3::forward})->collider->Owner().name, "sphere")
        << "what a ray starts in is not in its way";
    EXPECT_TRUE(hull.Raycast(ray));
    // The hull begins at 24.5, beyond this reach.
    EXPECT_FALSE(hull.Raycast(ray, 20));
}

TEST_F(QueryTest, ARayMeetsABoxWhereArithmeticSays)
{
    Make<BoxCollider>("box", {});
    // A fixed seed, so that a failure comes back with the same ray.
    std::mt19937 random(1);
    std::uniform_real_distribution<float> number(-1, 1);
    int hitCount = 0;
    for (int i = 0; i < 5000; ++i) {
        const Vector3 origin = Vector3{number(random), number(random), number(random)} * 20;
        const Vector3 aim{number(random), number(random), number(random)};
        const Ray ray{origin, (aim - origin).Normalized()};
        float enter = 0, leave = INFINITY;
        // Cuts the ray with the two planes of each axis. It is in the box from the last entry to
        // the first exit, and misses if the exit comes first. From (-3, 0, 0) along x the planes
        // are at 2.5 and 3.5; the other axes have a slope of 0 and give infinities, which change
        // nothing.
        for (float Vector3::* axis : {&Vector3::x, &Vector3::y, &Vector3::z}) {
            const float slope = ray.direction.*axis;
            const float a = (-0.5f - origin.*axis) / slope, b = (0.5f - origin.*axis) / slope;
            enter = std::max(enter, std::min(a, b));
            leave = std::min(leave, std::max(a, b));
        }
        if (std::abs(leave - enter) < 1e-3f || enter == 0) continue; // just along an edge, or from inside
        const auto hit = Physics::Raycast(ray);
        ASSERT_EQ(hit.has_value(), enter < leave) << i;
        if (!hit) continue;
        ++hitCount;
        EXPECT_NEAR(hit->distance, enter, 1e-3f) << i;
    }
    // Keeps the test from passing because nearly all rays missed or were skipped.
    EXPECT_GT(hitCount, 1000);
}

TEST_F(QueryTest, ACollidersOwnAnswersWorkWhileItIsSwitchedOff)
{
    Collider& box = Make<BoxCollider>("box", {1, 0, 0});
    MeshCollider& mesh = Make<MeshCollider>("mesh", {1, 0, 0});
    mesh.SetMesh(Pyramid());
    box.Owner().SetActive(false);
    EXPECT_EQ(box.ClosestPoint({}), (Vector3{0.5f, 0, 0}));
    // A point within the box is its own answer.
    EXPECT_EQ(box.ClosestPoint({1.2f, 0, 0}), (Vector3{1.2f, 0, 0}));
    EXPECT_EQ(box.GetBounds(), (Bounds{{1, 0, 0}, {0.5f, 0.5f, 0.5f}}));
    EXPECT_LT(Distance(mesh.ClosestPoint({1, 5, 0}), {1, 1, 0}), 1e-4f);
    EXPECT_FALSE(box.Overlaps(mesh)) << "its slopes only touch the upper edges";
    // At the height of 0.5 the pyramid is exactly as wide as the box's top. One centimetre lower,
    // the slopes cut into the edges.
    mesh.Owner().SetPosition({1, -0.01f, 0});
    EXPECT_TRUE(box.Overlaps(mesh));
}

}

TEST(TriangleTree, FindsEachTriangleOfAMeshInAnyOrderAndFewOthers)
{
    std::minstd_rand chance;
    const auto within = [&](float reach) {
        std::uniform_real_distribution<float> side(-reach, reach);
        return Vector3{side(chance), side(chance), side(chance)};
    };
    std::vector<Vector3> points;
    std::vector<int> indices;
    for (int corner = 0; corner < 3 * 77; ++corner) {
        // The first corner of a triangle lies anywhere, the next two at most 1 m per axis from the
        // one before. Such small triangles far apart are what a tree can tell from each other.
        points.push_back(corner % 3 == 0 ? within(20) : points.back() + within(1));
        indices.push_back(corner);
    }
    const TriangleTree tree(points, indices);
    // The tree may keep the triangles in an order of its own, so each is taken from it and then
    // recognised by its value.
    for (std::size_t i = 0; i < tree.Count(); ++i) {
        const TriangleTree::Triangle sought = tree.At(i);
        // Straight up has two components of 0, a case that random directions would hardly give.
        const Vector3 direction = i % 2 ? Vector3::up : within(1).Normalized();
        int finds = 0, visits = 0;
        const auto count = [&](const TriangleTree::Triangle& triangle) {
            finds += triangle == sought;
            ++visits;
        };
        tree.Visit({sought[1], {}}, count);
        // Ends exactly at a corner of the triangle. The next one is 1 m thick and goes 1 m less
        // far, so it also just reaches it.
        tree.Visit({sought[2] - direction * 9, direction}, 0, 9, count);
        tree.Visit({sought[2] - direction * 9, direction}, 1, 8, count);
        EXPECT_EQ(finds, 3);
        // For three searches together, where looking at everything would make 3 * 77 = 231 visits.
        EXPECT_LT(visits, 10);
    }
}
