/*
 * Checks geometry helpers with numbers that can be worked out by hand. Only the first test needs
 * an engine, for its colliders and its frame time; the others call plain functions.
 */
#include "engine/Engine.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/BoxCollider.hpp"
#include "spare/kernel/search/AIUtilities.hpp"
#include "spare/kernel/tools/FloatExtensions.hpp"
#include "spare/kernel/tools/MeshEdgeUtility.hpp"
#include "spare/kernel/tools/PhysicsExtensions.hpp"
#include <gtest/gtest.h>

TEST(Geometry, ABodyGlidesOverASurface)
{
    Engine engine;
    SceneObject& object = SceneObject::Create("object");
    SceneObject& ground = SceneObject::Create("ground");
    ground.SetRotation(Quaternion::Euler({0, 0, 30}));
    ground.AddComponent<BoxCollider>();
    ground.SetLocalScale({20, 1, 20});
    auto& body = object.AddComponent<Body>();
    body.isKinematic = true;
    object.SetPosition({0, 5, 0});
    engine.RunFrame(0.02);

    // A speed of 10 over a frame of 0.02 seconds is a step of 0.2. The ground is tilted about the
    // z axis, so that step stays whole along z.
    PhysicsExtensions::MoveRigidbodyAlongCollider(body, Vector3::forward, 10, {});
    EXPECT_NEAR(object.GetPosition().z, 0.2f, 1e-3f);
    EXPECT_NEAR(ground.ToLocal(object.GetPosition()).y, 1, 1e-3f) << "half a metre above it";
    EXPECT_LT(Distance(object.Up(), ground.Up()), 1e-4f);
    // An empty layer mask leaves nothing to hit, even with the ground right below.
    EXPECT_FALSE(PhysicsExtensions::GetRaycastDownAtNewPosition(body, -ground.Up(), 25, {}, LayerMask{}));
    EXPECT_TRUE(PhysicsExtensions::IsInsideCollider(ground.Require<BoxCollider>(), {}));
    EXPECT_FALSE(PhysicsExtensions::IsInsideCollider(ground.Require<BoxCollider>(), object.GetPosition()));
}

TEST(Geometry, RangesLieEndToEnd)
{
    const std::array widths{1.f, 1.f, 1.f};
    // The ranges end at 1, 2 and 3, and an end belongs to the range before it, so 2 gives index 1.
    // Beyond the last end the answer is -1.
    EXPECT_EQ(FloatExtensions::WithinIncrementalRange(2, widths), 1);
    EXPECT_EQ(FloatExtensions::WithinIncrementalRange(3.5f, widths), -1);
}

TEST(Geometry, AMeshHasARim)
{
    // The two triangles share the edge between 1 and 2. Of six edges both copies of it drop out,
    // and the four left make the rim.
    const std::array square{0, 1, 2, 2, 1, 3};
    auto rim = MeshEdgeUtility::FindBoundary(MeshEdgeUtility::GetEdges(square));
    ASSERT_EQ(rim.size(), 4u);
    rim = MeshEdgeUtility::SortEdges(rim);
    // Each edge must begin where the one before ended, and the last leads back to the first.
    for (std::size_t i = 0; i < rim.size(); ++i) EXPECT_EQ(rim[i].v2, rim[(i + 1) % rim.size()].v1);
}

TEST(Geometry, WhoLooksSeesACone)
{
    const auto sees = [](Vector3 target) { return AIUtilities::InVision({}, Vector3::forward, target, 5, 90); };
    // Height does not count: seen from above the target is about 2.2 away and 27 degrees aside,
    // within 5 and half of 90. The range ends just before 5, and what is almost on the spot is not
    // seen either.
    EXPECT_TRUE(sees({1, 7, 2}));
    EXPECT_FALSE(sees({2, 0, 1})) << "too far aside";
    EXPECT_FALSE(sees({0, 0, 5}));
    EXPECT_FALSE(sees({0, 0, 0.05f}));
}
