/*
 * Plays through what stands in the player's way in the valley: a fire, locked places, a ladder, a
 * ramp, a bench and a lookout. A test brings the game to a task with Begin or to a place with
 * Open, pays, and then lets the player walk or push the stick. What has been paid for must also
 * hold after a restart, a kill or a change of scene, so several tests ask the same questions on
 * both sides of one. Where something has been interrupted, MayMine, HoldsPickaxe or a walk shows
 * that the player is free again.
 */
#include "engine/platform/Files.hpp"
#include "engine/render/Visual.hpp"
#include "engine/time/Time.hpp"
#include "expeditions/map/ExpeditionMapService.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "items/equipment/EquipmentItem.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "obstacles/Valley.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"
#include "spots/SmartActionObject.hpp"
#include "support/TestBalance.hpp"
#include "ui/loading/AsyncLoadScene.hpp"
#include "world/zones/ZoneGameplay.hpp"
#include <regex>

// TestBalance is the first base, so it is constructed before Valley and destroyed after it.
class Obstacles : TestBalance, public Valley {
protected:
    // Each pair lies on either side of an obstacle, so a walk from one point to the other tells
    // whether it is open.
    static constexpr Vector3 beforeTheCart{0, 0, 13}, inTheStreet{0, 0, 20};
    static constexpr Vector3 belowTheRamp{20, 0, 26.5f}, aboveTheRamp{20, 2.4f, 38.5f};

    // These helpers look their object up at each call, so they can also be used after a restart,
    // when an older reference would not do.
    static ZoneGameplay& Street() { return Scenes::RequireObject("Zone Street").Require<ZoneGameplay>(); }
    static bool Burns() { return Place("Burning Cart/Cart Fire Sound").IsActive(); }
    static bool MayMine()
    {
        return !PlayerRoot::Find()->Require<GameplayAttributes>().HasTag(GameplayTag::StopExtraction);
    }
    static bool HoldsPickaxe()
    {
        const auto tool = PlayerRoot::Find()->Require<CharacterEquipment>().GetSlot(EquipmentItemType::Tool);
        // An empty slot counts as not holding it, so the name is read only if there is a tool.
        return tool && tool->element->name == "Pickaxe";
    }
    static bool IsAt(const std::string& spot) { return Place(spot).Require<SmartActionObject>().IsRunning(); }

    /// He pushes the stick north or south until the ladder takes him, and lets go.
    void Climb(const std::string& spot, float direction)
    {
        game.HoldStick({0.4f * direction, 0.9f * direction});
        game.RunUntil([&] { return IsAt(spot); }, 3);
        // The stick stays pushed for another half second, which must not break off the climb that
        // has begun.
        game.Run(0.5);
        game.ReleaseStick();
        ASSERT_TRUE(IsAt(spot));
        game.Run(5);
    }
    void PayForTheRamp()
    {
        game.Run(3);
        GivePriceOf(Open("Ramp Terminal"));
        BuyAt(Place("Ramp Terminal"));
        // Input is switched off when the work at the terminal begins, so on return the ramp is
        // just starting to come down.
        ASSERT_TRUE(game.RunUntil([] { return !User::GetInput().IsOn(); }, 2));
    }
};

TEST_F(Obstacles, ANewcomerPutsOutTheCartAndTheStreetOpens)
{
    Begin("Burning Cart");
    PutAt(beforeTheCart);
    // The fire is still in the way, so this walk must fail; the same walk is repeated after the
    // restart.
    EXPECT_FALSE(WalksTo(inTheStreet));
    GivePriceOf(Place("Burning Cart"));
    PutAt({0, 0, -3});
    Play("Burning Cart");
    Restart();
    EXPECT_TRUE(Street().IsOpen());
    EXPECT_FALSE(Place("Burning Cart/Cart Spot").IsActive());
    PutAt(beforeTheCart);
    EXPECT_TRUE(WalksTo(inTheStreet));
}

TEST_F(Obstacles, WhatIsLockedSaysSoUntilItsTaskBegins)
{
    // The rows are in the order of their tasks, and the comparison of addresses below depends on
    // it.
    const struct {
        const char *step, *text;
        Vector3 place;
    } locks[] = {{"Sawmill", "Stuck fast. This can wait", {-18.3f, 0, -24}},
                 {"Scrapyard", "Rusted shut. This can wait", {18.3f, 0, -24}},
                 {"Corn", "Bone dry. It needs its own tank", {31.2f, 0, -4.3f}},
                 {"Burning Cart", "Too hot. This takes three of you", {1.8f, 0, 14.4f}}};
    const auto refuses = [&](const auto& lock) {
        PutAt(lock.place);
        game.Run(1.5);
        return Reads(lock.text);
    };
    game.Run(3);
    for (const auto& lock : locks) EXPECT_TRUE(refuses(lock)) << lock.text;
    for (const auto& begun : locks) {
        Begin(begun.step);
        // Both loops go over the same array by reference, so a greater address means a later row.
        // Once Scrapyard has begun, Corn and Burning Cart still refuse, while Sawmill and
        // Scrapyard are silent. A copy of a row would break this.
        for (const auto& lock : locks) EXPECT_EQ(refuses(lock), &lock > &begun) << lock.text << ": " << begun.step;
    }
    Begin("Flamethrower");
    // A task after the last row must not bring the cart's text back.
    EXPECT_FALSE(refuses(locks[3]));
}

TEST_F(Obstacles, TheBusAndTheTractorSayWhyNothingHappens)
{
    Begin("Corn");
    PutAt({21.6f, 0, -35.5f});
    EXPECT_TRUE(game.RunUntil([] { return Reads("Nothing left in it"); }, 3));
    PutAt({37, 0, -1});
    EXPECT_TRUE(game.RunUntil([] { return Reads("Its engine is gone"); }, 3));
}

TEST_F(Obstacles, AClosedGateLeavesAloneWhoWalksPast)
{
    game.Run(3);
    PutAt({-18, 0, -28});
    game.HoldStick({0, 1}); // north and into the wall
    // The text is looked for in all of the three seconds, so even a short flash of it would fail.
    EXPECT_FALSE(game.RunUntil([] { return Reads("Stuck fast. This can wait"); }, 3));
    // He started at z -28 and the gate's own spot is at -24. This shows that he has really gone
    // past it and was not merely held up before it.
    EXPECT_GT(Newcomer::Position().z, -22);
}

TEST_F(Obstacles, TheFireDiesAtTheThirdBucketHoweverOftenHeIsInterrupted)
{
    // The time in seconds that one bucket takes.
    constexpr double bucket = 1.3;
    Begin("Burning Cart");
    Give("Water", 40);
    BuyAt(Place("Burning Cart"));
    ASSERT_TRUE(game.RunUntil([] { return IsAt("Burning Cart/Cart Spot"); }, 3));
    // Two buckets are thrown and the third has just begun.
    game.Run(2 * bucket + 0.3);
    EXPECT_FALSE(MayMine());
    // A light push on the stick is enough to take him away from the work.
    game.HoldStick({0, -0.2f});
    game.Run(0.2);
    EXPECT_FALSE(IsAt("Burning Cart/Cart Spot"));
    EXPECT_TRUE(Burns());
    EXPECT_TRUE(MayMine()) << "he may walk on, and work elsewhere";

    game.ReleaseStick();
    // The two buckets from before still count: he has 1.8 seconds, enough for the third one, while
    // all three would take 3.9.
    EXPECT_TRUE(game.RunUntil([] { return !Burns(); }, bucket + 0.5));
    EXPECT_TRUE(MayMine());
    EXPECT_EQ(Carried("Water"), 20);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Obstacles, AFireThatIsPaidIsOutAfterAKill)
{
    Begin("Burning Cart");
    Give("Water", 40);
    // The name is copied, because the step it comes from does not outlive the restart.
    const std::string step = Step().Owner().name;
    BuyAt(Place("Burning Cart"));
    // After 1.5 seconds the fire is paid for but still burns. The kill comes in the middle of the
    // work, and the next start has to finish it without asking for the water again: 40 less 20
    // leaves 20.
    game.Run(1.5);
    ASSERT_TRUE(Burns());
    game.KillAndRestart();
    EXPECT_TRUE(game.RunUntil([&] { return Step().Owner().name != step; }, 10));
    EXPECT_FALSE(Burns());
    EXPECT_TRUE(MayMine());
    EXPECT_FALSE(Place("Burning Cart/Cart Spot").IsActive());
    EXPECT_EQ(Carried("Water"), 20);
}

TEST_F(Obstacles, AFireWhoseRecordIsLostStaysOut)
{
    Begin("Burning Cart");
    GivePriceOf(Place("Burning Cart"));
    BuyAt(Place("Burning Cart"));
    game.Run(6);
    // The game is ended before its file is read. The pattern includes the quotation marks, so just
    // the whole key is renamed and the rest of the save, with the tasks done so far, stays as it
    // was.
    game.engine.reset();
    game.Start(std::regex_replace(Files::Read(game.saveFile), std::regex("\"burning_cart\""), "\"lost\""));
    game.Run(1);
    EXPECT_TRUE(MayMine());
    EXPECT_FALSE(Burns() || Place("Burning Cart/Cart Spot").IsActive());
}

TEST_F(Obstacles, HeClimbsTheLadderUpAndDownAndVillagersFindTheirWayOverIt)
{
    game.Run(3);
    Open("Ladder");
    PutAt({-20, 0, 28.8f});
    Climb("Ladder/Up", 1);
    EXPECT_LT(Distance(Newcomer::Position(), Place("Ladder/Head").GetPosition()), 0.2f);
    // He goes off to the side and comes back, so that he reaches the upper end of the ladder from
    // the north and can push south.
    EXPECT_TRUE(WalksTo({-23, 2.4f, 33}));
    EXPECT_TRUE(WalksTo({-20, 2.4f, 33}));
    Climb("Ladder/Down", -1);
    EXPECT_LT(Distance(Newcomer::Position(), Place("Ladder/Foot").GetPosition()), 0.2f);

    // No stick is used here: the walk starts at the foot and ends 2.4 higher, and the next one
    // leads down again.
    EXPECT_TRUE(WalksTo({-10, 2.4f, 33})) << "the way of agents leads over it";
    EXPECT_TRUE(WalksTo({-16, 0, 29}));
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Obstacles, TheRampTakesItsTimeAndIsDownAtOnceAfterARestart)
{
    PutAt(belowTheRamp);
    EXPECT_FALSE(WalksTo(aboveTheRamp));
    PayForTheRamp();
    // PayForTheRamp returns when input goes off, so this measures how long the player is held.
    const double start = Time::Now();
    ASSERT_TRUE(game.RunUntil([] { return User::GetInput().IsOn(); }));
    EXPECT_NEAR(Time::Now() - start, 11.6, 0.1);
    game.Run(0.2);
    EXPECT_TRUE(HoldsPickaxe());
    EXPECT_TRUE(WalksTo(aboveTheRamp));
    EXPECT_TRUE(WalksTo(belowTheRamp));

    Restart();
    Open("Ramp Terminal");
    // No time passes after Open, so the ramp must be down without playing its sequence again.
    EXPECT_TRUE(User::GetInput().IsOn());
    PutAt(belowTheRamp);
    EXPECT_TRUE(WalksTo(aboveTheRamp));
}

TEST_F(Obstacles, ATerminalThatIsSwitchedOffLetsThePlayerGo)
{
    PayForTheRamp();
    // Two of the 11.6 seconds are over, so the terminal is switched off in the middle of its work.
    // The ramp has to be passable all the same.
    game.Run(2);
    Place("Ramp Terminal").SetActive(false);
    EXPECT_TRUE(WalksTo(aboveTheRamp));
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Obstacles, ASceneThatEndsWhileHeWorksTheTerminalKeepsNeitherHimNorTheRamp)
{
    PayForTheRamp();
    game.Run(2);
    // The scene is replaced while input is still off and the ramp is on its way. The player in the
    // new one must be able to move, and the ramp must be down.
    Scenes::Load("World_2");
    game.Run(3);
    Open("Ramp Terminal");
    PutAt(belowTheRamp);
    EXPECT_TRUE(WalksTo(aboveTheRamp));
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Obstacles, TheOldBenchIsMendedOnceAndKeepsItsSpot)
{
    Begin("Workshop");
    EXPECT_FALSE(Place("Old Bench/Bench Spot").IsActive());
    GivePriceOf(Place("Old Bench"));
    BuyAt(Place("Old Bench"));
    game.Run(1);
    // Restart runs after each round, so the first round checks the bench as it was just mended and
    // the second as it was loaded.
    for (int start = 0; start < 2; ++start, Restart()) {
        EXPECT_TRUE(Place("Old Bench/Bench Spot").IsActive());
        EXPECT_TRUE(Place("Old Bench/Mended").IsActive());
        EXPECT_FALSE(Place("Old Bench/Offer/Repair").IsActive());
    }
    // This bench starts unlocked and has no offer. Its seat has to be switched on by the list for
    // loading, since no purchase will do it.
    const SceneObject& free = game.Add(
        R"({ "saveKey": "free_bench", "components": [ { "TemplateSaveKeysContainer": {} }, { "LockedByRecipeObject": {
            "_isUnlocked": true, "_connectedSao": "@seat", "_onUnlockAtLoad": [ { "target": "@seat", "call": "SetActive", "arg": true } ] } } ],
        "children": [ { "id": "seat", "name": "Seat", "template": "Seat" } ] })");
    EXPECT_TRUE(free.RequireChild("Seat").IsActive()) << "for this one nobody has to pay";
}

TEST_F(Obstacles, FromTheLookoutHeSeesTheMapWhateverHeTouches)
{
    game.Run(3);
    Open("Lookout");
    PutAt(Place("Lookout/Lookout Spot").GetPosition() + Vector3{-0.4f, 0, -1.3f}); // at the edge of its ring
    ASSERT_TRUE(game.RunUntil([] { return Newcomer::Position().y > 4.7f; }, 5));
    // He pushes the stick away from the spot for five seconds and must stay up; the map has to
    // open afterwards without his doing anything.
    game.HoldStick({0, -1});
    game.Run(5);
    game.ReleaseStick();
    EXPECT_GT(Newcomer::Position().y, 4.7f);
    ASSERT_TRUE(game.RunUntil([] { return Scenes::GetActive() == AsyncLoadScene::MapScene; }, 10));
    game.Run(1);
    EXPECT_EQ(DiNodeExternal::Get<ExpeditionMapService>()->StartLocation(), LocationType::Harrowton);

    DiNodeExternal::Get<AsyncLoadScene>()->LoadScene("World_2");
    ASSERT_TRUE(game.RunUntil([] { return Scenes::GetActive() == "World_2"; }));
    game.Run(1);
    // The tool was put away for the lookout and has to be back in his hand, although the scene has
    // changed in the meantime.
    EXPECT_TRUE(HoldsPickaxe());
    Open("Lookout");
    game.Run(0.6);
    // He has been up here before, so the pointer is no longer shown.
    EXPECT_FALSE(Place("Lookout/Pointer").IsActive());
}

TEST_F(Obstacles, NodesAreTintedUntilTheirZoneOpens)
{
    game.Run(3);
    SceneObject& nodes = Scenes::RequireObject("Street Nodes", SceneObject::Search::All);
    nodes.SetActive(true);
    game.Run(0.1);
    // The tint is read from the node's first renderer: 1 is full and 0 is none.
    const auto tint = [](const ExtractableResource& node) {
        return node.renderers().front()->material.GetFloat("_Lerp2");
    };
    const auto& tree = nodes.RequireInChildren<ExtractableResource>();
    EXPECT_EQ(tint(tree), 1);
    EXPECT_EQ(tint(Scenes::Require<ExtractableResource>()), 0);
    Street().Open();
    // The tint fades instead of vanishing: some of it is left after 0.2 seconds, and none after
    // 0.4.
    game.Run(0.2);
    EXPECT_GT(tint(tree), 0);
    game.Run(0.2);
    EXPECT_EQ(tint(tree), 0);
}

TEST_F(Obstacles, PlacesKnowWhenHeIsInThem)
{
    // Each hall has two boxes that form a cross, so he can leave one of them and still be inside
    // the hall. Along x a hall reaches 2 to each side of its middle.
    const auto hall = [](const char* name, int x, const std::string& item = "Bucket") {
        return R"({ "name": ")" + std::string(name) + R"(", "tag": "WearTrigger", "position": [)" + std::to_string(x) +
               R"(, 0, -36], "components": [
            { "BoxCollider": { "_isTrigger": true, "_size": [4, 4, 2] } }, { "BoxCollider": { "_isTrigger": true, "_size": [2, 4, 4] } },
            { "WearEquipmentTrigger": { "_wearIfPlayerHasItem": false, "_item": ")" +
               item + R"(" } } ] })";
    };
    game.Run(3);
    game.Add(hall("West", -1));
    game.Add(hall("East", 1));
    SceneObject& elsewhere = game.Add(hall("Far", 60));
    game.Add(hall("Beyond", 5, "Hoover"));
    const SceneObject& lamp = game.Add(R"({ "saveKey": "lamp", "position": [2, 0, -36],
        "components": [ { "ActivateByDistanceToPlayer": { "_distance": 1 } } ], "children": [ { "name": "Light" } ] })");
    const auto wearsItAt = [this](float x) {
        PutAt({x, 0, -36});
        game.Run(0.1);
        return PlayerRoot::Find()->Require<CharacterEquipment>().HasSlot(Assets::Require<EquipmentItem>("Bucket"));
    };
    // West reaches from -3 to 1 and East from -1 to 3, so at 0 he is in both. At 2 he has left
    // West, and the bucket must stay on because East still counts him.
    EXPECT_TRUE(wearsItAt(0));
    // The lamp is 2 away and its distance is 1, so it is still dark. He passes it at 2, and it has
    // to be lit even when he is 6 away at 8.
    EXPECT_FALSE(lamp.RequireChild("Light").IsActive());
    EXPECT_TRUE(wearsItAt(2));
    // This hall at x 60 has not been entered, so its end must not take anything off the count.
    elsewhere.DestroyNow();
    EXPECT_TRUE(wearsItAt(2)) << "only one that has counted him uncounts";
    EXPECT_TRUE(wearsItAt(3));
    EXPECT_FALSE(wearsItAt(5)) << "another thing is worn here";
    EXPECT_FALSE(wearsItAt(8));
    EXPECT_TRUE(lamp.RequireChild("Light").IsActive());

    EXPECT_TRUE(wearsItAt(0));
    SceneObject& player = *PlayerRoot::Find();
    // He is moved while switched off, so he does not walk out through the edge of a trigger. The
    // halls have to notice in another way that he is gone.
    player.SetActive(false);
    player.SetPosition({8, 0, -36});
    player.SetActive(true);
    EXPECT_FALSE(wearsItAt(8)) << "he has left while he was off";
}
