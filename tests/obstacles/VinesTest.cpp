/*
 * Burns vines with the flamethrower in the running valley and checks damage, fuel, refusals, the
 * player's pace and what the save keeps. A test usually gives him the tool, places him with Stand,
 * lets the game run and reads the group's lost share, the tank and whether the tool is shown or
 * firing. The groups are those of the scene or patches that Plant builds with fields of their own.
 * Game time has to pass between most changes and their checks, since the tool reacts while frames
 * run. Restart and RestartWith lead the same state through the save.
 */
#include "engine/data/ContentReader.hpp"
#include "engine/data/Json.hpp"
#include "engine/data/Templates.hpp"
#include "engine/physics/BoxCollider.hpp"
#include "engine/platform/Files.hpp"
#include "engine/render/particles/ParticleSystem.hpp"
#include "items/equipment/EquipmentItemSlot.hpp"
#include "obstacles/flamethrower/FlamethrowerController.hpp"
#include "obstacles/flamethrower/FlamethrowerFuel.hpp"
#include "obstacles/vines/VineGroup.hpp"
#include "play/Chapter.hpp"
#include "player/movement/MovementEngine.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "support/TestBalance.hpp"

// TestBalance stands first among the bases, so it is constructed before Chapter and destroyed
// after it.
class Vines : TestBalance, public Chapter {
protected:
    // At beforeLane he is close enough to burn the lane vines; at farAway the tool is put away
    // again.
    static constexpr Vector3 beforeLane{-17, 0, 2}, beforeWild{-33.4f, 0, 13}, farAway{-5, 0, -2};

    void SetUp() override { game.Run(0.5); }

    // Looks the group up anew at each call, because a restart replaces it. The wide search finds
    // groups that still sleep, and the result is null once a group has been burnt away.
    static Ref<VineGroup> Group(const std::string& place = "Lane Vines")
    {
        return Place(place).GetComponentInChildren<VineGroup>(SceneObject::Search::All);
    }
    static FlamethrowerController& Tool() { return Scenes::Require<FlamethrowerController>(); }
    static FlamethrowerFuel& Fuel() { return Scenes::Require<FlamethrowerFuel>(); }
    // The local owner ends with this call, so the slot has to stay in the bag for as long as the
    // returned reference is used.
    static EquipmentItemSlot& GiveFlamethrower()
    {
        const auto slot = MakeOwned<EquipmentItemSlot>(&Assets::Require<EquipmentItem>("Flamethrower"));
        Bag().Add(slot);
        return *slot;
    }
    /// Looking west.
    static void Stand(Vector3 place)
    {
        PlayerRoot::Find()->SetPosition(place);
        PlayerRoot::Find()->SetRotation(Quaternion::Euler({0, -90, 0}));
    }
    // The size is the text of a JSON array, such as "[4, 1, 6]". The box is a trigger, so it bars
    // nobody's way.
    const Collider& AddZone(Vector3 center, const std::string& size)
    {
        SceneObject& zone =
            game.Add(R"({ "components": [ { "BoxCollider": { "_isTrigger": true, "_size": )" + size + "} } ] }");
        zone.SetPosition(center);
        return zone.Require<BoxCollider>();
    }
    // Changes the template and not a living player, so it has to be called before the world that
    // copies the player is loaded.
    template <class Part> static void Author(const std::string& members)
    {
        auto& part = Templates::Require("Player").RequireInChildren<Part>(SceneObject::Search::All);
        ContentReader().ReadMembers(part.GetType(), &part, Json::Parse(members));
    }
    /// In the south of the valley, where nothing grows.
    VineGroup& Plant(const std::string& place, const std::string& group, const std::string& editor)
    {
        // Patches in one test need different keys, or they would share one saved record.
        const std::string key = "vines" + std::to_string(++_planted);
        // The place is a JSON array, while group and editor are members without their braces; an
        // empty text leaves the template's values.
        SceneObject& patch =
            game.Add(R"({ "template": "Vine Patch", "saveKey": ")" + key + R"(", "position": )" + place +
                     R"(, "components": [ { "TemplateSaveKeysContainer": {} } ], "set": { "Group:VineGroup": { )" +
                     group + R"( }, "Group:VineEditor": { )" + editor + " } } }");
        return patch.RequireInChildren<VineGroup>();
    }
    void RestartWith(const std::string& key, const std::string& record, bool isExternal = false)
    {
        // The ordinary save goes first and gets half a second, so that it cannot replace the
        // record set below. ForceSave then puts that record into the file from which the game
        // starts again.
        User::GetData().SaveDataAsync();
        game.Run(0.5);
        // Records lie in two stores: the fuel is set as external data, a vine group through the
        // instance.
        isExternal ? SaveService::SetExternalSaveData(key, record)
                   : SaveService::GetInstance()->SetSaveData(key, record);
        SaveService::ForceSave();
        game.Start(Files::Read(game.saveFile));
        game.Run(0.5);
    }

private:
    // Raised before it is used, so the first patch gets the key "vines1".
    int _planted = 0;
};

TEST_F(Vines, AGroupSleepsUntilItIsSeenAndThenBarsTheWay)
{
    EXPECT_EQ(Group()->GetPoints().size(), 10);
    // A copy, since the restart at the end replaces the group whose points are compared with it.
    const std::vector<Vector3> wild = Group("Wild Vines")->GetPoints();
    EXPECT_EQ(wild.size(), 42);
    EXPECT_FALSE(Place("Wild Vines").IsActive());

    Stand(beforeLane);
    game.Run(2);
    EXPECT_TRUE(Place("Lane Vines").IsActive());
    // Tries the lane at four places across its width, as a gap at one of them would let him slip
    // past x -18.5.
    for (const float z : {0.4f, 1.5f, 2.f, 3.6f}) {
        Stand({-17, 0, z});
        game.HoldStick({-0.91f, 0.41f}); // west
        game.Run(2);
        game.ReleaseStick();
        EXPECT_GT(Newcomer::Position().x, -18.5f) << z;
    }
    Restart();
    EXPECT_EQ(Group("Wild Vines")->GetPoints(), wild);
}

TEST_F(Vines, AHitReachesHalfAMetreAndTestsItsCapBeforeEachVine)
{
    VineGroup& lane = *Group();
    int hits = 0, clears = 0;
    lane.onDamage.Add(&lane, [&] { ++hits; });
    lane.onClear.Add(&lane, [&] { ++clears; });
    const Collider& everywhere = AddZone({-19, 0, 2}, "[4, 1, 6]");
    // The cases run in this order on one group of ten vines with 11 health each, so every case
    // starts from the damage of those before it. Together they take 11 + 8 + 63 = 82.
    const struct {
        const Collider& zone;
        // The narrow zones end in the west at x -18 and -18.01, and that one centimetre brings a
        // vine within reach. It has 11 health, so a blow of 20 takes 11. With a cap of 5 and blows
        // of 4, a second vine is still hit because 4 is below 5; then 8 ends it.
        int damage, cap, hits, taken;
    } cases[] = {
        {everywhere, 4, 0, 0, 0},
        {AddZone({-17.5f, 0, 2}, "[1, 1, 0.2]"), 4, VineGroup::noCap, 0, 0},
        {AddZone({-17.51f, 0, 2}, "[1, 1, 0.2]"), 20, VineGroup::noCap, 1, 11},
        {everywhere, 4, 5, 2, 8},
        {everywhere, 7, VineGroup::noCap, 9, 63},
    };
    for (const auto& hit : cases) {
        hits = 0;
        EXPECT_EQ(lane.TakeDamage(hit.damage, hit.zone, hit.cap, true), hit.taken);
        EXPECT_EQ(hits, hit.hits);
    }
    // Counts the vines in one damage state over all its mesh variants, burnt ones included. After
    // the cases seven vines have 4 of 11 left and are in state 1, and three have nothing left and
    // are in state 3.
    const auto living = [&](int band) {
        std::size_t count = 0;
        for (const auto& variant : lane.DataStates()[band].vineDataMeshState) count += variant.vineData.size();
        return count;
    };
    EXPECT_EQ(living(1), 7);
    EXPECT_EQ(living(3), 3);

    // 82 of 110 are lost. With 99 the rest burns by itself, and the whole has cost 100.
    EXPECT_EQ(lane.TakeDamage(4, everywhere, 16, true), 16);
    EXPECT_EQ(clears, 0);
    // The lost health goes from 98 to 99, which is nine tenths of 110. The call returns 2 instead
    // of 1, which brings the sum of all that was taken to 100, as much as a full tank holds.
    EXPECT_EQ(lane.TakeDamage(1, everywhere, 1, true), 2);
    EXPECT_EQ(clears, 1);
    EXPECT_EQ(lane.GetLostPercentHealth(), 1);

    for (const std::string share : {"0", "90"})
        EXPECT_THROW(Plant("[0, 0, -36]", "", R"("_autoDestroyPercent": )" + share), std::exception)
            << "these would never burn, or be gone from the start";
}

TEST_F(Vines, WhatIsBurntStaysBurntAndTheFirstTankClearsTheLane)
{
    GiveFlamethrower();
    // Read before he comes near the vines, as they slow him down.
    const float pace = PlayerRoot::Find()->Require<MovementEngine>().CurrentSpeed;
    Stand(beforeLane);
    ASSERT_TRUE(game.RunUntil([] { return Group()->GetLostPercentHealth() > 0; }, 5));
    const auto& flames = Group()->Owner().RequireChild("Effects/Flames").Require<ParticleSystem>();
    EXPECT_FALSE(flames.GetParticles().empty());
    for (const Particle& flame : flames.GetParticles()) EXPECT_LT(Distance(flame.position, beforeLane), 5);
    game.Run(0.7);
    EXPECT_EQ(PlayerRoot::Find()->Require<MovementEngine>().CurrentSpeed, 2);
    Stand(farAway);
    game.Run(1);
    EXPECT_FALSE(Tool().IsShow());
    EXPECT_EQ(PlayerRoot::Find()->Require<MovementEngine>().CurrentSpeed, pace);
    const float lost = Group()->GetLostPercentHealth();
    const int fuel = Fuel().CurrentFuel();
    // One unit of fuel pays for one unit of health. With a tenth of the group lost, 11 units are
    // gone and 89 are left.
    EXPECT_NEAR(fuel, 100 - lost * 110, 0.01);

    Restart();
    EXPECT_EQ(Group()->GetLostPercentHealth(), lost);
    EXPECT_EQ(Fuel().CurrentFuel(), fuel);
    Stand(beforeLane + Vector3{4, 0, 0});
    game.Run(2);
    newcomer.Burn(*Group());
    EXPECT_TRUE(Fuel().IsEmpty());
    // The kill follows 0.3 seconds after the burning, so the cleared group has to be in the save
    // by then.
    game.Run(0.3);
    game.KillAndRestart();
    game.Run(2);
    EXPECT_EQ(Group(), nullptr);
    Stand(beforeLane);
    newcomer.WalkTo({-22, 0, 2}, 0.5f);
    EXPECT_LT(Newcomer::Position().x, -21);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Vines, AToolThatIsTooWeakComesOutButFiresOnlyOnceItsNextTierIsBought)
{
    EquipmentItemSlot& tool = GiveFlamethrower();
    Give("Gas Can", 1);
    // The group sleeps until he comes near, so he waits four metres off before he steps up to it.
    Stand(beforeWild + Vector3{4, 0, 0});
    game.Run(3);
    Stand(beforeWild);
    game.Run(1);
    // Shown and activated are two states: the tool is in his hands, but no flame comes while his
    // tier is below the group's level.
    EXPECT_TRUE(Tool().IsShow());
    EXPECT_FALSE(Tool().IsActivate());
    EXPECT_TRUE(Reads("lvl 2"));
    EXPECT_TRUE(Reads("Flamethrower"));
    const auto place = [] { return RequireShown<Text>("Flamethrower").Owner().GetPosition(); };
    const Vector3 atTheVines = place();
    Stand(beforeWild + Vector3{2, 0, 0});
    // A text that hangs on the player would have moved with him at once, even with no frame in
    // between.
    EXPECT_EQ(place(), atTheVines) << "the refusal stays there";

    tool.UpTierLevel();
    EXPECT_EQ(Tool().GetEquipParameters().damage, 10);
    newcomer.Burn(*Group("Wild Vines"));
    EXPECT_GE(Fuel().CurrentFuel(), 50) << "the barrel beside them feeds the flame";
}

TEST_F(Vines, ALockedGroupSaysWhyAndAWallStopsTheFlame)
{
    GiveFlamethrower();
    // With endless fuel an empty tank cannot be the reason for the refusal. The tank must also
    // still read 100 after the burning at the end.
    Fuel().SetInfinity(true);
    Group()->SetLockStatus(true);
    Group()->SetLockMsg("EMPTY");
    Group()->SetLockMsgLocalization("flamethrower_empty");
    Stand(beforeLane + Vector3{4, 0, 0});
    game.Run(3);
    Stand(beforeLane);
    game.Run(1);
    EXPECT_TRUE(Reads("EMPTY"));
    // Unlike a group that is too strong, a locked one keeps the tool from coming out at all.
    EXPECT_FALSE(Tool().IsShow());

    // The wall fills x -17.8 to -17.6, between him at -17 and the vines. It blocks the flame but
    // not the drawing of the tool.
    SceneObject& wall =
        game.Add(R"({ "position": [-17.7, 0, 2], "components": [ { "BoxCollider": { "_size": [0.2, 2, 2] } } ] })");
    Group()->SetLockStatus(false);
    game.Run(1);
    EXPECT_TRUE(Tool().IsShow());
    EXPECT_FALSE(Tool().IsActivate());
    wall.DestroyNow();
    game.Run(1.5);
    EXPECT_GT(Group()->GetLostPercentHealth(), 0);
    EXPECT_EQ(Fuel().CurrentFuel(), 100);
}

TEST_F(Vines, TheFlamePassesOverWhatHeMayNotBurn)
{
    // SetUp has already run a game with the unchanged player, so the game is launched anew and the
    // template changed before World_2 is loaded.
    game.Launch();
    Author<FlamethrowerFuel>(R"({ "_isInfinityFuel": true })");
    Author<FlamethrowerController>(R"({ "_flamethrowerMovementCalculator": { "_useMultiplier": true } })");
    ASSERT_TRUE(game.RunUntil([] { return Scenes::GetActive() == "World_2"; }));
    game.Run(0.5);
    EquipmentItemSlot& tool = GiveFlamethrower();
    // The three patches lie around the spot where he will stand, each to be treated differently:
    // one can burn, one is locked, and one asks for tier 2.
    VineGroup& frail = Plant("[0, 0, -38.1]", "", R"("_distortion": 1, "_totalHealh": 5)");
    VineGroup& locked = Plant("[0, 0, -33.9]", R"("_lockInteractable": true, "_lockInteractableMessage": "LATER")", "");
    VineGroup& strong = Plant("[-1.4, 0, -36]", "", R"("_levelVineGroup": 2, "_color": "Color_Level_5_6")");
    Stand({5, 0, -36});
    game.Run(1);
    // Five health are shared among ten vines in the frail patch, and still none may be rounded
    // down to nothing.
    for (const VineGroup* group : {&frail, &locked, &strong}) EXPECT_EQ(group->GetHasPoints().size(), 10);
    EXPECT_TRUE(strong.DataStates()[0].material) << "nobody has given its colour a look of its own";
    for (const auto& variant : frail.DataStates()[0].vineDataMeshState)
        for (const VineData& vine : variant.vineData)
            EXPECT_LT(Distance(vine.Point(), vine.position), 0.25f) << "he must not run into thin air";

    Stand({1.9f, 0, -36});
    game.Run(3);
    EXPECT_GT(frail.GetLostPercentHealth(), 0);
    EXPECT_EQ(locked.GetLostPercentHealth(), 0);
    EXPECT_EQ(strong.GetLostPercentHealth(), 0);
    // Both hindrances end together: the new tier meets the level of the strong patch, and the lock
    // of the other is lifted.
    tool.UpTierLevel();
    locked.SetLockStatus(false);
    game.Run(1);
    const float pace = PlayerRoot::Find()->Require<MovementEngine>().CurrentSpeed;
    EXPECT_TRUE(pace > 1 && pace < 2) << pace << ": each vine slows him a little";
    game.Run(1.5);
    EXPECT_GT(locked.GetLostPercentHealth(), 0);
    EXPECT_GT(strong.GetLostPercentHealth(), 0);
}

TEST_F(Vines, WhoStandsBesideThemTurnsToThoseThatHeCanBurn)
{
    constexpr Vector2 west{-0.91f, 0.41f};
    GiveFlamethrower();
    Fuel().SetInfinity(true);
    // Neither neighbour can be burnt at first, the western for its level and the eastern for its
    // lock, so he must keep the direction he was given.
    Plant("[-1.9, 0, -36]", "", R"("_levelVineGroup": 2)");
    VineGroup& eastern =
        Plant("[1.9, 0, -36]", R"("_lockInteractable": true, "_lockInteractableMessage": "LATER")", "");
    Stand({0, 0, -36});
    PlayerRoot::Find()->SetRotation({});
    game.Run(2);
    EXPECT_TRUE(Tool().IsShow());
    EXPECT_EQ(PlayerRoot::Find()->Forward(), Vector3::forward);

    eastern.SetLockStatus(false);
    // The stick goes before the turning: he faces west while it is held, although the vines he can
    // burn now lie in the east.
    game.HoldStick(west);
    game.Run(1);
    EXPECT_LT(PlayerRoot::Find()->Forward().x, -0.9f) << "he looks where he goes";
    game.ReleaseStick();
    game.Run(1.5);
    // The eastern patch can lose health only after he has turned round to it by himself.
    EXPECT_GT(eastern.GetLostPercentHealth(), 0);
}

TEST_F(Vines, ACanGoesInOnlyWhileTheToolIsOutAndTheBarrelFillsTheTankForNothing)
{
    // Off for now, because the barrel would fill the tank and no can would be needed.
    Place("Barrel At The Wild Vines").SetActive(false);
    GiveFlamethrower();
    Fuel().SetCurrentFuel(0, false);
    Stand(beforeLane);
    game.Run(3);
    EXPECT_EQ(std::ranges::count(ShownTexts(), "EMPTY"), 2) << "over him, and in the tool row";
    EXPECT_FALSE(Tool().IsActivate());
    Stand(farAway);
    game.Run(4);
    EXPECT_EQ(std::ranges::count(ShownTexts(), "EMPTY"), 1);

    Give("Gas Can", 2);
    game.Run(1);
    // The tank is empty, yet both cans stay in the bag, as the tool is put away here.
    EXPECT_EQ(Carried("Gas Can"), 2);
    Stand(beforeWild);
    game.Run(3);
    EXPECT_EQ(Carried("Gas Can"), 1);
    EXPECT_FALSE(Reads("EMPTY"));

    std::vector<std::string> heard;
    Fuel().onUseFuelItem.Add(&Fuel(), [&] { heard.push_back("can"); });
    Fuel().onRemove.Add(&Fuel(), [&](float share) { heard.push_back(std::to_string(int(share * 100))); });
    // Taking 45 from 30 empties the tank, so the last can goes in and fills it before onRemove
    // reports: "can", then "100". Taking 120 from the full tank finds no can and ends at zero, not
    // below.
    Fuel().SetCurrentFuel(30, false);
    Fuel().Remove(45);
    EXPECT_EQ(Fuel().CurrentFuel(), 100);
    Fuel().Remove(120);
    EXPECT_EQ(heard, (std::vector<std::string>{"can", "100", "0"}));

    Place("Barrel At The Wild Vines").SetActive(true);
    game.Run(0.1);
    Give("Gas Can", 1);
    Fuel().Remove(100);
    EXPECT_TRUE(Tool().IsShow());
    // The barrel fills the tank before a can is touched, so the one in the bag stays.
    EXPECT_EQ(std::pair(Fuel().CurrentFuel(), Carried("Gas Can")), std::pair(100, 1));
    Place("Barrel At The Wild Vines").SetActive(false);
    // The barrel's help may last a moment after it is switched off. Four blows over 0.6 seconds
    // outlast it and use up the can as well.
    for (int hit = 0; hit < 4; ++hit) {
        Fuel().Remove(100);
        game.Run(0.15);
    }
    EXPECT_EQ(std::pair(Fuel().CurrentFuel(), Carried("Gas Can")), std::pair(0, 0)) << "not for long";

    Open("Fuel Barrel").RequireChild("Tap").SetActive(true);
    Stand(Place("Fuel Barrel").GetPosition() + Vector3{0, 0, 1.5f});
    game.Run(0.5);
    EXPECT_EQ(Fuel().CurrentFuel(), 100);
    EXPECT_FALSE(Reads("EMPTY"));
}

TEST_F(Vines, BurningTakesTheSameTimeAtAnyFrameRateAndTheToolStaysOut)
{
    std::vector<double> times;
    // The rate is a double, since 1 / rate in whole numbers would be zero and the time below would
    // never advance. Each rate gets a new game from an empty save.
    for (const double rate : {30, 60, 144}) {
        game.Start("{}");
        game.Run(0.5);
        GiveFlamethrower();
        Stand(beforeLane);
        game.Run(2);
        // Subscribed once the tool is already out, so any call from here on means that it was put
        // away or drawn again.
        int changes = 0;
        Tool().onShow.Add(&Tool(), [&](bool) { ++changes; });
        Give("Gas Can", 1);
        double seconds = 0;
        // Counts the time in whole frames until the first of the ten vines is gone, and gives up
        // after five seconds.
        for (; Group()->GetHasPoints().size() == 10 && seconds < 5; seconds += 1 / rate) game.RunFrame(1 / rate);
        times.push_back(seconds);
        EXPECT_EQ(changes, 0);
    }
    EXPECT_LT(std::ranges::max(times), 2);
    EXPECT_NEAR(std::ranges::min(times), std::ranges::max(times), 0.25);
}

TEST_F(Vines, WildNumbersInRecordsAreMendedWithOneLineEach)
{
    // The vine with negative health counts as burnt, the one with far too much as whole, and id 77
    // belongs to no vine here. So nine of ten remain and the lost share is 0.1.
    RestartWith(
        "lane_vines.group",
        R"({"totalCount":10,"totalHealth":70000,"healths":[{"id":0,"health":-40000},{"id":1,"health":65540},{"id":77}]})");
    EXPECT_EQ(game.CountProblems(), 1);
    EXPECT_EQ(Group()->GetHasPoints().size(), 9);
    EXPECT_NEAR(Group()->GetLostPercentHealth(), 0.1, 1e-5);

    // More used fuel than a tank holds leads to a full tank, not to an empty one.
    RestartWith("flamethrower_fuel", R"({"useFuel":90000})", true);
    EXPECT_EQ(game.CountProblems(), 1);
    EXPECT_EQ(Fuel().CurrentFuel(), 100);

    // The record knows two vines where the lane has ten. As everything it names is burnt, the
    // group still counts as cleared.
    RestartWith("lane_vines.group", R"({"totalCount":2,"healths":[{"id":0,"health":0},{"id":1,"health":0}]})");
    EXPECT_TRUE(Group()->IsClear());
}
