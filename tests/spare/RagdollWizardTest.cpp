/*
 * Builds a small skeleton of colliders over a floor, turns it into a ragdoll and checks how it
 * moves and what it consists of. The first test lets it fall for ten seconds and measures the
 * limbs against their parents on each frame. The second counts and compares parts while ragdolls
 * are made, copied and removed. Both start from bones that have colliders but no bodies yet.
 */
#include "engine/Engine.hpp"
#include "engine/physics/BoxCollider.hpp"
#include "engine/physics/CapsuleCollider.hpp"
#include "engine/physics/CharacterJoint.hpp"
#include "spare/kernel/objects/Extensions.hpp"
#include "spare/kernel/objects/RagdollWizardStatic.hpp"
#include <gtest/gtest.h>

/// Hips 3 m above a floor, with a chest and a head above them and two legs below.
struct RagdollTest : testing::Test {
    // Members are built in this order, so the engine is there before the first object, and each
    // parent before its child.
    Engine engine;
    SceneObject& hips = SceneObject::Create("hips");
    SceneObject& chest = MakeBone("chest", hips, {0, 0.15f, 0}, 0.5f);
    SceneObject& head = MakeBone("head", chest, {0, 0.5f, 0}, 0.3f);
    SceneObject& left = MakeBone("left", hips, {-0.15f, -0.15f, 0}, -0.8f);
    SceneObject& right = MakeBone("right", hips, {0.15f, -0.15f, 0}, -0.8f);

    RagdollTest()
    {
        hips.SetPosition({0, 3, 0});
        hips.AddComponent<BoxCollider>().SetBox({}, {0.4f, 0.2f, 0.2f});
        SceneObject& floor = SceneObject::Create("floor");
        floor.AddComponent<BoxCollider>().SetBox({0, -0.5f, 0}, {40, 1, 40});
    }
    // A negative length makes the capsule hang down from the bone's origin: -0.8 puts its centre
    // at -0.4, with a height of 0.8.
    static SceneObject& MakeBone(const char* name, SceneObject& parent, Vector3 place, float length)
    {
        SceneObject& bone = SceneObject::Create(name, &parent);
        bone.SetLocalPosition(place);
        bone.AddComponent<CapsuleCollider>().SetCapsule({0, length / 2, 0}, 0.08f, std::abs(length));
        return bone;
    }
    // Search::All reaches inactive objects too; the counts taken after the head is switched off
    // rely on it.
    template <class T> static int Count(const SceneObject& root)
    {
        return int(root.GetComponentsInChildren<T>(SceneObject::Search::All).size());
    }
    /// Bodies, joints, colliders.
    static std::array<int, 3> CountParts(const SceneObject& root)
    {
        return {Count<Body>(root), Count<CharacterJoint>(root), Count<Collider>(root)};
    }
};

TEST_F(RagdollTest, FallsInOnePieceAndComesToRest)
{
    const std::vector<SceneObject*> limbs{&head, &chest, &left, &right};
    std::vector<Vector3> places;
    for (const SceneObject* limb : limbs) places.push_back(limb->GetLocalPosition());
    // All bodies get the same sideways speed, so the push itself does not pull the joints apart.
    for (Body* body : RagdollWizardStatic::CreateRagdoll({&head, &chest, &left, &right, &hips}, hips))
        body->velocity = {2, 0, 0};

    float bent = 0;
    for (int frame = 0; frame < 600; ++frame) {
        engine.RunFrame(1 / 60.0);
        for (std::size_t i = 0; i < limbs.size(); ++i) {
            // Local positions are relative to the parent bone: a joint may turn, but a shift of
            // 0.05 means that two bones have come apart.
            ASSERT_LT(Distance(limbs[i]->GetLocalPosition(), places[i]), 0.05f) << limbs[i]->name << " at " << frame;
            bent = std::max(bent, Angle(limbs[i]->GetLocalRotation(), {}));
        }
    }
    EXPECT_GT(bent, 15);
    EXPECT_LT(bent, 65) << "joints have limits";
    EXPECT_LT(hips.GetPosition().y, 0.3f);
    // After the fall the pose must not change at all: 50 frames of 0.02 make one more second in
    // which even a slight tremble would raise the version.
    const auto version = head.GetPoseVersion();
    for (int i = 0; i < 50; ++i) engine.RunFrame(0.02);
    EXPECT_EQ(head.GetPoseVersion(), version);

    head.Require<CharacterJoint>().DestroyNow();
    // In 0.2 s at 3 m/s upwards, less the pull of gravity, the head gets about 0.4 m away, well
    // over the 0.2 asked for.
    head.Require<Body>().velocity = {0, 3, 0};
    for (int i = 0; i < 10; ++i) engine.RunFrame(0.02);
    EXPECT_GT(Distance(head.GetLocalPosition(), places[0]), 0.2f) << "nothing holds it any more";
}

TEST_F(RagdollTest, IsMadeCopiedAndRemovedOnWholeSkeletons)
{
    // Copied before there are any bodies. RemoveRagdoll takes the colliders as well unless told
    // otherwise, so nothing is left to count.
    SceneObject& bare = hips.Copy();
    RagdollWizardStatic::RemoveRagdoll(bare);
    EXPECT_EQ(CountParts(bare), (std::array{0, 0, 0}));

    // The bodies come back in the order of the bones given: head, hips, left.
    const std::vector<Body*> bodies = RagdollWizardStatic::CreateRagdoll({&head, &hips, &left}, hips);
    ASSERT_EQ(bodies.size(), 3u);
    EXPECT_EQ(&bodies[0]->Owner(), &head);
    // Three bodies need only two joints, as the hips are the root; the five colliders are those of
    // the fixture.
    EXPECT_EQ(CountParts(hips), (std::array{3, 2, 5}));
    // The chest was not among the bones given, so the head is joined to the next body above it,
    // that of the hips.
    EXPECT_EQ(head.Require<CharacterJoint>().GetConnectedBody(), bodies[1]) << "the chest has none";
    bodies[2]->isKinematic = true;
    left.Require<CharacterJoint>().swing = 70;
    head.Require<Collider>().SetTrigger(true);
    head.SetActive(false);

    RagdollWizardStatic::CopyRagdollColliders(hips, bare);
    EXPECT_EQ(CountParts(bare), (std::array{0, 0, 5}));
    RagdollWizardStatic::RemoveRagdoll(bare);
    RagdollWizardStatic::CopyRagdoll(hips, bare);
    EXPECT_EQ(CountParts(bare), (std::array{3, 2, 5}));
    const SceneObject &copiedHead = bare.RequireChild("chest/head"), &copiedLeft = bare.RequireChild("left");
    EXPECT_TRUE(copiedLeft.Require<Body>().isKinematic);
    EXPECT_EQ(copiedLeft.Require<CharacterJoint>().swing, 70);
    // The copied joint has to hold on to the hips of its own skeleton, not to those it was copied
    // from.
    EXPECT_EQ(copiedLeft.Require<CharacterJoint>().GetConnectedBody(), bare.GetComponent<Body>());
    EXPECT_EQ(copiedLeft.Require<CapsuleCollider>().GetHeight(), 0.8f);
    EXPECT_TRUE(copiedHead.Require<Collider>().IsTrigger());

    EXPECT_FALSE(Extensions::GetCopyOf(*bodies[0], hips.Require<Collider>())) << "another class";

    // Here false keeps the colliders and the list spares "left", so its body and joint stay beside
    // all five colliders.
    RagdollWizardStatic::RemoveRagdoll(hips, false, {"left"});
    EXPECT_EQ(CountParts(hips), (std::array{1, 1, 5}));
    EXPECT_TRUE(left.GetComponent<Body>());
}
