/*
 * Runs machines that move by themselves or carry someone, and compares where things are after a
 * measured time with what the numbers of their stages give. AddCrane builds a small site with a
 * bulldozer whose stages come from the test as JSON; each UpMoveLevel then starts the next stage,
 * and IsAt reads places relative to that site. The other tests follow a cart on a spline, the
 * valley's own bulldozer with its driver, and the player's monowheel with its effect on pace,
 * sound and camera.
 */
#include "camera/CameraHandler.hpp"
#include "engine/animation/SplineFollower.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/data/Record.hpp"
#include "items/equipment/EquipmentItem.hpp"
#include "items/equipment/EquipmentItemSerialized.hpp"
#include "kernel/services/IDiNode.hpp"
#include "obstacles/Valley.hpp"
#include "obstacles/machines/Player_Monowheel.hpp"
#include "obstacles/machines/bulldozer/Bulldozer.hpp"
#include "shop/rewards/GameplayRewardsService.hpp"
#include "spots/SmartActionObject.hpp"
#include "villagers/people/VillagerState.hpp"

class Machines : public Valley {
protected:
    /// A bulldozer with the kinds of stages that the valley's lacks.
    Bulldozer& AddCrane(const std::string& stages)
    {
        // The site lies at z -100, and the places of its children are relative to that. The load
        // is at x 5, just where the boom's rope hangs, with the magnet 2 above it.
        SceneObject& site = game.Add(R"({ "name": "Site", "position": [0, 0, -100], "children": [
            { "id": "garage", "template": "Building", "saveKey": "test_garage", "active": false },
            { "id": "load", "name": "Load", "position": [5, 0, 0] }, { "id": "end", "name": "End", "position": [9, 0, 9], "rotation": [0, 90, 0] },
            { "id": "mark", "name": "Signal", "active": false },
            { "id": "way", "children": [ { "position": [4, 0, 0] }, { "position": [4, 0, 4], "rotation": [0, 180, 0] } ] },
            { "id": "machine", "name": "Test Machine", "saveKey": "test_machine", "components": [ { "TemplateSaveKeysContainer": {} },
                { "Bulldozer": { "_building": "@garage", "_upgradePanel": "@repair", "_moveUpgradePanel": "@moves", "_animatedEdges": "@moves/Marks",
                    "_recipe": "Bulldozer", "_moveRecipe": "Bulldozer Moves", "_bulldozerMoveStages": [)" +
                                     stages + R"(] } } ],
              "children": [
                { "id": "repair", "saveKey": ".repair", "template": "Upgrade Panel", "active": false }, { "id": "moves", "template": "Upgrade Panel", "active": false },
                { "id": "boom", "name": "Boom", "components": [ { "BulldozerCraneController": { "_rotatePart": "@boom", "_firstPart": "@part", "_secondPart": "@part",
                    "_thirdPart": "@part", "_magnetRope": "@rope", "_magnet": "@magnet" } } ],
                  "children": [ { "id": "part" }, { "id": "rope", "position": [5, 2, 0], "children": [ { "id": "magnet" } ] } ] } ] } ] })");
        game.Run(0.1);
        return site.RequireChild("Test Machine").Require<Bulldozer>();
    }
    // The search takes in objects that are switched off, such as the signal at the start.
    static SceneObject& Named(const char* name) { return Scenes::RequireObject(name, SceneObject::Search::All); }
    static bool IsAt(const char* name, Vector3 place)
    {
        // Places are given relative to the site, so {4, 0, 4} stands for (4, 0, -96) in the world.
        return Distance(Named(name).GetPosition(), place + Vector3{0, 0, -100}) < 0.05f;
    }
};

TEST_F(Machines, AFollowerGoesEvenlyAlongItsSplineAndTellsTheEndOnce)
{
    // The points are 4, about 5.7 and 6 apart. Equal steps from point to point would change the
    // cart's speed, which the check of each frame below would notice.
    SceneObject& track = game.Add(R"({ "id": "track", "position": [0, 0, -100],
        "components": [ { "Spline": { "_points": [[0, 0, 0], [0, 0, 4], [4, 0, 8], [10, 0, 8]] } } ],
        "children": [ { "name": "Cart", "components": [ { "SplineFollower": { "spline": "@track", "followSpeed": 2 } } ] } ] })");
    SceneObject& cart = track.RequireChild("Cart");
    SplineFollower& follower = cart.Require<SplineFollower>();
    int ends = 0;
    follower.onEndReached.Add(&cart, [&] { ++ends; });
    // Being put at the end is not the same as arriving there, so nothing may be reported even with
    // follow switched on.
    follower.SetPercent(1);
    follower.follow = true;
    game.Run(0.1);
    EXPECT_EQ(ends, 0);
    // The cart is moved away by hand and switched off and on. It has to be back on its spline
    // without a frame in between; the spline's end at z 8 is -92 in the world.
    cart.SetPosition({});
    cart.SetActive(false);
    cart.SetActive(true);
    EXPECT_LT(Distance(cart.GetPosition(), {10, 0, -92}), 0.01f) << "already in the first picture";

    follower.SetPercent(0);
    for (int frame = 0; frame < 300; ++frame) {
        const Vector3 before = cart.GetPosition();
        game.RunFrame();
        // At a speed of 2 each frame must cover the same distance. These frames have to end before
        // the spline does, since a cart at rest would fail here.
        ASSERT_NEAR(Distance(before, cart.GetPosition()), 2 * Game::frame, 0.002);
        ASSERT_LT(Angle(cart.GetPosition() - before, cart.Forward()), 6);
    }
    // The cart arrives during this time and then stands at the end for a while, which must not
    // count again.
    game.Run(5);
    EXPECT_EQ(ends, 1);
    EXPECT_LT(Distance(cart.GetPosition(), {10, 0, -92}), 0.01f);
}

TEST_F(Machines, ABulldozerCarriesThingsInStraightLinesAndWithItsCrane)
{
    // The first stage lowers the magnet by 2 to the load, takes it, does an empty move and lets go
    // after a quarter turn. The second drives the machine along the two points of the way with the
    // load, the third switches the signal off, and the fourth jumps to the end point before it
    // drives.
    Bulldozer& machine = AddCrane(R"(
        { "moveType": "MoveBoom", "onStageEnded": [ { "target": "@mark", "call": "SetActive", "arg": true } ], "boomMoves": [
            { "moveMagnet": true, "magnetHeight": -2, "magnetMoveSpeed": 0.5, "obj": "@load", "takeObject": true },
            {},
            { "rotateCrane": true, "craneRotation": [0, -90], "craneRotationSpeed": 1, "obj": "@load", "releaseObject": true } ] },
        { "moveType": "Move", "startDelay": 1, "movePoints": [
            { "movePointsParent": "@way", "moveSpeed": 4, "rotateToLastDir": true, "obj": "@load", "takeObject": true, "releaseObject": true } ] },
        { "moveType": "Action", "startDelay": 1, "actionStage": { "onStageStart": [ { "target": "@mark", "call": "SetActive", "arg": false } ] } },
        { "moveType": "Move", "startDelay": 1, "needTeleport": true, "teleportPoint": "@end",
            "movePoints": [ { "movePointsParent": "@way", "moveSpeed": 8, "rotateToDir": true } ] })");
    machine.UpMoveLevel();
    EXPECT_TRUE(machine.IsUsingCrane());
    ASSERT_TRUE(game.RunUntil([&] { return !machine.InProgress(); }, 4.7));
    // A turn of -90 degrees about the upright axis takes the load from (5, 0, 0) to (0, 0, 5).
    EXPECT_TRUE(IsAt("Load", {0, 0, 5}));
    // The boom has to be back in its first position when the stage is over, although the turn was
    // its last listed move.
    EXPECT_LT(Angle(Named("Boom").GetRotation(), {}), 0.5f);
    EXPECT_TRUE(Named("Signal").IsActive());

    machine.UpMoveLevel();
    // One second of delay and 4 + 4 units at speed 4 make 3 seconds.
    game.Run(3.3);
    EXPECT_TRUE(IsAt("Test Machine", {4, 0, 4}));
    // The load was 5 ahead of the machine when it was taken. The last point of the way is turned
    // by 180 degrees, so ahead is now towards negative z, and 4 - 5 gives -1.
    EXPECT_TRUE(IsAt("Load", {4, 0, -1}));
    EXPECT_EQ(Named("Load").GetParent(), nullptr);

    machine.UpMoveLevel();
    game.Run(1.1);
    EXPECT_FALSE(Named("Signal").IsActive());
    machine.UpMoveLevel();
    // The jump comes after the delay of one second: at 0.9 the machine is still in its old place,
    // at 1.1 it is at the end point.
    game.Run(0.9);
    EXPECT_TRUE(IsAt("Test Machine", {4, 0, 4}));
    game.Run(0.2);
    EXPECT_TRUE(IsAt("Test Machine", {9, 0, 9}));
    game.Run(0.7);
    // The first point of the way is (4, 0, 0), and seen from (9, 0, 9) that is the direction (-5,
    // 0, -9).
    EXPECT_LT(Angle(machine.Owner().Forward(), Vector3{-5, 0, -9}), 0.5f) << "towards the first point from there";
    // About 10.3 units to the first point and 4 to the second take less than 2 seconds at speed 8.
    game.Run(3);
    EXPECT_TRUE(IsAt("Test Machine", {4, 0, 4}));
    machine.UpMoveLevel(); // there is no further stage

    Named("Site").DestroyNow();
    // This stage names no spline. It has to finish by itself, or the machine would stay in
    // progress for good.
    Bulldozer& lost = AddCrane(R"({ "moveType": "MoveSpline" })");
    lost.UpMoveLevel();
    game.Run(0.1);
    EXPECT_FALSE(lost.InProgress()) << "it has no way to go";
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Machines, ALaterStartFindsThingsWhereTheStagesHaveLeftThem)
{
    // There are three stages, so the saved levels below stand for one stage done, all done, and a
    // number beyond the last.
    const std::string stages = R"(
        { "moveType": "Action", "actionStage": { "onStageStart": [ { "target": "@mark", "call": "SetActive", "arg": true } ] } },
        { "moveType": "MoveBoom", "boomMoves": [ { "obj": "@load", "objEndPosition": "@end" } ] },
        { "moveType": "Move", "startLoadPos": "@end" })";
    for (const int moveLevel : {1, 3, 99}) {
        // The record has to be there before the machine is, because the machine takes its level
        // from it when it starts.
        SaveService::GetInstance()->SetSaveData("test_machine", WriteRecord(Bulldozer::SaveData{0, moveLevel}),
                                                "Bulldozer");
        Bulldozer& machine = AddCrane(stages);
        machine.SetInfo(&Bag());
        machine.upgradePanel()->Owner().SetActive(true);
        game.Run(0.5);
        // With level 1 the action is the last stage done and is repeated, so the signal is on.
        // With 3 or 99 later stages follow it and the signal stays off.
        EXPECT_EQ(Named("Signal").IsActive(), moveLevel == 1) << "an action is done again only while it is the last";
        // The second stage has moved the load and the third the machine. Both are put straight at
        // their end points, with no ride to wait for.
        EXPECT_EQ(IsAt("Load", {9, 0, 9}), moveLevel > 1);
        EXPECT_EQ(IsAt("Test Machine", {9, 0, 9}), moveLevel > 1);
        // The comparison gives 0 or 1, so level 99 must be logged exactly once and the other two
        // not at all. Its stages still count as done.
        EXPECT_EQ(game.CountLogged("test_machine"), moveLevel == 99) << "a level that it never had is damage";
        Named("Site").DestroyNow();
    }
}

TEST_F(Machines, OttoRidesAlongAndClimbsDownWhenTheRoadIsClear)
{
    Begin("Bulldozer");
    Named("Otto").Require<VillagerState>().SetActionType(VillagerState::ActionType::Routine);
    Restart();
    // These are looked up after Restart, so that they belong to the game that runs now.
    SceneObject &otto = Named("Otto"), &machine = Place("Bulldozer");
    const auto& seat = machine.RequireChild("Driver Seat").Require<SmartActionObject>();
    // His routine has to bring him to the seat on foot, hence the long limit.
    ASSERT_TRUE(game.RunUntil([&] { return seat.IsRunning(); }, 120));
    machine.Require<Bulldozer>().OnUpgrade();
    game.Run(1);

    machine.Require<Bulldozer>().UpMoveLevel();
    game.Run(5);
    // Five seconds into the ride he is still in the cab. Eight seconds later he must be off the
    // machine and on the ground, not left at the height of the seat.
    EXPECT_LT(Distance(otto.GetPosition(), machine.RequireChild("Cab").GetPosition()), 0.1f);
    game.Run(8);
    EXPECT_FALSE(otto.IsChildOf(machine));
    EXPECT_LT(otto.GetPosition().y, 0.3f);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Machines, HeRidesTheMonowheelAndParksItToMine)
{
    game.Run(3);
    SceneObject& player = *PlayerRoot::Find();
    Player_Monowheel& ride = player.Require<Player_Monowheel>();
    const TransformFollower& camera = *CameraHandler::GetInstance().mainCameraFollower;
    // This is a copy of the number, while camera is a reference and shows the values of the
    // moment.
    const float usualDamp = camera.positionSmoothDamp;
    // Both runs start from the same place with the same stick. The first half second is for
    // getting up to speed, and the second is measured.
    const auto paceOfARun = [&] {
        PutAt({0, 0, -38});
        game.HoldStick({0.4f, 0.9f});
        game.Run(0.5);
        const Vector3 start = player.GetPosition();
        game.Run(0.5);
        game.ReleaseStick();
        return Distance(start, player.GetPosition()) / 0.5f;
    };
    const float onFoot = paceOfARun();

    // The time is set before the wheel goes into its slot, where AutoEquip has it put on at once.
    GameplayRewardsService::SharedDataOf(GameplayRewardType::Monowheel).AbilityTime = 60;
    EquipmentItemSerialized wheel;
    wheel.Item = &Assets::Require<EquipmentItem>("Monowheel");
    wheel.AutoEquip = true;
    wheel.AddSlot(Bag(), player.GetComponent<IDiNode>());
    EXPECT_GT(paceOfARun(), onFoot * 1.4f);
    EXPECT_TRUE(ride.IsRiding());
    EXPECT_TRUE(player.GetComponent<AudioSource>()) << "it hums";
    EXPECT_GT(camera.positionSmoothDamp, usualDamp);
    // A preset of high priority comes and goes while he rides. The camera must then return to its
    // riding values and not to those for walking, as the check of its target while parked shows.
    CameraTransformFollowerPresetData closeUp; // as while he digs
    closeUp.priority = 1000;
    CameraHandler::GetInstance().AddPreset(closeUp);
    CameraHandler::GetInstance().RemovePreset(closeUp);

    // He is put 1.2 south of a node and turned to face it, so that he starts mining and the wheel
    // is parked.
    PutAt(Scenes::Require<ExtractableResource>().Owner().GetPosition() - Vector3::forward * 1.2f);
    player.SetRotation({});
    ASSERT_TRUE(game.RunUntil([&] { return ride.IsParked(); }, 2));
    EXPECT_TRUE(Scenes::FindObject("Parked Monowheel(Clone)"));
    EXPECT_EQ(camera.target, player.FindChild("Riding Camera Point"));
    // The parked wheel is a pause: once the mining is over he rides again without being told to.
    ASSERT_TRUE(game.RunUntil([&] { return ride.IsRiding(); }));

    // Removing the wheel has to undo everything it brought: the ride, the parked copy, the sound
    // and both camera values.
    ride.remove();
    game.Run(0.5);
    EXPECT_FALSE(ride.IsRiding() || Scenes::FindObject("Parked Monowheel(Clone)"));
    EXPECT_FALSE(player.GetComponent<AudioSource>());
    EXPECT_FLOAT_EQ(camera.positionSmoothDamp, usualDamp);
    EXPECT_EQ(camera.target, player.FindChild("Camera Point"));

    // The same wheel goes on and off once more, this time with no preset in between, so the camera
    // has to be restored by the ride itself.
    wheel.AddSlot(Bag(), player.GetComponent<IDiNode>());
    game.Run(0.5);
    EXPECT_GT(camera.positionSmoothDamp, usualDamp);
    ride.remove();
    game.Run(0.5);
    EXPECT_FLOAT_EQ(camera.positionSmoothDamp, usualDamp) << "also if nothing else has changed the camera";
    EXPECT_EQ(game.CountProblems(), 0);
}
