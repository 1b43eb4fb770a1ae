/*
 * Exercises the parts that animate, equip and move a character, on extra figures and on the
 * player. Many of them are driven as a clip would do it, by calling an operation by name on the
 * Animator, which passes it to the components beside it. Parts meant for the player are built
 * inactive, attached to him and then switched on, so that they find him when they start. Several
 * tests repeat or overlap calls to show that state belongs to one figure or one visit and is put
 * back afterwards.
 */
#include "engine/animation/AnimationClip.hpp"
#include "engine/animation/AnimatorGraph.hpp"
#include "engine/animation/StateBehaviour.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/ContentReader.hpp"
#include "engine/data/Record.hpp"
#include "engine/object/Copier.hpp"
#include "engine/physics/Body.hpp"
#include "engine/render/Line.hpp"
#include "items/equipment/CharacterEquipmentView.hpp"
#include "kernel/animation/RotateHeadToTarget.hpp"
#include "player/Figures.hpp"
#include "player/PlayerAnimationEvents.hpp"
#include "player/character/EnableAnimationSyncRoot.hpp"
#include "player/movement/MovementEngine.hpp"
#include "player/movement/modificators/EnableFlyMovement.hpp"
#include "spare/kernel/animation/AnimationGenericPlayConfig.hpp"
#include "spare/player/character/CharacterSkinView.hpp"
#include "spare/player/character/EquipAnimationEvents.hpp"
#include "spare/player/character/EquipmentCustomEventsInvoker.hpp"
#include "spare/player/character/IKHandler.hpp"
#include "spare/player/character/Player_Compass.hpp"
#include "spare/player/character/WalkingSound.hpp"
#include <gtest/gtest.h>

namespace {

// Builds an object from its registered type name and fills it from a JSON record. The name must be
// registered; if the type does not derive from Base, the result is an empty pointer.
template <class Base> std::shared_ptr<Base> MakeByName(std::string_view name, std::string_view record)
{
    const TypeInfo& type = *TypeInfo::Find(name);
    // The object comes as a raw pointer, so the shared pointer takes it over at once, with
    // EndOwned in place of a plain delete.
    const std::shared_ptr<Object> made(type.create(), EndOwned);
    ReadRecord(type, made.get(), record);
    return std::dynamic_pointer_cast<Base>(made);
}

}

using SpareCharacter = Figures;

TEST_F(SpareCharacter, OneSharedPlayDrivesTwoFiguresEachUntilItsOwnStop)
{
    AnimationGenericPlayConfig config;
    ContentReader().ReadMembers(config.GetType(), &config, Json::Parse(R"({ "_animation": {
        "AnimationGenericRandomPlay": { "_animationType": "Playables", "_clip": ["Sit"] } } })"));
    Animator& other = AddFigure(R"({ "DiNode": {} })").Require<Animator>();
    // Both plays come from one shared config, so what is needed to stop them must live in the
    // returned handles. Otherwise stopping his would stop hers too.
    const auto his = config.Play(animator), hers = config.Play(other);
    his->Stop();
    EXPECT_FALSE(animator.GetPlayedClip());
    EXPECT_EQ(other.GetPlayedClip(), &Assets::Require<AnimationClip>("Sit"));
}

TEST_F(SpareCharacter, BehavioursOfAStateActOnceInEachVisitAndForEachAnimator)
{
    AnimatorGraph graph;
    graph.parameters = {{"action", AnimatorParameter::Kind::Int}};
    auto& states = graph.layers.emplace_back().states;
    states.emplace_back().name = "Rest";
    states.emplace_back().name = "Work";
    // These behaviours belong to the graph, which both animators share, so anything they remember
    // about a visit must be kept per animator.
    states[1].behaviours = {
        MakeByName<StateBehaviour>("NextActionAnimation", R"({"_actionKey":"action","_maxActions":3})"),
        MakeByName<StateBehaviour>("AnimationTriggerBehaviour", R"({"presets":[{"functionName":"OnAnimAttack"}]})"),
        MakeByName<StateBehaviour>("OnAnimationEndEvent", R"({"_eventName":"done"})")};
    // The states have to be complete before the graph is prepared and handed to an animator.
    graph.Prepare();
    std::string heard;
    std::vector<Animator*> both;
    while (both.size() < 2) {
        SceneObject& figure = AddFigure(R"({ "PlayerAnimationEvents": {} })");
        both.emplace_back(figure.GetComponent<Animator>())->SetGraph(&graph);
        auto& events = figure.Require<PlayerAnimationEvents>();
        events.onAttack.Add(&graph, [&] { heard += "hit "; });
        events.onAnimEnd.Add(&graph, [&](const std::string& name) { heard += name + " "; });
    }
    // With a maximum of 3 the action counts 1, 2 and then wraps to 0. Each animator has its own
    // parameter, so both show the same number instead of sharing one count.
    for (const int next : {1, 2, 0}) {
        for (Animator* own : both) own->Play("Work");
        // Work lasts 2.5 seconds, yet each figure must report one hit and one end per visit,
        // neither repeated nor missing on later visits.
        game.Run(2.5);
        for (Animator* own : both) own->Play("Rest");
        game.RunFrame();
        // The exchange empties the text too, so the next round is judged by its own events only.
        EXPECT_EQ(std::exchange(heard, ""), "hit hit done done ");
        for (Animator* own : both) EXPECT_EQ(own->GetInt("action"), next);
    }
    // The animators point to the graph, which is local to this test, while the figures belong to
    // the game and would outlive it. They have to go first.
    for (Animator* own : both) own->Owner().DestroyNow();
}

TEST_F(SpareCharacter, HeadAndHandTurnToATargetAndBack)
{
    SceneObject& figure = AddFigure(R"({ "IKHandler": { "bodyWeight": 0.1 } }, { "RotateHeadToTarget": {} })");
    SceneObject &head = Joint(figure, "Head"), &arm = Joint(figure, "Right Arm"), &hand = Joint(figure, "Tool");
    SceneObject& target = SceneObject::Create("target");
    // Three to the side and two ahead is about 56 degrees off, so a head looking straight on
    // clearly fails the tests below.
    target.SetPosition(figure.ToWorld({3, 2, 2}));
    const auto misses = [&](Vector3 direction, SceneObject& from) {
        return Angle(direction, target.GetPosition() - from.GetPosition());
    };
    auto& handler = figure.Require<IKHandler>();
    handler.ikTarget = &target;
    figure.Require<Animator>().Call("TurnHead", 1.0f);
    // The second call replaces the first, which is still under way. If the slower one to 0.2 went
    // on, the hand would not reach the target's direction.
    handler.SetHandWeight(0.2f, 5);
    handler.SetHandWeight(1, 0.2f);
    game.Run(1);
    EXPECT_LT(misses(head.Forward(), head), 1);
    EXPECT_LT(misses(hand.GetPosition() - arm.GetPosition(), arm), 1);
    // The handler has to let go of the head first, so that the turn that follows is the work of
    // the other component alone.
    handler.ResetAllWeight(0.2f);
    figure.Require<RotateHeadToTarget>().SetHeadTurnState(true, &target, 1);
    // After 0.9 seconds the head is back and has hardly begun its turn; after 1.7 seconds it has
    // to be on target. The two checks together show a gradual turn.
    game.Run(0.9);
    EXPECT_GT(misses(head.Forward(), head), 45);
    game.Run(0.8);
    EXPECT_LT(misses(head.Forward(), head), 1);
}

TEST_F(SpareCharacter, AnObjectFollowsTheHipsAndSkinsTakeTurns)
{
    SceneObject& figure = AddFigure(R"({ "EnableAnimationSyncRoot": { "_syncPositions": ["@mark"] } },
            { "CharacterSkinView": { "SkinObjects": ["@a", "@b"] } })",
                                    R"({ "id": "a", "active": false }, { "id": "b" },
            { "id": "mark", "name": "Mark", "components": [ { "Character_SyncPosition": { "_target": "@figure", "_offset": [0, 1, 0] } } ] })");
    figure.Require<EnableAnimationSyncRoot>().SetSync();
    game.Run(0.1);
    // The mark takes the height of the point it follows plus its offset: about 0.62 + 1 = 1.62.
    EXPECT_NEAR(figure.RequireChild("Mark").GetLocalPosition().y, 1.62f, 0.01f);
    figure.Require<EnableAnimationSyncRoot>().StopSync();
    EXPECT_EQ(figure.RequireChild("Mark").GetLocalPosition(), Vector3::zero);

    auto& skins = figure.Require<CharacterSkinView>();
    // The second skin is the active one at the start, so the next wraps round to the first.
    skins.SetNextSkin();
    EXPECT_TRUE(skins.SkinObjects[0]->IsActive() && !skins.SkinObjects[1]->IsActive());
    // There are only two skins, so 5 matches none and both are switched off.
    skins.SetNextSkin(5);
    EXPECT_FALSE(skins.SkinObjects[0]->IsActive() || skins.SkinObjects[1]->IsActive());
}

TEST_F(SpareCharacter, AClipPutsAToolIntoHisHandAndTalksToIt)
{
    SceneObject& hands = game.Add(R"({ "components": [ { "EquipAnimationEvents": { "_equips": ["Pickaxe"] } },
        { "EquipmentCustomEventsInvoker": { "_equipmentType": "Tool" } }, { "Animator": {} } ] })");
    hands.Require<EquipAnimationEvents>().SetEquipment(&player);
    hands.Require<EquipmentCustomEventsInvoker>().SetEquipmentView(&player);
    Animator& clips = hands.Require<Animator>();
    const auto& slot = player.Require<CharacterEquipmentView>().Slots().front();
    // Nothing has been put into his hand yet, so giving back must leave the slot empty.
    clips.Call("Equip", 0);
    EXPECT_FALSE(slot.View());
    auto& worn = player.Require<CharacterEquipment>();
    worn.WearEquipment(Assets::Require<EquipmentItem>("Hoover"), 0);
    // The second call finds the pickaxe already in his hand. It must not note that as his own
    // tool, or the hoover could not be given back.
    for (int times = 0; times < 2; ++times) clips.Call("Equip", 1);
    clips.Call("Equip", 0);
    EXPECT_TRUE(worn.HasSlot(Assets::Require<EquipmentItem>("Hoover"))) << "he has his own back";
    clips.Call("Equip", 1);
    ASSERT_TRUE(slot.View());

    SceneObject& burner = game.Add(R"({ "components": [ { "EquipmentCustomEventsHandler": { "_events": {
        "Ignite": [ { "target": "@flame", "call": "SetActive", "arg": true } ] } } } ],
      "children": [ { "id": "flame", "name": "Flame", "active": false } ] })");
    const Component& original = *burner.GetComponents().front();
    // The worn tool gets its event handler by copying: an empty component of the same type is
    // added to its view and then filled. The copied event still refers to the burner's flame,
    // which is why the flame is checked there.
    Copier().CopyFields(original.GetType(), &slot.View()->AddComponent(original.GetType()), &original);
    // A name without an event must simply do nothing.
    clips.Call("InvokeEvent", std::string("Unknown"));
    EXPECT_FALSE(burner.RequireChild("Flame").IsActive());
    clips.Call("InvokeEvent", std::string("Ignite"));
    EXPECT_TRUE(burner.RequireChild("Flame").IsActive());
}

TEST_F(SpareCharacter, TheCompassShowsUntilHeIsNearAndStaysOffForGood)
{
    const auto addCompass = [&]() -> Player_Compass& {
        return game
            .Add(R"({ "components": [ { "Player_Compass": { "_lineRenderer": "@line" } } ],
            "children": [ { "id": "line", "components": [ { "Line": {} } ] } ] })")
            .Require<Player_Compass>();
    };
    const auto shows = [&](Player_Compass& compass, Vector3 place) {
        SceneObject& target = SceneObject::Create("target");
        target.SetPosition(place);
        compass.SetNewTarget(&target, 5);
        game.RunFrame();
        return compass.LineRenderer()->IsLive();
    };
    Player_Compass& compass = addCompass();
    // Only the level distance counts: 4.9 is within 5 although the target is 9 units up, which
    // would make over 10 in a straight line. At exactly 5 the line shows.
    EXPECT_FALSE(shows(compass, {4.9f, 9, 0}));
    EXPECT_TRUE(shows(compass, {5, 9, 0}));
    // The line ends at the target's place on the ground plan but at a fixed height of 1.05, not at
    // the target's 9.
    EXPECT_EQ(compass.LineRenderer()->GetPoints().back(), (Vector3{5, 1.05f, 0}));
    compass.SetDisable();
    game.Restart();
    // Being switched off is remembered across the restart, so a newly built compass stays dark
    // even with a target 9 units away. The old compass must not be used from here on.
    EXPECT_FALSE(shows(addCompass(), {9, 0, 0}));
}

TEST_F(SpareCharacter, HeSwimsAtItsOwnPaceWithStrokesByTheClockAndWalksAsBeforeAfterwards)
{
    auto& mover = player.Require<MovementEngine>();
    SceneObject& strokes = game.Add(R"({ "id": "own", "components": [ { "AudioSource": {} },
        { "WalkingSound": { "_source": "@own", "_clipsSwimming": ["Swing"], "_delayLoop": 0.5 } } ] })");
    SceneObject& swimmer = game.Add(R"({ "active": false, "components": [ { "Animator": {} }, { "BehaviourContainer": {
        "_addToNode": false, "_behaviours": [ { "Enabled": false, "Behaviour": { "SwimmingBehaviour": { "swimSpeed": 2 } } } ] } } ] })");
    swimmer.SetParent(&player);
    swimmer.SetActive(true);
    const auto call = [&](const char* operation) {
        swimmer.Require<Animator>().Call(operation, std::string("SwimmingBehaviour"));
    };
    game.Run(1);
    // Taken before swimming begins, because leaving the water has to bring back exactly this
    // speed.
    const float pace = mover.CurrentSpeed;
    call("EnableBehaviour");
    // The first call makes no sound yet. After the half second of _delayLoop has gone by, the same
    // call plays a stroke.
    strokes.Require<WalkingSound>().UpdateLoopSound(true);
    EXPECT_FALSE(strokes.Require<AudioSource>().IsPlaying());
    game.HoldStick({0, 1});
    game.Run(0.5);
    EXPECT_NEAR(mover.GetRigidbodySpeed(), 2, 0.1f);
    strokes.Require<WalkingSound>().UpdateLoopSound(true);
    EXPECT_TRUE(strokes.Require<AudioSource>().IsPlaying());
    call("DisableBehaviour");
    EXPECT_EQ(mover.CurrentSpeed, pace);
    EXPECT_TRUE(mover.GetModificator<EnableFlyMovement>());
}

TEST_F(SpareCharacter, AtAClimbingSpotHeIsFreeToChangeHisHeight)
{
    Body& body = player.Require<Body>();
    // Set by hand so that the test can tell the climbing spot's doing from the body's earlier
    // state.
    body.frozen.y = true;
    SceneObject& feeler = game.Add(R"({ "active": false, "components": [
        { "SphereCollider": { "_isTrigger": true, "_radius": 0.3 } }, { "Player_HorizontalClimb": {} } ] })");
    // Keeping the local pose puts the feeler right at the player; keeping its world pose would
    // leave it where it was created.
    feeler.SetParent(&player, SceneObject::Keep::LocalPose);
    feeler.SetActive(true);
    const std::string climbable =
        R"({ "components": [ { "BoxCollider": { "_isTrigger": true } }, { "HorizontalClimbTrigger": {} } ] })";
    SceneObject &lower = game.Add(climbable), &upper = game.Add(climbable);
    // The second spot is entered while he is still in the first, so the two overlap.
    for (SceneObject* spot : {&lower, &upper}) {
        spot->SetPosition(player.GetPosition());
        game.Run(0.1);
        EXPECT_FALSE(body.frozen.y);
    }
    // Leaving one of two spots must not freeze him. Only when the last is left do height and
    // rotation lock again, so the contacts have to be tracked rather than reset on any exit.
    lower.SetPosition({});
    game.Run(0.1);
    EXPECT_FALSE(body.frozen.y) << "one goes on where the other ends";
    upper.SetPosition({});
    game.Run(0.1);
    EXPECT_TRUE(body.frozen.y && body.frozen.rotation);
}
