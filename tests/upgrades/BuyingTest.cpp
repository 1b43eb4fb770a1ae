/*
 * Buys levels at benches, buildings and a module made for the test, and checks that a level is
 * paid for once, takes its time and survives the end of the game. Most of the doubt lies around
 * restarts: a test notes the clock, destroys the engine, reads the save if it needs it again, and
 * starts at a later time to see what the timers and records make of it. That order matters,
 * because the clock goes with the engine and the save is complete only when the engine has ended.
 * References into the old scene must not be used afterwards.
 */
#include "buildings/construction/Building.hpp"
#include "buildings/construction/BuildingWall.hpp"
#include "engine/platform/Files.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "resources/pickups/PickUpResource.hpp"
#include "sdk/LocalSdk.hpp"
#include "support/Item.hpp"
#include "support/TestBalance.hpp"
#include "upgrades/Builder.hpp"
#include "upgrades/UpgradePanelFinder.hpp"
#include "upgrades/UpgradePanelInfos.hpp"
#include "upgrades/UpgradePanelModule.hpp"
#include "upgrades/conditions/CheckUpgradePanelLevel.hpp"
#include "upgrades/looks/UpgradableItem.hpp"
#include "upgrades/slots/UP_ResourceSlot.hpp"
#include "upgrades/timer/UpgradeRecipeTimerConfig.hpp"
#include <set>

// TestBalance stands first among the bases, so it is constructed before the Game inside Builder
// and destroyed after it.
class Buying : TestBalance, public Builder {
protected:
    static std::shared_ptr<EquipmentItemSlot> Tool(const std::string& name)
    {
        return Bag().GetSlot<EquipmentItemSlot>(name);
    }
    // Counts the walls of the whole scene, not those of one building.
    static int CountFencePieces() { return int(Scenes::FindComponents<BuildingWall>().size()); }

    /// A module that sells the pickaxe's recipe for no tool at all, and shows its levels as plain objects.
    SceneObject& AddModule(const std::string& component = "")
    {
        // The given component joins the list behind a comma, which is left out when there is none,
        // so the text stays valid JSON. The event raises the UpgradableItem on the same object,
        // which lets a test compare its level with that of the panel.
        SceneObject& place =
            game.Add(R"({ "id": "farm", "saveKey": "test_farm", "position": [0, 0, -29], "components": [
            { "TemplateSaveKeysContainer": {} }, { "UpgradableItem": { "_upgradeLevels": [ {}, {}, {}, {}, {} ] } },
            { "UpgradePanelModule": { "_modules": [ { "UpgradePanelModule::UP_Module": {
                "_type": "Greenhouse", "_panel": "@panel", "_recipe": "Pickaxe Bench",
                "_uP_ModuleInfo": { "_InfoLevels": [ { "upgradeTitleText": "Shed" }, { "upgradeTitleText": "Farm" } ] },
                "onUpgradeEvent": [ { "target": "@farm:UpgradableItem", "call": "UpLevel", "arg": false } ] } } ] } } )" +
                     (component.empty() ? "" : ", " + component) + R"( ],
            "children": [ { "id": "panel", "template": "Upgrade Panel", "saveKey": "test_farm_panel" } ] })");
        // The order counts: the module is initialised, gets some frames, and only then is its
        // holder given the bag.
        auto& module = place.Require<UpgradePanelModule>();
        module.Init();
        game.Run(0.06);
        module.GetHolder(UPEnumType::Greenhouse)->SetInfo(&Bag());
        game.Run(0.1);
        return place;
    }
};

TEST_F(Buying, TheWorkshopRisesBehindItsFenceAndStandsAfterARestart)
{
    std::string crowd;
    // Forty triggers on the panel's layer are put where the workshop stands, and its panel has to
    // notice the player in spite of them. Each entry ends in a comma; the empty object after them
    // closes the list.
    for (int i = 0; i < 40; ++i)
        crowd += R"({ "layer": "Panel", "components": [ { "SphereCollider": { "_isTrigger": true } } ] }, )";
    game.Add(R"({ "name": "Many Places", "children": [ )" + crowd + "{} ] }")
        .SetPosition(Place("Workshop").GetPosition());
    SkipTo("Workshop");
    ConditionValidator& step = Step();
    Building& workshop = Place("Workshop").Require<Building>();
    int builds = 0;
    std::string source;
    workshop.onBuilding.Add(&workshop, [&] { ++builds; });
    Give("Wood", 12);
    // Attached after the wood was given, so the first change it hears of is the payment.
    Bag().OnSlotChanged.Add(&workshop, [&](const ChangeArgs& change) { source = change.place; });
    const SceneObject& corner = Place("Workshop/Panel/Marks/Corners/1");
    EXPECT_EQ(corner.GetScale(), Vector3()) << "its frame waits until he comes";
    StandAt(workshop.Owner());
    EXPECT_GT(corner.GetScale().x, 0.9f);
    EXPECT_TRUE(Reads("12/10") && Reads("Workshop") && Reads("Build"));

    BuyAt(workshop.Owner());
    game.Run(1);
    // 12 carried less the price of 10.
    EXPECT_EQ(Carried("Wood"), 2);
    EXPECT_EQ(source, "Workshop");
    EXPECT_EQ(CountFencePieces(), 18);
    // Either text will do, since it depends on the exact frame which second is shown.
    EXPECT_TRUE(Reads("4s") || Reads("5s"));
    EXPECT_FALSE(step.IsDone());

    ASSERT_TRUE(game.RunUntil([&] { return builds > 0; }, 6));
    // The button has to be absent one second after the building event and present after two, which
    // encloses the time in which the parts fall.
    game.Run(1);
    EXPECT_FALSE(Shown<Button>("CRAFT")) << "its parts still fall into place";
    game.Run(1);
    EXPECT_TRUE(Shown<Button>("CRAFT"));
    EXPECT_EQ(builds, 1);
    EXPECT_EQ(CountFencePieces(), 0);
    EXPECT_TRUE(step.IsDone());
    EXPECT_EQ(Record("workshop"), R"({"level":1})");
    EXPECT_EQ(CountReported(R"("open_building","Workshop")"), 1);
    EXPECT_EQ(game.CountProblems(), 0);

    game.KillAndRestart();
    // The step, the workshop and the corner from above went with the old scene, so the building is
    // looked up again.
    Building& restored = Place("Workshop").Require<Building>();
    // Has to be attached before the three seconds run, or a ceremony at the restored level would
    // go unheard.
    restored.onUpgradeOnceEvent.Add(&restored, [] { ADD_FAILURE() << "a second ceremony"; });
    game.Run(3);
    EXPECT_TRUE(restored.IsBuilding());
    EXPECT_EQ(restored.UpgradeItem()->Level(), 1);
    EXPECT_EQ(UpgradePanelFinder::GetPanelLevel(UPEnumType::Workshop), 1);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Buying, AStepPassesForABuildingThatWasFinishedWhileTheGameWasClosed)
{
    SkipTo("Workshop");
    GivePriceOf(Place("Workshop"));
    BuyAt(Place("Workshop"));
    // He is moved away before the save is written; otherwise he would start beside the panel and
    // its card could rightly be open.
    PlayerRoot::Find()->SetPosition({0, 0, -32});
    game.Run(0.1);
    // Read before the engine is destroyed, as the clock is part of it.
    const double closed = game.engine->clock.utc;
    game.engine.reset();
    const std::string save = Files::Read(game.saveFile);
    // Both passes start from the same text, so the second is not helped by what the first has
    // saved. Each lasts 8 s: 400 frames of 0.02 or 80 of 0.1.
    for (const double frame : {0.02, 0.1}) {
        StartAt(closed + 60, save);
        const auto& steps = Scenes::Require<ValidatorsSequence>().validators();
        const ConditionValidator& step =
            **std::ranges::find_if(steps, [](const auto& one) { return one->Owner().name == "Workshop"; });
        for (int i = 0; i < 8 / frame; ++i) game.RunFrame(frame);
        EXPECT_TRUE(step.IsDone()) << frame;
        EXPECT_EQ(PanelOf(Place("Workshop")).CurrentLevel(), 1);
        EXPECT_FALSE(PanelOf(Place("Workshop")).IsShow()) << "he is elsewhere";
        EXPECT_EQ(game.CountProblems(), 0);
    }
}

TEST_F(Buying, AGameThatEndsInItsFirstFramesKeepsTheLevelUnderWayAndSaysNothing)
{
    SkipTo("Workshop");
    GivePriceOf(Place("Workshop"));
    BuyAt(Place("Workshop"));
    // A hundred seconds keep the level under way through the short sessions that follow.
    TimerOf(Place("Workshop")).ReplayTimer(100, 100);
    // Ends the game right when the place is switched on, and then again one frame later. The last
    // start below shows that neither session lost the purchase.
    for (const int frames : {0, 1}) {
        game.Restart();
        game.RunUntil([] { return Place("Workshop").IsActive(); });
        for (int i = 0; i < frames; ++i) game.RunFrame();
        game.engine.reset();
        EXPECT_EQ(game.CountProblems(), 0) << frames;
    }
    game.Start();
    game.Run(1);
    EXPECT_TRUE(PanelOf(Place("Workshop")).IsProcessUpdate());
}

TEST_F(Buying, AdsAreAskedForAtThePurchaseAndAtTheEndAsThePublisherSays)
{
    const SceneObject& bench = Open("Pickaxe Bench");
    // With 0 there is one request at the purchase and one at the end; with 1 the first of them
    // falls away. Reports add up over the test, so the difference to the count before is compared.
    for (const auto& [atEndOnly, requests] : {std::pair{0, 2}, std::pair{1, 1}}) {
        LocalSdk::Get().config.Set("inter_at_craft_end", atEndOnly);
        const int before = CountReported("ad_interstitial_upgrade");
        GivePriceOf(bench);
        BuyAt(bench);
        game.Run(25);
        EXPECT_EQ(CountReported("ad_interstitial_upgrade") - before, requests);
    }
}

TEST_F(Buying, TimeAwayCountsOnceAndNeverBackwards)
{
    // From this level the next one takes 180 s, and the ranger station has to be at level 1 before
    // it can be bought.
    Tool("Pickaxe")->SetLevel(3);
    Give("Metal Plate", 60);
    Give("Chips", 10);
    PanelOf(Place("Ranger Station")).SetOnlyDataLevel(1);
    BuyAt(Open("Pickaxe Bench"));
    // Stops just under 120.5 s, so that the record below holds 120 as a whole number.
    game.RunUntil([] { return TimerOf(Place("Pickaxe Bench")).RemainingTimeFloat() < 120.5f; }, 70);
    // Set right before the end, so that this time is written as the timestamp.
    game.engine->clock.utc = longAgo;
    game.engine.reset();
    const std::string save = Files::Read(game.saveFile);

    // After 50 s away 120 - 50 = 70 are left. A clock that was put back by an hour adds nothing:
    // 120 remain.
    for (const auto& [away, left] : {std::pair{50, 70}, std::pair{-3600, 120}}) {
        StartAt(longAgo + away, save);
        // Looked at before the bench is opened, while the record is still as the last session left
        // it.
        EXPECT_EQ(Record("pickaxe_bench.panel"),
                  R"({"isProcessUpgrade":true,"timer":120,"allTime":180,)"
                  R"("timestamp":"1700000000","timestampTimerString":"","skipConditions":false})");
        const ProcessTimer& timer = TimerOf(Open("Pickaxe Bench"));
        EXPECT_NEAR(timer.RemainingTimeFloat(), left, 1.5) << away;
        EXPECT_EQ(timer.AllTime(), 180);
    }

    // 30 s without focus; then 40 s more, at the end of which the game is closed, and 10 s after that
    const auto leaveFor = [&](double seconds) {
        game.engine->SetFocus(false);
        game.RunFrame(seconds);
    };
    // Continues the last pass of the loop above, which has 120 s left. Each absence is a single
    // long frame.
    leaveFor(30);
    game.engine->SetFocus(true);
    game.Run(1);
    leaveFor(40);
    const double closed = game.engine->clock.utc;
    game.engine.reset();
    StartAt(closed + 10);
    // The 81 are 30 s without focus, 1 s of play, 40 s more without focus and 10 s closed.
    EXPECT_NEAR(TimerOf(Open("Pickaxe Bench")).RemainingTimeFloat(), 120 - 81, 3) << "each record drops a fraction";

    // 200 s are more than the 120 that were left, so the level is done on arrival. The ten chips
    // given now must stay, as the price was paid before the save, and no ad is asked for.
    StartAt(longAgo + 200, save);
    const int ads = CountReported("ad_interstitial_upgrade");
    Give("Chips", 10);
    Open("Pickaxe Bench");
    game.Run(1);
    EXPECT_EQ(Tool("Pickaxe")->TierLevel(), 4);
    EXPECT_EQ(Carried("Chips"), 10);
    EXPECT_EQ(CountReported("ad_interstitial_upgrade"), ads);
}

TEST_F(Buying, AVideoTakesItsShareOffATimerAndAFailedOneNothing)
{
    const SceneObject& bench = Open("Pickaxe Bench");
    GivePriceOf(bench);
    BuyAt(bench);
    ProcessTimer& timer = TimerOf(bench);
    timer.ReplayTimer(400, 400);
    LocalSdk::Get().ads = LocalSdk::Ads::AreSkipped;
    timer.Skip();
    game.Run(1);
    // A skipped video leaves the timer alone: just the one second that ran is missing from 400.
    EXPECT_NEAR(timer.RemainingTimeFloat(), 399, 0.5);
    EXPECT_EQ(game.CountLogged("ad error ad_rewarded_upgrade_panel_skip_bench_pickaxe"), 1);

    LocalSdk::Get().ads = LocalSdk::Ads::AreWatched;
    timer.Skip();
    game.Run(1);
    // A watched one takes 300 s off: 399 - 300 - 1 = 98. The next takes more than is left and so
    // ends the timer.
    EXPECT_NEAR(timer.RemainingTimeFloat(), 98, 0.5);
    timer.Skip();
    game.Run(1);
    EXPECT_EQ(Tool("Pickaxe")->TierLevel(), 1);
    const auto config = Read<UpgradeRecipeTimerConfig>(R"({ "_overrideSkipValue": true, "_sec": 30 })");
    EXPECT_EQ(config->CalculateTimerVIP(), 30) << "a VIP gets no less";
}

TEST_F(Buying, ABenchFollowsItsToolAndSellsOnlyTheTiersThatThereAre)
{
    const SceneObject& pickaxeBench = Open("Pickaxe Bench");
    StandAt(pickaxeBench);
    EXPECT_TRUE(Reads("0/4") && Reads("0/12") && Reads("lvl 1"));
    // Puts him in front of a rock and waits up to five seconds for the first stone. It has to fail
    // before it succeeds, because once he carries stone it would be true at once.
    const auto breaksRock = [&] {
        PlayerRoot::Find()->SetPosition(Scenes::RequireObject("Square Rocks").GetChildren()[2]->GetPosition() +
                                        Vector3{0, 0, -1.6f});
        return game.RunUntil([] { return Carried("Stone") > 0; }, 5);
    };
    EXPECT_FALSE(breaksRock());
    Tool("Pickaxe")->SetLevel(1);
    EXPECT_TRUE(breaksRock());
    StandAt(pickaxeBench);
    Tool("Pickaxe")->SetLevel(2);
    // One frame is enough, without leaving the bench: it offers the level after the one the tool
    // now has.
    game.RunFrame();
    EXPECT_TRUE(Reads("0/30") && Reads("lvl 3"));

    const SceneObject& bench = Open("Flamethrower Bench");
    for (const char* item : {"Metal Plate", "Screw", "Gas Can"}) Give(item, 400);
    // Adds hens in slots of their own until no slot is free. The materials come first, as there
    // would be no room for them afterwards.
    while (Bag().AddNewSlot(Item("Hen"), 1)) {
    } // a full bag has room for what he has paid for
    std::set<std::string> putOn;
    PlayerRoot::Find()->Require<CharacterEquipment>().OnEquipmentAdded.Add(
        &bench, [&](const CharacterEquipment::Slot& slot, bool) { putOn.insert(slot->element->name); });
    BuyAt(bench);
    game.Run(10);
    EXPECT_TRUE(Reads("New: Flamethrower"));
    ASSERT_TRUE(Tool("Flamethrower"));
    EXPECT_TRUE(putOn.contains("Flamethrower"));
    EXPECT_EQ(CountReported(R"("upgrade_item","Flamethrower","1")"), 1);

    Tool("Flamethrower")->SetLevel(2);
    game.Run(4);
    EXPECT_FALSE(Shown<Element>("Offer")) << "a finished place opens no card";
    // Buys past the button, after the last tier. The plates stay at 400 - 12 = 388, so the first
    // purchase remains the only one.
    PanelOf(bench).Buy();
    EXPECT_EQ(Carried("Metal Plate"), 388);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Buying, ALevelIsPaidOnceAndOnlyWhenNothingBlocksIt)
{
    const SceneObject& workshop = Open("Workshop");
    UpgradePanel& panel = PanelOf(Open("Pickaxe Bench"));
    panel.AddConditions(1, {MakeOwned<CheckUpgradePanelLevel>(UPEnumType::Workshop, 1)});
    Give("Plank", 8);
    Give("Stone", 24);
    StandAt(panel.Owner());
    // The workshop has no level yet, so the condition refuses and the eight planks stay.
    panel.Buy();
    EXPECT_EQ(Carried("Plank"), 8);
    EXPECT_FALSE(Shown<Button>("Buy"));
    Tap(RequireShown<Element>("Locks").Owner().RequireInChildren<UP_ResourceSlot>());
    EXPECT_TRUE(CameraStaticService::IsRunning()) << "to the workshop";

    PanelOf(workshop).SetOnlyDataLevel(1);
    // The bag holds twice the price of 4 planks and 12 stones. The second call comes while the
    // level is under way and must take nothing: 8 - 4 = 4.
    panel.Buy();
    game.Run(0.05);
    panel.Buy();
    EXPECT_EQ(Carried("Plank"), 4);

    // Gives up the level that was paid for. Twelve seconds after the restart the tool must still
    // be without it, so the reset has to reach the save.
    panel.ResetProcess();
    game.Restart();
    Open("Pickaxe Bench");
    game.Run(12);
    EXPECT_EQ(Tool("Pickaxe")->TierLevel(), 0) << "a level-up that was given up stays so";
}

TEST_F(Buying, ATapTooManyBuysNoFurtherLevel)
{
    UpgradePanel& panel = PanelOf(AddModule()); // its first level needs no time
    // Pays for the first two levels, so a lack of goods cannot be what stops the second.
    for (int level = 0; level < 2; ++level) GivePriceOf(*panel.GetRecipe(), level);
    StandAt(panel.Owner());
    // The pixel is fixed before the first tap, so the other nine land in the same spot whatever is
    // shown there by then.
    const Vector2 finger = PixelOf(ShownButton("Buy")); // `Tap` would complain that this place has no picture
    for (int tap = 0; tap < 10; ++tap) {
        TapAt(finger);
        game.Run(0.1);
    }
    EXPECT_EQ(panel.CurrentLevel(), 1);
    EXPECT_FALSE(panel.IsProcessUpdate());
}

TEST_F(Buying, ACardThatCanOnlyRefuseLeavesTheMomentToTheNewLevel)
{
    SkipTo("Wake The Tree");
    const SceneObject& tree = Place("Tree Panel");
    GivePriceOf(tree);
    BuyAt(tree);
    game.Run(15);
    EXPECT_EQ(PanelOf(tree).CurrentLevel(), 1);
    EXPECT_FALSE(PanelOf(tree).IsShow()) << "the next level needs a kitchen";

    // Walking away and coming back is what opens the card, which now tells what is still needed.
    PlayerRoot::Find()->SetPosition({0, 0, -10});
    game.Run(1);
    StandAt(tree);
    EXPECT_TRUE(Reads("Your tasks lead to this") && Reads("Kitchen") && Reads("Meal"));
}

TEST_F(Buying, AModuleReplaysItsLevelsBeforeTheOneThatEndedMeanwhile)
{
    for (const char* item : {"Wood", "Plank", "Stone"}) Give(item, 20);
    UpgradePanel& panel = PanelOf(AddModule());
    panel.Buy();
    // The wood shows that this call took nothing: 20 - 5 = 15 is the price of one level. The next
    // call comes a second later and buys the second.
    panel.Buy(); // the first level has no timer, but is not there before the next frame
    game.Run(1);
    EXPECT_EQ(Carried("Wood"), 15);
    EXPECT_EQ(panel.GetLabelName(panel.CurrentLevel()), "Farm");
    panel.Buy();
    const double closed = game.engine->clock.utc;
    game.engine.reset();

    StartAt(closed + 60);
    // The module is not part of the game's own content, so it has to be added again after each
    // start; its save keys connect it with its earlier levels.
    const SceneObject& place = AddModule();
    EXPECT_TRUE(place.Require<UpgradePanelModule>().IsLoaded());
    game.Run(1);
    EXPECT_EQ(PanelOf(place).CurrentLevel(), 2);
    // The plain object starts from nothing and reaches 2 only if the first level is replayed and
    // the second, which ended in the 60 s away, follows it.
    EXPECT_EQ(place.Require<UpgradableItem>().Level(), 2);
    EXPECT_EQ(Carried("Plank"), 16);
    EXPECT_EQ(game.CountProblems(), 0);

    game.Restart();
    const SceneObject& incomplete =
        AddModule(R"({ "BotanyTableBuilding": { "_levelsUpgradePanel": "@panel", "_flaskUpgradePanel": "@panel" } })");
    EXPECT_TRUE(incomplete.Require<UpgradePanelModule>().IsLoaded()) << "or no later level would be saved";
}

TEST_F(Buying, NoRecordMakesMoreOfABuildingThanItsRecipe)
{
    game.Run(0.1);
    // Written before the place is opened, which is when they are taken up. The level of 99 is cut
    // to the single one of the recipe, and the timer with its unreadable timestamp does not go on.
    SaveService::GetInstance()->SetSaveData("workshop", std::string(R"({"level":99})"));
    SaveService::GetInstance()->SetSaveData("workshop.panel",
                                            std::string(R"({"isProcessUpgrade":true,"timer":-5,"timestamp":"never"})"));
    const UpgradePanel& panel = PanelOf(Open("Workshop"));
    game.Run(1);
    EXPECT_EQ(panel.CurrentLevel(), 1);
    EXPECT_FALSE(panel.IsProcessUpdate());

    SaveService::GetInstance()->SetSaveData("pickaxe_bench.panel",
                                            std::string(R"({"isProcessUpgrade":true,"timer":-5,"timestamp":"never"})"));
    Open("Pickaxe Bench");
    game.Run(1);
    // The record says a level was under way with -5 s left, so it counts as finished and the tool
    // gets it.
    EXPECT_EQ(Tool("Pickaxe")->TierLevel(), 1) << "what was paid is there at once";

    SaveService::GetInstance()->SetSaveData("test_farm", std::string(R"({"levels":[99]})"));
    const UpgradePanel& module = PanelOf(AddModule());
    // The limit is taken from the recipe, one level for each of its slots, so the test holds when
    // the recipe grows.
    const int levels = int(module.GetRecipe()->Slots().size());
    EXPECT_EQ(module.CurrentLevel(), levels);
    EXPECT_EQ(Scenes::Require<UpgradePanelInfos>().GetData(UPEnumType::Greenhouse).level, levels);
}

TEST_F(Buying, AGasCanThatWasTakenStaysGone)
{
    PlayerRoot::Find()->SetPosition(Open("Street Gas Cans").RequireChild("Gas Can 1").GetPosition());
    game.Run(4);
    const int taken = Carried("Gas Can");
    game.Restart();
    // Counts just the cans still switched on.
    const auto lying = Open("Street Gas Cans").GetComponentsInChildren<PickUpResource>(SceneObject::Search::ActiveOnly);
    EXPECT_GE(taken, 1);
    // He may have picked up one can or both in the four seconds. What he carries and what still
    // lies there make two in either case; a can that came back would make three.
    EXPECT_EQ(Carried("Gas Can") + int(lying.size()), 2);
    EXPECT_EQ(game.CountProblems(), 0);
}
