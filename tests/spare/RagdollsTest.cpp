/*
 * Lets two kinds of ragdoll fall on a bare floor and checks when and where they get up again.
 * AnimatedRagdoll drops the character's own bones and lifts them back into their pose before the
 * animator goes on. Ragdoll hides the character and drops a second skeleton in its place, which it
 * takes back when disabled. The results depend on timing, so the lengths of the runs matter.
 */
#include "engine/animation/Animator.hpp"
#include "engine/physics/Body.hpp"
#include "spare/BareFloor.hpp"
#include "spare/player/ragdolls/AnimatedRagdoll.hpp"
#include "spare/player/ragdolls/Ragdoll.hpp"
#include <gtest/gtest.h>

namespace {

struct Ragdolls : BareFloor {
    // The text in members is set right after ragdollBones, so it has to begin with a comma; left
    // empty, the defaults hold. The bodies are kinematic at first, so the figure stands until its
    // ragdoll is enabled.
    AnimatedRagdoll& AddFigure(const std::string& members = "")
    {
        return Add<AnimatedRagdoll>(R"({ "id": "figure", "position": [100, 0, 0], "components": [
        { "ModelRenderer": { "_model": "Player" } }, { "Animator": { "_graph": "Person" } },
        { "AnimatedRagdoll": { "animator": "@figure", "ragdollHips": "@hips", "ragdollBones": ["@hips", "@chest"])" +
                                    members + R"( } } ],
      "children": [ { "id": "hips", "name": "Hips", "position": [0, 0.62, 0],
        "components": [ { "Body": { "isKinematic": true } }, { "SphereCollider": { "_radius": 0.15 } } ],
        "children": [ { "id": "chest", "name": "Chest", "position": [0, 0.1, 0], "components": [ { "Body": { "isKinematic": true } },
            { "SphereCollider": { "_radius": 0.2, "_center": [0, 0.3, 0.05] } }, { "CharacterJoint": { "_connectedBody": "@hips" } } ] } ] } ] })");
    }
};

}

TEST_F(Ragdolls, ARagdollRisesASecondAfterItLiesOnTheGroundAndIsAnimatedHalfASecondLater)
{
    AnimatedRagdoll& ragdoll = AddFigure();
    const SceneObject& hips = ragdoll.Owner().RequireChild("Hips");
    const Animator& animator = ragdoll.Require<Animator>();
    int falls = 0;
    ragdoll.onRagdollEnabled.Add(&ragdoll, [&] { ++falls; });
    game.Run(0.1);
    ragdoll.EnableRagdoll();
    game.Run(0.5);
    // A call while he is already down is no new fall, so falls is still 1 at the end.
    ragdoll.EnableRagdoll();
    game.Run(0.96);
    EXPECT_LT(hips.GetPosition().y, 0.25f);
    game.Run(0.3);
    // Halfway through the rise: the hips lay at 0.15, the radius of their sphere, and go back to
    // 0.62, and the middle of these is about 0.39.
    EXPECT_NEAR(hips.GetPosition().y, 0.39f, 0.08f);
    game.Run(0.2);
    // By now 1.96 s have passed since he fell and he is still rising; 0.1 s later the rise is over
    // and the animator runs.
    EXPECT_FALSE(animator.IsEnabled());
    game.Run(0.1);
    EXPECT_TRUE(animator.IsEnabled());
    EXPECT_LT(Distance(hips.GetPosition(), {100, 0.62f, 0}), 0.01f);
    EXPECT_EQ(falls, 1);

    // Ground is told by its layer. He is still down after 3 s, though getting up took about 2 s
    // above.
    floor.layer = 0;
    ragdoll.EnableRagdoll();
    game.Run(3);
    EXPECT_TRUE(ragdoll.IsRagdollEnabled()) << "he stays down where there is no ground";
}

TEST_F(Ragdolls, WhoLiesFromTheStartMayGetUpAtOnceOrLater)
{
    // With no delay he stands within 0.8 s. With a delay of 2 he still lies at 1.9 s and stands at
    // 2.7 s.
    for (const double delay : {0, 2}) {
        AnimatedRagdoll& ragdoll =
            AddFigure(R"(, "ragdollEnabled": true, "autoEnableDelay": )" + std::to_string(delay));
        const SceneObject& hips = ragdoll.Owner().RequireChild("Hips");
        if (delay > 0) {
            game.Run(delay - 0.1);
            EXPECT_LT(hips.GetPosition().y, 0.25f);
        }
        game.Run(0.8);
        EXPECT_FALSE(ragdoll.IsRagdollEnabled());
        EXPECT_LT(Distance(hips.GetPosition(), {100, 0.62f, 0}), 0.01f);
        // Gone at once, so that the next figure can use the same ids and the same place.
        ragdoll.Owner().DestroyNow();
    }
}

TEST_F(Ragdolls, ASecondSkeletonFallsFromTheCharactersPose)
{
    // The two lists name the parts in opposite order, yet each part of the doll must start from
    // the character's part of the same name.
    auto& ragdoll =
        Add<Ragdoll>(R"({ "id": "top", "position": [100, 0, 0], "components": [ { "Ragdoll": { "_ragdollParent": "@top",
        "_character": "@living", "_ragdoll": "@doll", "_originalHip": "@hip", "_ragdollHip": "@dollHip", "_allCharacterBodyParts": ["@hip", "@foot"], "_allRagdollBodyParts": ["@dollFoot", "@dollHip"] } } ],
      "children": [ { "id": "living", "children": [ { "id": "hip", "name": "Hip", "position": [1, 2, 0] },
          { "id": "foot", "name": "Foot", "position": [4, 2, 0] } ] },
        { "id": "doll", "active": false, "children": [
          { "id": "dollHip", "name": "Hip", "components": [ { "Body": { "isKinematic": true } }, { "SphereCollider": {} } ] },
          { "id": "dollFoot", "name": "Foot", "components": [ { "Body": { "isKinematic": true } }, { "SphereCollider": {} } ] } ] } ] })");
    const SceneObject& doll = ragdoll.RagdollHip()->Owner();
    ragdoll.EnableRagdoll();
    game.Run(2);
    // The spheres come to rest with their centres 0.5 above the floor, at x = 100 + 1 for the hip
    // and 100 + 4 for the foot.
    EXPECT_LT(Distance(doll.GetPosition(), {101, 0.5f, 0}), 0.1f);
    EXPECT_LT(Distance(ragdoll.AllRagdollBodyParts()[0]->Owner().GetPosition(), {104, 0.5f, 0}), 0.1f);
    EXPECT_FALSE(ragdoll.OriginalHip()->IsActiveInHierarchy() || doll.IsChildOf(ragdoll.Owner()));
    // The doll is outside this tree while it is enabled, so the move does not carry it along;
    // DisableRagdoll brings it back.
    ragdoll.Owner().SetPosition({110, 0, 0});
    ragdoll.DisableRagdoll();
    EXPECT_TRUE(ragdoll.OriginalHip()->IsActiveInHierarchy() && doll.IsChildOf(ragdoll.Owner()));

    // The shorter fall comes second on purpose: speed kept from the first, about 4 m/s, would add
    // 0.4 m in 0.1 s and break the tolerance. From y = 2 the falls end near 1.2 and 1.95.
    for (const double seconds : {0.4, 0.1}) {
        ragdoll.EnableRagdoll();
        game.Run(seconds);
        EXPECT_NEAR(doll.GetPosition().y, 2 - 5 * seconds * seconds, 0.1) << "each fall begins at rest";
        EXPECT_NEAR(doll.GetPosition().x, 111, 0.1) << "and where he stands";
        ragdoll.DisableRagdoll();
    }
}
