/*
 * Builds the houses and stations of the game one after another and checks what they show, sell and
 * grow, above all after the game was ended at an awkward moment. A test names its place once with
 * Begin, and the helpers then find panels, piles and looks relative to that name. Raise buys and
 * waits for the panel, while the camera and the falling parts may still be under way afterwards,
 * which is why many tests run the game on before they look. Three ways of coming back differ in
 * whether they save first, whether time passes and whether the place is opened by hand.
 */
#include "buildings/construction/Building.hpp"
#include "buildings/houses/HousePart.hpp"
#include "buildings/work_places/Shop.hpp"
#include "camera/CameraHandler.hpp"
#include "camera/TransformFollower.hpp"
#include "crafting/stations/CraftStationBehaviour.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "save/user/UserInput.hpp"
#include "spots/Room.hpp"
#include "support/Muffled.hpp"
#include "support/TestBalance.hpp"
#include "upgrades/Builder.hpp"
#include "upgrades/conditions/CustomCondition.hpp"
#include "upgrades/looks/UpgradableItem.hpp"

// The order of the bases matters: the tests' balance is set up before the builder is constructed,
// and is taken down after it.
class Houses : TestBalance, public Builder {
protected:
    // Sets the place that all later paths start from, so a second call moves the whole fixture on
    // to another house. Each call also gives another 500 of every item.
    void Begin(const std::string& place)
    {
        _place = place;
        Open(place);
        for (const char* item : {"Wood", "Plank", "Stone", "Screw", "Metal Plate", "Cap", "Corn", "Chips"})
            Give(item, 500);
    }
    void BeginAtStep(std::string_view step)
    {
        game.Run(3);
        SkipTo(step);
        ReturnAfter(1); // without the windows that earlier steps have opened
        game.Run(5);
    }
    // After Begin("Player House") the path "Levels" means "Player House/Levels", and an empty path
    // means the house itself. The object is looked up at each call, so this works after a restart
    // too.
    SceneObject& Part(const std::string& path = "") const { return Place(path.empty() ? _place : _place + "/" + path); }
    // The assertion leaves only this method when the panel is not done after 70 seconds. The test
    // itself goes on with the failure recorded.
    void Raise(const std::string& panel)
    {
        BuyAt(Part(panel));
        ASSERT_TRUE(game.RunUntil([&] { return !PanelOf(Part(panel)).IsProcessUpdate(); }, 70)) << panel;
    }
    // Saves nothing itself, so what is there afterwards was saved by the game on its own. The
    // place is opened again but no items are given, so that what he carries can still be compared.
    void KillAndReturn()
    {
        EXPECT_EQ(game.CountProblems(), 0);
        game.KillAndRestart();
        Open(_place);
    }
    // Unlike a plain kill this saves first and gives the game a tenth of a second to go on before
    // it ends.
    void Return()
    {
        User::GetData().SaveData();
        game.Run(0.1);
        KillAndReturn();
    }

    /// On a machine that shows ten frames a second.
    void ReturnAfter(double seconds)
    {
        StartAt(game.engine->clock.utc + seconds);
        for (int frame = 0; frame < 30; ++frame) game.RunFrame(0.1);
    }

    static ResourcesCargo& Pile(const std::string& path) { return Place(path).Require<ResourcesCargo>(); }
    int Looks() const { return Part().Require<UpgradableItem>().Level(); }
    static bool IsCameraAway() { return CameraHandler::GetInstance().mainCameraFollower->isTweened(); }
    std::vector<HousePart::PartType> ShownParts() const
    {
        // The parts come in the order of the scene, and the tests compare whole vectors, so moving
        // parts around in the house changes the result. Only the first renderer of a part is
        // asked, which means that each typed part needs at least one.
        std::vector<HousePart::PartType> shown;
        for (const auto* part : Part().GetComponentsInChildren<HousePart>(SceneObject::Search::ActiveOnly))
            if (part->partType() != HousePart::PartType::None && part->renderers().front()->IsLive())
                shown.push_back(part->partType());
        return shown;
    }

    /// What is switched on, but has no size.
    std::string FindShrunken() const
    {
        // A part that waits for its animation is active with a scale near zero, whereas full size
        // has a length of about 1.7. Names are returned instead of a bool so that a failure tells
        // which parts are meant.
        std::string names;
        for (const auto* part : Part("Looks").GetComponentsInChildren<ModelRenderer>(SceneObject::Search::ActiveOnly))
            if (part->Owner().GetScale().Length() < 0.1f) names += part->DebugName() + "; ";
        return names;
    }

private:
    std::string _place;
};

TEST_F(Houses, ThePlayersHouseAssemblesItselfBeforeTheCameraAndStandsAgainAfterARestart)
{
    using enum HousePart::PartType;
    Begin("Player House");
    Raise("Panel");
    game.Run(4);
    EXPECT_EQ(ShownParts(), std::vector{WCarcass});

    Raise("Levels");
    game.Run(0.5);
    EXPECT_TRUE(IsCameraAway());
    EXPECT_FALSE(User::GetInput().IsOn());
    EXPECT_EQ(ShownParts(), std::vector{WCarcass}) << "the walls wait for the camera";
    game.Run(8);
    EXPECT_TRUE(User::GetInput().IsOn());
    EXPECT_EQ(FindMuffled(), "");
    EXPECT_EQ(ShownParts(), (std::vector{Walls, BRoofCarcass}));

    Raise("Levels");
    game.Run(8);
    const std::vector underItsRoof{Walls, BRoof, SRoof};
    EXPECT_EQ(ShownParts(), underItsRoof);
    KillAndReturn();
    game.Run(0.2);
    // The kill came without a save by the test, and 0.2 seconds are too short for the parts to be
    // assembled again. They have to stand there at once, with no camera move.
    EXPECT_EQ(ShownParts(), underItsRoof);
    EXPECT_EQ(PanelOf(Part("Levels")).CurrentLevel(), 2);
    EXPECT_FALSE(IsCameraAway());

    const auto& roof = Part("Looks").GetChildren().back()->RequireChild("Roof/Tiles").Require<ModelRenderer>();
    StandAt(Part("Levels"));
    EXPECT_EQ(roof.material.GetFloat("_Alpha"), 1);
    // A stay that lasts no time at all must leave the roof fully visible.
    Part("Room").Require<Room>().UpdateStay(0);
    // The two boxes form a cross around the same centre, 4 by 4 by 2 and 2 by 4 by 4, so a player
    // in the middle is inside both. The room may show itself again only when he has left the two
    // of them.
    const SceneObject& shed = game.Add(R"({ "id": "shed", "tag": "Room", "components": [
        { "ModelRenderer": { "_model": "Cap" } }, { "BoxCollider": { "_isTrigger": true, "_size": [4, 4, 2] } },
        { "BoxCollider": { "_isTrigger": true, "_size": [2, 4, 4] } },
        { "Room": { "_renderers": ["@shed"], "_hideOnStart": true, "_timeHideOnStart": 0 } } ] })");
    game.Run(1);
    for (const auto& hiddenForNoTime : {std::cref(roof), std::cref(shed.Require<ModelRenderer>())})
        EXPECT_EQ(hiddenForNoTime.get().material.GetFloat("_Alpha"), 1);
    PlayerRoot::Find()->SetPosition(shed.GetPosition());
    game.Run(1);
    EXPECT_EQ(shed.Require<ModelRenderer>().material.GetFloat("_Alpha"), 0);
    PlayerRoot::Find()->SetPosition(Part("Room").GetPosition());
    game.Run(1);
    EXPECT_EQ(shed.Require<ModelRenderer>().material.GetFloat("_Alpha"), 1) << "he has left both of its boxes";
    EXPECT_EQ(roof.material.GetFloat("_Alpha"), 0);
    // He is still inside when the room is switched off, so the roof has to come back without his
    // walking out.
    Part("Room").SetActive(false);
    game.Run(1);
    EXPECT_EQ(roof.material.GetFloat("_Alpha"), 1) << "nothing hides it any more";
}

TEST_F(Houses, ThePlayersHouseStandsAgainWhileTheStepThatBringsItIsOpen)
{
    using enum HousePart::PartType;
    BeginAtStep("Flamethrower");
    Begin("Player House");
    for (const char* panel : {"Panel", "Levels", "Levels"}) {
        Raise(panel);
        game.Run(8);
    }

    // This way back does not open the house by hand. That it stands is therefore the work of the
    // open step, which the next line makes sure of.
    ReturnAfter(1);
    ASSERT_EQ(Step().Owner().name, "Flamethrower");
    EXPECT_EQ(ShownParts(), (std::vector{Walls, BRoof, SRoof}));
    EXPECT_EQ(PanelOf(Part("Levels")).CurrentLevel(), 2);
    EXPECT_FALSE(IsCameraAway());
}

TEST_F(Houses, TheShopSellsAtThePriceOfItsLevelAndAllPilesGrowWhileHeIsAway)
{
    const std::string goods = "Villager Shop/Shop/Shop Goods", caps = "Villager Shop/Shop/Shop Caps";
    BeginAtStep("Sickbay");
    CustomCondition::SetDone("hens");
    // The shop comes last on purpose: from here on every relative path is meant for it, and the
    // other two places are reached by their full names.
    for (const char* place : {"Farm Cabin Building", "Botany Table", "Villager Shop"}) {
        Begin(place);
        GivePriceOf(Part("Panel"));
        Raise("Panel");
        game.Run(4);
    }
    Raise("Levels");
    game.Run(1);
    EXPECT_TRUE(Reads("Shop <color=green>lvl 2</color>") && Reads("300"));
    EXPECT_EQ(Pile(caps).GetFreeSlotsCount(), 300) << "as the window says";
    PlayerRoot::Find()->SetPosition({0, 0, -2});

    auto& shop = Part("Shop").Require<Shop>();
    // Goods cost eight caps at this level. With 280 of 300 slots taken, two sales fit into the 20
    // free ones with 16 caps, but a third would need 24. So of three goods wanted and in stock,
    // one stays.
    Pile(caps).AddResources(nullptr, 300 - 20); // room for the price of two
    Pile(goods).AddResources(nullptr, 3);
    shop.Buy(Part().GetPosition(), 3, {});
    game.Run(2);
    EXPECT_EQ(Pile(goods).FillSlots(), 1);
    for (const std::string& pile : {goods, caps}) Pile(pile).RemoveAllResources();

    Pile(goods).AddResources(nullptr, 2);
    shop.Buy(Part().GetPosition(), 3, {});
    game.Run(2);
    // Now the stock is the limit: three are wanted, two are there, and 2 * 8 caps come in.
    EXPECT_EQ(Pile(caps).FillSlots(), 2 * 8);
    Pile(goods).AddResources(nullptr, 40);
    ReturnAfter(210);
    EXPECT_EQ(Pile(goods).FillSlots(), 20);
    // The sixteen caps earned before are still there, and ten more have come in the meantime.
    EXPECT_EQ(Pile(caps).FillSlots(), 16 + 10);
    EXPECT_EQ(Pile("Botany Table/Table/Botany Aloe").FillSlots(), 2);
    EXPECT_EQ(Pile("Farm Cabin/Farm Corn").FillSlots(), 4);
    // At two aloe in 210 seconds a year would give about 300000. The piles have to stop at what
    // they can hold instead.
    ReturnAfter(365 * 24 * 3600);
    EXPECT_EQ(Pile("Botany Table/Table/Botany Aloe").FillSlots(), 10);
    EXPECT_EQ(Pile("Farm Cabin/Farm Tomato").FillSlots(), 50);
}

TEST_F(Houses, ASceneStartsTheLabsConstructionAndOpensItsWindow)
{
    Begin("Lab");
    GivePriceOf(Part());
    // A second lab with a save key of its own. Its child "Second" is active from the start and
    // asks for level 1 before level 0 was bought, which must have no effect. The other two
    // children are switched on below, one to start the construction and one to open the window.
    SceneObject& lab = game.Add(R"({ "id": "lab", "template": "Lab", "saveKey": "other_lab", "position": [0, 0, 5],
      "components": [ { "TemplateSaveKeysContainer": {} }, { "UpgradePanelFreeBuyModule": { "_upgradePanel": "@lab/Panel" } } ],
      "children": [
        { "name": "Second", "components": [ { "EventOnEnable": { "_eventOnEnable": [ { "target": "@lab:UpgradePanelFreeBuyModule", "call": "FreeBuy", "arg": 1 } ] } } ] },
        { "name": "First", "active": false, "components": [ { "EventOnEnable": { "_eventOnEnable": [ { "target": "@lab:UpgradePanelFreeBuyModule", "call": "FreeBuy", "arg": 0 } ] } } ] },
        { "name": "Window", "active": false, "components": [ { "EventOnEnable": { "_eventOnEnable": [ { "target": "@lab:Lab", "call": "Show" } ] } } ] } ] })");
    lab.Require<Building>().SetInfo(&Bag());
    game.Run(1);
    EXPECT_FALSE(PanelOf(lab).IsProcessUpdate());
    lab.RequireChild("First").SetActive(true);
    game.Run(25);
    EXPECT_TRUE(lab.Require<Building>().IsBuilding());

    EXPECT_FALSE(Shown<Button>("Close"));
    lab.RequireChild("Window").SetActive(true);
    game.Run(1);
    EXPECT_TRUE(Shown<Button>("Close"));
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Houses, TheRangerStationWaitsForItsClaimAndFallsIntoPlaceWhenTheCameraIsThere)
{
    Begin("Ranger Station");
    const auto hasDecor = [&] { return Part("Decor").GetChildren().size() > 2; };
    BuyAt(Part("Panel"));
    game.Run(6);
    EXPECT_TRUE(hasDecor());
    Return();
    // Twenty seconds pass without a tap, and the station still has its first look: it does not
    // finish by itself.
    game.Run(20);
    EXPECT_TRUE(hasDecor());
    EXPECT_EQ(Looks(), 1);

    StandAt(Part("Panel"));
    Tap("Claim");
    game.Run(0.5);
    // Half a second after the tap the old look is still there, because the change waits for the
    // camera.
    EXPECT_EQ(Looks(), 1);
    ASSERT_TRUE(game.RunUntil([&] { return Looks() == 2; }, 2));
    EXPECT_NE(FindShrunken(), "") << "its parts have yet to fall";
    game.Run(5.5);
    EXPECT_EQ(FindShrunken(), "");
    EXPECT_FALSE(hasDecor());
    EXPECT_TRUE(User::GetInput().IsOn());

    Raise("Levels");
    game.Run(0.2);
    // The level is bought but its look has not changed yet. The next start has to show the third
    // look at full size, without making up for the camera move.
    KillAndReturn(); // before the camera has arrived
    game.Run(0.5);
    EXPECT_EQ(Looks(), 3);
    EXPECT_EQ(FindShrunken(), "") << "it just stands there";
    EXPECT_FALSE(IsCameraAway());
}

TEST_F(Houses, TheBungalowKeepsItsLevelAndShowsItsLetter)
{
    Begin("Bungalow");
    Raise("Panel");
    game.Run(4);
    Raise("Levels");
    Return();
    game.Run(1);
    EXPECT_EQ(Looks(), 2);
    EXPECT_TRUE(Reads("C"));
    // The letter has to stay readable although the boards are faded out completely.
    Canvas::SetBoardsAlpha(0);
    EXPECT_TRUE(Reads("C")) << "in a film, too";
}

TEST_F(Houses, AKitIsHisThoughTheGameEndsWhileItsIconFlies)
{
    Begin("Sickbay Table");
    Raise("Panel");
    // The kit must be counted at the purchase and not when its icon arrives, since the game ends
    // in between.
    game.Run(0.3);
    KillAndReturn();
    EXPECT_EQ(Carried("First Aid Kit"), 1);
    Raise("Panel");
    EXPECT_EQ(Carried("First Aid Kit"), 2);
    // Two kits cost eight corn altogether, 500 - 8 = 492. The price of the first one stays paid
    // across the kill.
    EXPECT_EQ(Carried("Corn"), 492);
}

TEST_F(Houses, TheBotanyTableGrowsOneFlaskAfterTheOtherAsLongAsHeHasAloe)
{
    Begin("Botany Table");
    const auto flaskWaits = [&] { return Part("Table/Flask").IsActive(); };
    const auto stepBack = [&] { PlayerRoot::Find()->SetPosition({-27, 0, 4}); };
    // Standing close to the table picks up a waiting flask, and the nine seconds leave time for
    // the next growth to begin.
    const auto takeFlask = [&] {
        PlayerRoot::Find()->SetPosition(Part().GetPosition() + Vector3{0, 0, -1.5f});
        game.Run(9); // the next one waits for a while
    };
    Give("Aloe", 8);
    Raise("Panel");
    stepBack();
    ASSERT_TRUE(game.RunUntil(flaskWaits, 12)) << "the very first is quick";
    Return();
    game.Run(3);
    EXPECT_TRUE(flaskWaits());
    // The two that are left pay for the second flask. After that there is none for a third, and
    // growth stands still until he is given two more.
    EXPECT_EQ(Carried("Aloe"), 2) << "none grows meanwhile";

    takeFlask();
    EXPECT_EQ(Carried("Flask"), 1);
    EXPECT_EQ(TimerOf(Part("Table/Growth")).AllTime(), 30);
    StandAt(Part("Table/Levels"));
    EXPECT_TRUE(Reads("30s") && Reads("15s"));
    Raise("Table/Levels");
    stepBack();
    Return();
    ASSERT_TRUE(game.RunUntil(flaskWaits, 30));

    takeFlask();
    EXPECT_EQ(Carried("Flask"), 2);
    EXPECT_FALSE(PanelOf(Part("Table/Growth")).IsProcessUpdate()) << "he has no aloe";
    stepBack();
    game.Run(1);
    EXPECT_FALSE(Shown<Button>("Buy")) << "the offer waits at the table";
    Give("Aloe", 2);
    // No flask is waiting this time. The call just brings him back to the table, where the offer
    // appears.
    takeFlask();
    Tap("Buy");
    // The new growth runs with the time of the raised level, 15 seconds instead of 30.
    EXPECT_EQ(TimerOf(Part("Table/Growth")).AllTime(), 15);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Houses, SparksFlyAtTheTechStationWhileACraftRuns)
{
    Begin("Tech Station");
    Raise("Panel");
    game.Run(4);
    // The animator has a clip playing only while a craft runs, so a null clip means that no sparks
    // fly.
    const auto welds = [&] { return Part("Looks").RequireInChildren<Animator>().GetPlayedClip() != nullptr; };
    EXPECT_FALSE(welds());
    CraftStationBehaviourProcess& crafts = CraftStationBehaviour::Find(CraftStationEnumType::TechStation)->Process();
    ASSERT_TRUE(crafts.StartCraft(*crafts.RecipeSlotsData().front()));
    game.Run(1);
    EXPECT_TRUE(welds());
    // Takes 300 seconds off every running slot, which is enough to end this craft at once.
    crafts.RemoveLostTimeAllSlots(300);
    game.Run(1);
    EXPECT_FALSE(welds());
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Houses, WhatMovesOnANewOneIsSeenAsSoonAsItStands)
{
    for (const std::string house : {"Lab", "Tech Station", "Farm Cabin Building", "Dorm A"}) {
        Begin(house);
        StandAt(Part());
        // The purchase and the skipped timer leave out the price and the building time, so that
        // the test reaches the moment when the new house appears.
        PanelOf(Part()).DebugBuy();
        TimerOf(Part()).FullSkip();
        ASSERT_TRUE(game.RunUntil([&] { return Looks() > 0; })) << house;
        game.Run(3);
        EXPECT_EQ(FindShrunken(), "") << house;
    }
}

TEST_F(Houses, TheBuildersAreHeardUntilTheGreenhouseStands)
{
    const auto isHeard = [&] {
        // The source may be missing altogether when nobody builds, and that counts as silence.
        const auto* const work = Part("Builders").GetComponentInChildren<AudioSource>();
        return work && work->IsPlaying();
    };
    Begin("Greenhouse");
    PanelOf(Part()).DebugBuy();
    game.Run(1);
    EXPECT_TRUE(isHeard());
    TimerOf(Part()).FullSkip();
    game.Run(2);
    EXPECT_FALSE(isHeard());
}
