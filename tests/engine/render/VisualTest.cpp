/*
 * Checks when a visual reports that it has come into or gone out of a camera's view, which layers
 * a camera takes, and how bounds follow the object. A cube with fixed local bounds stands 20 in
 * front of the camera, and its onSeen signal writes words that Frame hands over and clears, so
 * each check hears one frame.
 */
#include "engine/render/Visual.hpp"
#include "engine/Engine.hpp"
#include "engine/render/Camera.hpp"
#include <gtest/gtest.h>

namespace {

class SeenCube final : public Visual {
public:
    DESCRIBED(SeenCube);

protected:
    Bounds GetLocalBounds() const override { return {{}, {1, 1, 1}}; }
    void AddTo(DrawQueue&) const override {}
};
DESCRIBE(SeenCube) {}

/// Without a window.
struct VisualTest : testing::Test {
    Engine engine;
    Camera& camera = SceneObject::Create("camera").AddComponent<Camera>();
    SceneObject& object = SceneObject::Create("object");
    SeenCube& visual = object.AddComponent<SeenCube>();
    std::string heard;

    VisualTest()
    {
        object.SetPosition({0, 0, 20});
        visual.onSeen.Add(&object, [this](bool isSeen) { heard += isSeen ? "seen " : "lost "; });
    }
    std::string Frame()
    {
        engine.RunFrame(0.02);
        return std::exchange(heard, {});
    }
};

TEST_F(VisualTest, HearsWhenItComesIntoViewAndLeavesIt)
{
    EXPECT_EQ(Frame(), "seen ");
    EXPECT_EQ(Frame(), "");
    // A quarter turn about y points the camera along +x, so the cube at z = 20 is lost and a place
    // at x = 20 comes into view.
    camera.Owner().SetRotation(Quaternion::Euler({0, 90, 0}));
    EXPECT_EQ(Frame(), "lost ");
    object.SetPosition({20, 0, 0});
    EXPECT_EQ(Frame(), "seen ");
    object.SetActive(false);
    // Read directly, without a frame: switching the object off reports at once.
    EXPECT_EQ(heard, "lost ");
    EXPECT_FALSE(visual.IsSeen());
}

TEST_F(VisualTest, ACameraSeesOnlyItsLayers)
{
    object.layer = 3;
    camera.layers = LayerMask::Only(2);
    EXPECT_EQ(Frame(), "");
    camera.layers = LayerMask::Only(3);
    EXPECT_EQ(Frame(), "seen ");
}

TEST_F(VisualTest, ItsBoundsTurnAndGrowWithIt)
{
    object.SetRotation(Quaternion::Euler({0, 45, 0}));
    object.SetLocalScale({2, 2, 2});
    const Bounds bounds = visual.GetBounds();
    EXPECT_LT(Distance(bounds.center, {0, 0, 20}), 1e-4f);
    // Extents of 1 become 2 by the scale; turned by 45 degrees they reach 2 * 0.7071 + 2 * 0.7071
    // = 2.828, the root of 8, along x and z.
    EXPECT_LT(Distance(bounds.extents, {std::sqrt(8.0f), 2, std::sqrt(8.0f)}), 1e-3f);
}

}
