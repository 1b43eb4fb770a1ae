/*
 * Builds small scenes from JSON and checks a different group of components in each test, from
 * contact handlers and physics queries through ragdolls, health and mesh helpers to screen
 * captures. A test usually creates its object through the fixture's Add, which hands back the
 * component of interest, then listens to its events or reads its state. Contacts, queries and
 * animations advance only while the game runs, so the lengths passed to Run are part of what is
 * tested. The fixture's game supplies the player and the main camera, and its floor catches the
 * crate and the ragdolls.
 */
#include "engine/animation/Animator.hpp"
#include "engine/canvas/Element.hpp"
#include "engine/physics/Body.hpp"
#include "engine/platform/Window.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/Line.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/render/Renderer.hpp"
#include "engine/render/models/Model.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "kernel/contacts/OnTriggerHandler.hpp"
#include "spare/kernel/contacts/OnCollisionHandler.hpp"
#include "spare/kernel/contacts/OnOverlapBoxHandler.hpp"
#include "spare/kernel/contacts/OnOverlapSphereHandler.hpp"
#include "spare/kernel/contacts/OnSphereCastHandler.hpp"
#include "spare/player/battle/HealthComponent.hpp"
#include "spare/player/battle/WeaponSlot.hpp"
#include "spare/player/battle/WeaponUseBehaviour.hpp"
#include "spare/player/fishing/CatchCircle.hpp"
#include "spare/player/looks/ExtensionRectTransform.hpp"
#include "spare/player/looks/WaterPropertyBlockSetter.hpp"
#include "spare/player/ragdolls/AnimatedRagdoll.hpp"
#include "spare/player/ragdolls/Ragdoll.hpp"
#include "spare/ui/motion/SandPileAnimation.hpp"
#include "support/Game.hpp"
#include "ui/capture/RealtimeCapture.hpp"
#include <gtest/gtest.h>

namespace {

/// What the valley does not use, on a bare floor east of it.
struct SpareTest : testing::Test {
    Game game;
    SceneObject& player = *Scenes::FindObject("Player");
    // Centre at y -0.5 and a height of 1 put the top at y 0; the floor reaches from x 85 to 115.
    // Its tag is what the collision filter asks for, and its layer is what lets a ragdoll rise.
    SceneObject& floor = game.Add(R"({ "layer": "Ground", "tag": "Floor", "position": [100, -0.5, 0],
        "components": [ { "BoxCollider": { "_size": [30, 1, 30] } } ] })");

    // T has to sit on the root of the JSON object, because the result is dereferenced unchecked.
    template <class T> T& Add(const std::string& object) { return *game.Add(object).GetComponent<T>(); }
};

TEST_F(SpareTest, HandlersTellOfTheTriggersAndCollisionsThatPassTheirFilter)
{
    auto& hoop = Add<OnTriggerHandler>(R"({ "position": [100, 2, 0], "components": [
        { "BoxCollider": { "_isTrigger": true, "_size": [9, 0.5, 9] } }, { "OnTriggerHandler": { "filterType": "layer", "layers": ["Item"] } } ] })");
    // All events go into one string, so their order is checked as well as their number.
    std::string heard;
    hoop.onTriggerEnter.Add(&hoop, [&](Collider* other) { heard += "in:" + other->Owner().name + " "; });
    hoop.onTriggerExit.Add(&hoop, [&](Collider*) { heard += "out "; });
    // The hoop spans x 95.5 to 104.5, so this ball at x 103 falls through it too. It is not on the
    // Item layer, and its absence from the text shows that the filter works.
    game.Add(R"({ "position": [103, 4, 0], "components": [ { "Body": {} }, { "SphereCollider": {} } ] })");
    auto& crate =
        Add<OnCollisionHandler>(R"({ "name": "crate", "layer": "Item", "position": [100, 4, 0], "components": [
        { "Body": {} }, { "BoxCollider": {} }, { "OnCollisionHandler": { "filterType": "tag", "tagName": "Floor" } } ] })");
    int stays = 0;
    // The normal has to point upwards, from the floor to the crate; the opposite direction would
    // put a question mark into the text.
    crate.onCollisionEnter.Add(&hoop, [&](const Collision& hit) { heard += hit.normal.y > 0.9f ? "landed " : "? "; });
    crate.onCollisionStay.Add(&hoop, [&](const Collision&) { ++stays; });
    crate.onCollisionExit.Add(&hoop, [&](const Collision&) { heard += "left "; });
    game.Run(2);
    // Takes the ground away from the resting crate, which has to end the contact with an exit
    // event.
    floor.DestroyNow();
    game.Run(0.1);
    EXPECT_EQ(heard, "in:crate out landed left ");
    // Part of the two seconds goes into the fall, so the bound is loose; it shows that the event
    // repeats while the crate lies there.
    EXPECT_GT(stays, 40);
}

TEST_F(SpareTest, QueriesTellWhatTheyFindAtTheirIntervalAndNothingOfEarlierOnes)
{
    std::vector<SceneObject*> things;
    // Twelve spheres in one spot, without bodies, so they stay where they are. That is more than
    // the box query's capacity of 5.
    while (things.size() < 12)
        things.push_back(
            &game.Add(R"({ "layer": "Item", "position": [100, 2, 0], "components": [ { "SphereCollider": {} } ] })"));
    // From z -3 the box offset of 3, the radius of 4 and the cast length of 5 all reach the
    // spheres at z 0. The cast direction has length 2, yet distances have to come out in metres: a
    // hit on a sphere's surface lies nearer than its centre, 3 away.
    SceneObject& eye = game.Add(R"({ "position": [100, 2, -3], "components": [
        { "OnOverlapBoxHandler": { "boundsSize": [1, 1, 1], "boundsOffset": [0, 0, 3], "layers": ["Item"], "useNonAlloc": true, "maxCapacity": 5 } },
        { "OnOverlapSphereHandler": { "radius": 4, "layers": ["Item"], "returnNull": true } },
        { "OnSphereCastHandler": { "radius": 0.2, "distance": 5, "direction": [0, 0, 2], "layers": ["Item"], "sphereCastRefreshRate": 0.5 } } ] })");
    std::size_t inSphere = 0;
    int casts = 0;
    eye.GetComponent<OnOverlapSphereHandler>()->onOverlapSphere.Add(&eye, [&](auto found) { inSphere = found.size(); });
    // Reads the first hit unchecked, so the event must not come without one. The comparison adds 1
    // for a hit at a plausible distance.
    eye.GetComponent<OnSphereCastHandler>()->onSphereCast.Add(&eye, [&](auto hits) { casts += hits[0].distance < 3; });
    const auto& box = *eye.GetComponent<OnOverlapBoxHandler>();
    const auto inBox = [&] {
        // The fixed buffer can hold empty places, so filled references are counted instead of its
        // size.
        return std::ranges::count_if(box.OverlappedColliders(), [](auto& one) { return bool(one); });
    };
    game.Run(2);
    // Remembered to show that later queries write into the same storage instead of a new one.
    const void* const buffer = box.OverlappedColliders().data();
    EXPECT_EQ(inSphere, 12u);
    // One cast every 0.5 seconds makes 4 in 2 seconds.
    EXPECT_EQ(casts, 4);
    EXPECT_EQ(inBox(), 5);

    // Three spheres stay active. The buffer keeps its size of 5, but the two places beyond them
    // must be cleared of earlier finds.
    for (std::size_t i = 3; i < things.size(); ++i) things[i]->SetActive(false);
    game.Run(0.1);
    EXPECT_EQ(box.OverlappedColliders().size(), 5u);
    EXPECT_EQ(box.OverlappedColliders().data(), buffer);
    EXPECT_EQ(inBox(), 3);
    for (SceneObject* thing : things) thing->SetActive(false);
    game.Run(0.1);
    // The sphere query has returnNull set and so reports an empty result; the box query does not
    // have it.
    EXPECT_EQ(inSphere, 0u);
    EXPECT_EQ(inBox(), 3) << "nothing is told, so it keeps the last";
}

TEST_F(SpareTest, ARagdollRisesASecondAfterItLiesOnTheGroundAndIsAnimatedHalfASecondLater)
{
    // The bodies start kinematic, so the figure stands in its pose until the ragdoll is enabled.
    auto& ragdoll = Add<AnimatedRagdoll>(R"({ "id": "figure", "position": [100, 0, 0], "components": [
        { "ModelRenderer": { "_model": "Player" } }, { "Animator": { "_graph": "Person" } },
        { "AnimatedRagdoll": { "animator": "@figure", "ragdollHips": "@hips", "ragdollBones": ["@hips", "@chest"] } } ],
      "children": [ { "id": "hips", "name": "Hips", "position": [0, 0.62, 0],
        "components": [ { "Body": { "isKinematic": true } }, { "SphereCollider": { "_radius": 0.15 } } ],
        "children": [ { "id": "chest", "name": "Chest", "position": [0, 0.1, 0], "components": [ { "Body": { "isKinematic": true } },
            { "SphereCollider": { "_radius": 0.2, "_center": [0, 0.3, 0.05] } }, { "CharacterJoint": { "_connectedBody": "@hips" } } ] } ] } ] })");
    const SceneObject& hips = *ragdoll.Owner().FindChild("Hips");
    const Animator& animator = *ragdoll.GetComponent<Animator>();
    int falls = 0;
    ragdoll.onRagdollEnabled.Add(&ragdoll, [&] { ++falls; });
    game.Run(0.1);
    ragdoll.EnableRagdoll();
    game.Run(0.5);
    // A second call while he is already down raises no second event: falls is still 1 further on.
    ragdoll.EnableRagdoll();
    game.Run(0.96);
    EXPECT_LT(hips.GetPosition().y, 0.25f);
    game.Run(0.3);
    // Lying, the hips rest at their radius of 0.15; standing, they are at 0.62. The middle is
    // 0.385, so 1.76 seconds after the first call he is about halfway up.
    EXPECT_NEAR(hips.GetPosition().y, 0.39f, 0.08f);
    game.Run(0.2);
    // The animator is still off at 1.96 seconds and on at 2.06, when the hips are back at their
    // starting height.
    EXPECT_FALSE(animator.IsEnabled());
    game.Run(0.1);
    EXPECT_TRUE(animator.IsEnabled());
    EXPECT_LT(Distance(hips.GetPosition(), {100, 0.62f, 0}), 0.01f);
    EXPECT_EQ(falls, 1);

    // The floor still carries him but no longer counts as ground. Three seconds is longer than the
    // whole rise took above.
    floor.layer = 0;
    ragdoll.EnableRagdoll();
    game.Run(3);
    EXPECT_TRUE(ragdoll.IsRagdollEnabled()) << "he stays down where there is no ground";
}

TEST_F(SpareTest, ASecondSkeletonFallsFromTheCharactersPose)
{
    // The living hip is at x 101 and y 2, while the doll's hip has no position of its own. Ending
    // near x 101 shows that the pose was copied before the fall, and the height of 0.5 that it
    // then dropped.
    auto& ragdoll =
        Add<Ragdoll>(R"({ "id": "top", "position": [100, 0, 0], "components": [ { "Ragdoll": { "_ragdollParent": "@top",
        "_character": "@living", "_ragdoll": "@doll", "_originalHip": "@hip", "_ragdollHip": "@dollHip", "_allCharacterBodyParts": ["@hip"] } } ],
      "children": [ { "id": "living", "children": [ { "id": "hip", "position": [1, 2, 0] } ] },
        { "id": "doll", "active": false, "children": [ { "id": "dollHip", "components": [ { "Body": { "isKinematic": true } }, { "SphereCollider": {} } ] } ] } ] })");
    const SceneObject& doll = ragdoll.RagdollHip()->Owner();
    ragdoll.EnableRagdoll();
    game.Run(2);
    EXPECT_LT(Distance(doll.GetPosition(), {101, 0.5f, 0}), 0.1f);
    // While he is down the character is hidden and the doll is detached from the root;
    // DisableRagdoll has to undo both.
    EXPECT_FALSE(ragdoll.OriginalHip()->IsActiveInHierarchy() || doll.IsChildOf(ragdoll.Owner()));
    ragdoll.DisableRagdoll();
    EXPECT_TRUE(ragdoll.OriginalHip()->IsActiveInHierarchy() && doll.IsChildOf(ragdoll.Owner()));
}

TEST_F(SpareTest, ATapWhileTheArrowIsInAnArcTakesTheWholeArc)
{
    // The template's edges lie 8.7 to either side at a height of 100, which is about 5 degrees
    // each way. A segment is thus about 10 degrees wide, the same as _rotateStep, so neighbours in
    // an arc meet without a gap.
    auto& dial = Add<CatchCircle>(
        R"({ "id": "dial", "components": [ { "Image": {} }, { "CatchCircle": { "_arrow": "@arrow", "_zones": "@zones",
        "_arrowSprite": "@arrow", "_sliderSprite": "@dial", "_rotationSpeed": 90, "_maxZones": 9, "_zoneRangeMin": 2, "_zoneRangeMax": 3 } } ],
      "children": [ { "id": "arrow", "components": [ { "Image": {} } ] },
        { "id": "zones", "name": "Zones", "components": [ { "ZoneParent": { "_zoneTemplate": "@zone", "_rotateStep": 10, "_spawnStep": 30 } } ] },
        { "active": false, "children": [ { "id": "zone", "components": [ { "Element": {} }, { "Group": {} },
            { "CatchZone": { "min": "@min", "max": "@max", "_canvas": "@zone" } } ],
          "children": [ { "id": "min", "position": [-8.7, 100, 0] }, { "id": "max", "position": [8.7, 100, 0] } ] } ] } ] })");
    // Fetched before the zones exist and read again at the end, so it has to be the live list of
    // children and not a copy.
    const auto& segments = dial.Owner().FindChild("Zones")->GetChildren();
    dial.SpawnZones();
    // Two segments make an arc here: the range runs from 2 to 3, with the upper end left out.
    const int arcs = int(segments.size()) / 2;
    EXPECT_TRUE(arcs == 4 || arcs == 5) << "ten places, and each arc takes its neighbours";
    EXPECT_FALSE(dial.CheckArrow());
    int catches = 0;
    // The comma adds the frame's catch and then returns false, so the run lasts the full 5
    // seconds. At 90 degrees a second that is 450 degrees, more than one turn. If a tap took a
    // single segment, there would be more catches than arcs.
    game.RunUntil([&] { return catches += dial.CheckArrow(), false; }, 5);
    EXPECT_EQ(catches, arcs);
    EXPECT_TRUE(segments.empty());
}

TEST_F(SpareTest, HealthIsLostHealedAndEndsAndAWeaponHearsOfItsSlot)
{
    // Added inactive and hung under the player before it wakes, because death has to reach the
    // player's attributes and animator.
    SceneObject& part = game.Add(R"({ "active": false, "components": [ { "WeaponSlot": {} },
        { "HealthComponent": { "_health": { "_current": 2, "_max": 10 }, "_deathAnimKey": "Sit" } } ] })");
    part.SetParent(&player);
    part.SetActive(true);
    auto& body = *part.GetComponent<HealthComponent>();
    int zeros = 0;
    body.health().onZeroHealth.Add(&body, [&] { ++zeros; });
    // Take returns what was really lost: 2 of the 3 asked for, then 0. The second call finds the
    // health already at zero and still raises the event, hence two zeros.
    EXPECT_EQ(body.health().Take(3), 2);
    EXPECT_EQ(body.health().Take(5), 0);
    EXPECT_EQ(zeros, 2);
    // A quarter of 10 is 2.5, of which 2 arrives.
    body.HealPercent(0.25f);
    EXPECT_EQ(body.health().current(), 2);
    body.SetInvulnerable(0.5f);
    // Invulnerability does not prevent Die(): the Died tag and the death state are both found
    // afterwards.
    body.Die();
    EXPECT_TRUE(body.IsInvulnerable());
    game.Run(0.6);
    EXPECT_FALSE(body.IsInvulnerable());
    EXPECT_TRUE(player.GetComponent<GameplayAttributes>()->HasTag(GameplayTag::Died));
    EXPECT_EQ(player.GetComponent<Animator>()->GetCurrentState().name, "Sit");

    struct Club final : WeaponUseBehaviour {
        int blows = 0;
        // HasAttackTool() depends on this flag, which the weapon sets when it enters the slot.
        void OnWeaponActivate(WeaponSlot& slot) override { slot.settings.canUseForAttack = true; }
        void OnAnimAttack(WeaponSlot&) override { ++blows; }
    } club;
    auto& slot = *part.GetComponent<WeaponSlot>();
    // The second round empties the slot: the attack must then reach nobody, and the flag set by
    // the club must be gone. It also takes the club out of the slot before the local object ends.
    for (Club* weapon : {&club, static_cast<Club*>(nullptr)}) {
        slot.SetWeapon(weapon);
        slot.OnAnimAttack();
        EXPECT_EQ(slot.HasAttackTool(), weapon != nullptr);
    }
    EXPECT_EQ(club.blows, 1);
}

TEST_F(SpareTest, ModelsAreCombinedWatersShareALookAndACircleIsClosed)
{
    // The second chevron is inactive and has to be merged all the same: twice the indices, and a
    // centre at 102, midway between 100 and 104.
    auto& combined = Add<ModelRenderer>(
        R"({ "position": [100, 0, 0], "components": [ { "ModelRenderer": {} }, { "ChildMeshCombiner": { "_combineAtAwake": true } } ],
      "children": [ { "components": [ { "ModelRenderer": { "_model": "Path Chevron" } } ] },
        { "position": [4, 0, 0], "active": false, "components": [ { "ModelRenderer": { "_model": "Path Chevron" } } ] } ] })");
    const Model& one = *combined.Owner().GetChildren()[0]->GetComponent<ModelRenderer>()->GetModel();
    EXPECT_EQ(combined.GetModel()->GetMesh().indices.size(), 2 * one.GetMesh().indices.size());
    EXPECT_NEAR(combined.GetBounds().center.x, 102, 0.01f);

    auto& pond = Add<Water>(R"({ "layer": "Item", "components": [ { "Water": {} } ] })");
    auto& puddle = Add<Water>(R"({ "components": [ { "Water": {} } ] })");
    auto& setter = Add<WaterPropertyBlockSetter>(R"({ "components": [ { "WaterPropertyBlockSetter": {
        "autoInit": true, "waterLayers": ["Item"], "look": { "waterHeight": 2 } } } ] })");
    game.RunFrame();
    // With autoInit on, this is a further collection by hand; the pond must still be listed once.
    // The puddle is not on the Item layer and keeps its own look.
    setter.InitializeWater();
    EXPECT_EQ(setter.GetWaters().size(), 1u);
    EXPECT_EQ(pond.GetLook().waterHeight, 2);
    EXPECT_EQ(puddle.GetLook().waterHeight, 0);

    const auto& points = Add<Line>(R"({ "id": "ring", "components": [ { "Line": {} },
        { "Circle": { "_radius": 2, "_lineRenderer": "@ring" } } ] })")
                             .GetPoints();
    // The two distances are summed, so the bound holds for both: point 16 lies on the x axis at
    // the radius, and the last point repeats the first, which closes the ring.
    EXPECT_LT(Distance(points[16], {2, 0, 0}) + Distance(points.front(), points.back()), 1e-4f);
}

TEST_F(SpareTest, AnElementWhoseAnchorsAreItsCornersStretchesWithItsParent)
{
    // Centred at x 50 and 100 wide, the inner element covers 0 to 100, the right half of its
    // parent. Its anchors become the fractions 0.5 and 1, so a parent of 400 makes it 200 wide.
    auto& outer = Add<Element>(R"({ "components": [ { "Element": { "_size": [200, 100] } } ],
        "children": [ { "components": [ { "Element": { "_size": [100, 20], "_anchoredPosition": [50, 0] } } ] } ] })");
    Element& inner = *outer.Owner().GetChildren()[0]->GetComponent<Element>();
    ExtensionRectTransform::SetAnchorsToCorners(inner);
    // Moving the anchors must not move the element itself.
    EXPECT_NEAR(inner.GetRectInParent().position.x, 0, 0.01f);
    outer.SetSize({400, 100});
    EXPECT_NEAR(inner.GetRect().size.x, 200, 0.01f);
}

TEST_F(SpareTest, APileOfSandSinksUnderWhatLiesOnIt)
{
    auto& pile = Add<SandPileAnimation>(R"({ "components": [
        { "SandPileAnimation": { "_viewOffset": 1, "_view": "@view", "_sand": "@sand", "_pile": "@sand" } },
        { "AnimateBlendShape": { "_renderer": "@view", "_targetValue": 40, "_duration": 0.4, "_startDelay": 0.2 } } ],
      "children": [ { "id": "view", "name": "View", "components": [ { "ModelRenderer": { "_blendShapes": [[2, 2, 2]] } } ] },
        { "id": "sand", "name": "Sand", "components": [ { "ModelRenderer": { "_blendShapes": [[1, 0, 1]] } } ] } ] })");
    const SceneObject &view = *pile.Owner().FindChild("View"), &sand = *pile.Owner().FindChild("Sand");
    pile.Init();
    // Init lifts the view by _viewOffset and shows the sand; Play has to bring the view down to 0
    // and hide the sand.
    EXPECT_TRUE(sand.IsActive() && view.GetPosition().y == 1);
    pile.Play();
    game.Run(0.4);
    EXPECT_TRUE(!sand.IsActive() && view.GetPosition().y == 0);
    EXPECT_EQ(sand.GetComponent<ModelRenderer>()->GetBlendShapeWeight(0), 100);
    // After the delay of 0.2 seconds, half of the 0.4 second duration has passed, so the weight is
    // half of 40. The tolerance leaves room for the length of a frame.
    EXPECT_NEAR(view.GetComponent<ModelRenderer>()->GetBlendShapeWeight(0), 20, 3);
}

TEST_F(SpareTest, CapturesTakeTheFirstFreeNumber)
{
    const Window window(Window::Kind::Headless, "Capture", {64, 64});
    // Built after the window and, since locals end in reverse order, gone before it.
    const Renderer renderer;
    const auto photo = RealtimeCapture::CaptureTexture(*Camera::Main(), 20, 30);
    // Three values for each of 20 by 30 pixels. Fatal on failure, because the minimum and maximum
    // of an empty range are undefined.
    ASSERT_EQ(photo->pixels.size(), 20u * 30 * 3);
    // A spread this wide rules out a picture in one flat colour.
    EXPECT_GT(std::ranges::max(photo->pixels) - std::ranges::min(photo->pixels), 60);

    auto& capture = Add<RealtimeCapture>(R"({ "components": [ { "RealtimeCapture": { "_size": [16, 16] } } ] })");
    capture.Capture();
    capture.Capture();
    // Two captures made numbers 1 and 2. Removing 1 leaves a gap, which the next capture has to
    // fill instead of taking 3.
    EXPECT_TRUE(remove(game.data / "screenshot1.png"));
    capture.Capture();
    EXPECT_TRUE(exists(game.data / "screenshot1.png") && exists(game.data / "screenshot2.png"));
    EXPECT_FALSE(exists(game.data / "screenshot3.png"));
}

}
