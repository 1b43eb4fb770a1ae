/*
 * Plays the opening of the game as a newcomer who follows the hints, and checks single promises of
 * it: counters, prices, the trail, and what a restart keeps. The helpers read the state from the
 * scene, such as which places are built, what a site costs and how much wood exists. The last test
 * saves at regular frames during a long play, then loads each of these saves and counts the wood
 * again.
 */
#include "engine/canvas/controls/Slider.hpp"
#include "engine/data/Assets.hpp"
#include "engine/platform/Files.hpp"
#include "engine/render/Line.hpp"
#include "engine/render/ground/Ground.hpp"
#include "engine/time/Time.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/PlayerRoot.hpp"
#include "player/arrow/NavmeshArrow.hpp"
#include "quests/steps/ValidatorsSequence.hpp"
#include "resources/drops/RequirementDropLevel.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "resources/sites/CraftableObject.hpp"
#include "resources/sites/PlaceableItem.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "support/Item.hpp"
#include "support/Newcomer.hpp"
#include "support/TaskOf.hpp"
#include <gtest/gtest.h>

namespace {

std::vector<std::string> WhatIsBuilt()
{
    std::vector<std::string> built;
    // A place counts as built when the scene has an object with its name followed by Graphic.
    for (const auto& place : Scenes::RequireObject("Places").GetChildren())
        if (Scenes::FindObject(place->name + " Graphic")) built.push_back(place->name);
    return built;
}

int Carried(std::string_view item) { return Newcomer::Carried(*Item(item)); }

int PlanksOfAChest()
{
    for (const auto& drop : Assets::Require<RequirementDropLevel>("Chest Drops").GetNeededDropList(1))
        if (drop.item->name == "Plank") return drop.count;
    // Fails loudly, as a count of zero would let the comparison of the planks pass for the wrong
    // reason.
    throw std::logic_error("There are none");
}

int Price(std::string_view site, std::string_view item)
{
    // Adds up, as a recipe may list an item in more than one entry. An item that it does not ask
    // for costs 0.
    int price = 0;
    for (const auto& entry :
         Scenes::RequireObject(site, Scenes::Search::All).Require<CraftableObject>().recipe().Entries())
        if (entry._craftResource->name == item) price += entry.count;
    return price;
}

void StopRegrowth()
{
    // Reaches the nodes of the loaded scene, so it has to be called again after each load.
    for (auto* node : Scenes::FindComponents<ExtractableResource>()) node->SetFelledStateDuration(1e6f);
}

/// In the bag, in what is built or begun, and in the trees, which it takes apart to find out.
int CountAllWood()
{
    int wood = Carried("Wood");
    // A finished site counts with its whole price, an unfinished one with what was put in: with 12
    // of 30 given, that is 12 before and 30 after completion.
    for (const auto* site : Scenes::FindComponents<CraftableObject>(Scenes::Search::All))
        for (const auto& entry : site->recipe().Entries())
            if (entry._craftResource->name == "Wood") wood += site->IsCraftComplete() ? entry.count : entry.countAdded;
    // Takes the full health of a node in one blow and adds up its drops. The scene is spoilt for
    // further play, and a second count would differ.
    for (auto* node : Scenes::FindComponents<ExtractableResource>())
        node->Extract(node->TotalHealth(), [&](const ExtractableResource::DropData& drop) {
            if (drop.Resource->name == "Wood") wood += drop.Count;
        });
    return wood;
}

}

TEST(FirstMinutes, ANewcomerWhoFollowsTheHintsBringsTheLeafToSafety)
{
    using Texts = std::vector<std::string>;
    Game game;
    Newcomer newcomer(game);
    for (const char* step : {"Come Home", "Dead Trees", "Campfire", "Rubble", "Workbench", "Old Chests", "Shelter"})
        ASSERT_EQ(newcomer.PlayTask(), TaskOf(step));
    // Three chests were opened on the way, and no plank may have been spent or lost.
    EXPECT_EQ(Carried("Plank"), 3 * PlanksOfAChest());
    EXPECT_EQ(game.CountProblems(), 0);

    // Remembered before the restart, to compare the loaded bag with.
    const int wood = Carried("Wood"), stone = Carried("Stone");
    game.Restart();
    EXPECT_EQ(WhatIsBuilt(), (Texts{"Campfire", "Workbench", "Shelter"}));
    EXPECT_EQ(Carried("Wood"), wood);
    EXPECT_EQ(Carried("Stone"), stone);
    for (const char* step : {"Footbridge", "Barricade", "Dig"}) ASSERT_EQ(newcomer.PlayTask(), TaskOf(step));
    // This step is not played like the others: its text must show, and then it passes without a
    // hint being followed.
    EXPECT_TRUE(Shown<Text>(TaskOf("Drink")));
    newcomer.PlayUpTo("Light The Road"); // the water comes to him while he still reads
    for (const char* step : {"Light The Road", "Guard The Leaf"}) ASSERT_EQ(newcomer.PlayTask(), TaskOf(step));
    EXPECT_EQ(game.CountProblems(), 0);

    game.Restart();
    EXPECT_EQ(newcomer.ReadTask(), TaskOf("Workshop"));
    EXPECT_EQ(WhatIsBuilt().size(), 9u);
    EXPECT_GT(Newcomer::Position().z, -9) << "he wakes up in the square";
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST(FirstMinutes, WhoLooksAroundBeforeTheLastTreeOrHeapLosesNoneOfTheOthers)
{
    Game game;
    Newcomer newcomer(game);
    for (const auto& [step, group] : {std::pair{"Dead Trees", "Camp Trees"}, {"Rubble", "Road Rubble"}}) {
        game.PassSteps(step);
        newcomer.ReadTask();
        const auto& nodes = Scenes::RequireObject(group).GetChildren();
        // With five nodes this is "4/5", the text of the counter while one is left.
        const std::string all = std::to_string(nodes.size()), allButOne = std::to_string(nodes.size() - 1) + "/" + all;
        // Starts at 1, so one node fewer than there are is felled and the step stays open.
        for (std::size_t felled = 1; felled < nodes.size(); ++felled) newcomer.FollowHint();
        newcomer.WalkTo({0, 0, -24}, 1); // out of reach of the last one
        const float progress = RequireShown<Slider>("Track").GetValue();
        // Long enough for felled nodes to come back, which must not take anything from his
        // progress.
        game.Run(90);
        for (const auto& node : nodes) {
            newcomer.WalkTo(node->GetPosition(), 1.9f);
            game.Run(0.5); // he strikes whatever stands there
            EXPECT_TRUE(Shown<Text>(allButOne)) << step;
            EXPECT_GE(RequireShown<Slider>("Track").GetValue(), progress) << step;
        }
    }
    // Fells the last heap, so that the stone of all heaps is in the bag for the check below.
    newcomer.FollowHint();
    EXPECT_GE(Carried("Stone"), Price("Workbench Site", "Stone") + Price("Footbridge Site", "Stone"))
        << "he would have to wait for the heaps";
}

TEST(FirstMinutes, ALanternThatWasLitBeforeARestartStillCounts)
{
    Game game;
    const auto light = [](const std::string& number) {
        Scenes::RequireObject("Lantern " + number).Require<PlaceableItem>().PlaceItem();
    };
    // Looked up at each call, as the restart replaces the scene and its steps.
    const auto step = [] { return Scenes::Require<ValidatorsSequence>().lastActivatedQuest(); };
    game.PassSteps("Light The Road");
    light("1");
    game.Restart();
    game.Run(0.2);
    // One lantern of four, a fraction that a float holds exactly, so it can be compared for
    // equality.
    EXPECT_EQ(step()->Progress(), 0.25f);
    for (const char* number : {"2", "3", "4"}) light(number);
    game.RunFrame();
    EXPECT_TRUE(step()->IsDone());
}

TEST(FirstMinutes, ASiteTellsWhatIsLackingAndItsBuildingSettlesOnItsOwnGround)
{
    Game game;
    game.PassSteps("Shelter");
    game.Run(5);
    // Works while he stands at the site, which draws the wood from his bag. Once the bag is empty,
    // half a second more lets the labels catch up.
    const auto pour = [&](int wood) {
        Scenes::Require<CharacterInventory>().Collection().Add(Item("Wood"), wood);
        game.RunUntil([] { return Carried("Wood") == 0; });
        game.Run(0.5);
    };
    const auto soil = [] { return Scenes::Require<Ground>().GetCover(GroundCover::Damp, {-9, -22}); };
    const SceneObject& site = Scenes::RequireObject("Shelter Site");
    const int price = Price("Shelter Site", "Wood");
    PlayerRoot::Find()->SetPosition(site.GetPosition());
    pour(12);
    EXPECT_TRUE(Shown<Text>("12/" + std::to_string(price)));
    // The board shows what is still lacking: with a price of 30 it would say 18 now, next to the
    // 12/30 of the other text.
    EXPECT_EQ(RequireShown<Text>("Price").GetText(), std::to_string(price - 12));
    EXPECT_EQ(site.RequireInChildren<Text>().GetColor(), (Color{1, 0, 0, 1}));
    // The ground must not change before the building stands.
    EXPECT_EQ(soil(), 0);

    // Exactly the rest, which completes the site and empties the bag.
    pour(price - 12);
    const SceneObject& roof = Scenes::RequireObject("Shelter Graphic").RequireChild("Roof");
    // Caught while it is still in the air; a second and a half later it must have settled at its
    // full height.
    EXPECT_GT(roof.GetLocalPosition().y, 0.5f) << "it comes after the walls";
    game.Run(1.5);
    EXPECT_NEAR(roof.GetLocalPosition().y, 0, 0.001f);
    EXPECT_NEAR(roof.GetScale().y, 1, 0.001f);
    EXPECT_GT(soil(), 0.9f);
    game.Restart();
    EXPECT_GT(soil(), 0.9f);
}

TEST(FirstMinutes, TheTrailLeadsToTheNearestOfSeveralGoals)
{
    Game game;
    game.PassSteps("Old Chests");
    const Line& trail = DiNodeExternal::Get<NavmeshArrow>()->Require<Line>();
    const Vector3 middleOfYard{0, 0, -28};
    for (const auto& chest : Scenes::RequireObject("Yard Chests").GetChildren()) {
        const Vector3 goal = chest->GetPosition();
        // Puts him six units from this chest, towards the middle of the yard, which makes it the
        // nearest one.
        PlayerRoot::Find()->SetPosition(goal + (middleOfYard - goal).Normalized() * 6);
        game.Run(0.6);
        ASSERT_FALSE(trail.GetPoints().empty());
        EXPECT_LT(Distance(trail.GetPoints().back(), goal), 2);
    }
}

TEST(FirstMinutes, PricesThatStandCloseDoNotCoverEachOther)
{
    Game game;
    game.PassSteps("Light The Road");
    PlayerRoot::Find()->SetPosition({0, 0, -7});
    game.Run(3);
    std::vector<Rect> boards;
    for (const Element* element : Canvas::GetVisibleElements()) {
        if (element->Owner().name != "Board") continue;
        const Vector2 corner = element->ToScreen(element->GetRect().position);
        // Both corners are converted to the screen and the size is taken from their difference, so
        // that boards of different scale can be compared.
        const Rect board{corner, element->ToScreen(element->GetRect().Max()) - corner};
        // Compared with those found earlier, which covers each pair once and no board with itself.
        for (const Rect& other : boards) EXPECT_FALSE(board.Overlaps(other));
        boards.push_back(board);
    }
    // With fewer than two boards the loop would have compared nothing.
    EXPECT_GE(boards.size(), 2u);
}

TEST(FirstMinutes, ACounterComesWithTheFirstMoneyOfItsKindAndStays)
{
    Game game;
    game.Run(1);
    EXPECT_FALSE(Shown<Element>("Coins"));
    User::GetData().AddMoneys(5);
    game.Run(0.1);
    EXPECT_TRUE(Shown<Element>("Coins"));
    // Brings the amount back to what it was, so that the counter can stay only because it was
    // shown before.
    User::GetData().RemoveMoneys(5);
    game.Restart();
    game.Run(1);
    EXPECT_TRUE(Shown<Element>("Coins"));
    EXPECT_FALSE(Shown<Element>("Rubies"));
}

TEST(FirstMinutes, WheneverTheGameIsKilledItsLastSaveHoldsAllTheWood)
{
    // Counted in a game of its own, because counting takes the trees apart. That game is gone
    // before the next one begins.
    const int allWood = [] {
        const Game untouched;
        return CountAllWood();
    }();
    ASSERT_GT(allWood, 0);
    Game game;
    // Trees that grow back would add wood, and the sum could no longer be compared.
    StopRegrowth();
    std::vector<std::string> saves;
    game.engine->onFrameEnd.Add(game.engine.get(), [&] {
        constexpr int framesBetween = 97; // falls on every phase of a swing
        // Saves at frames 97, 194, 291 and so on, without regard to what he is doing.
        if (Time::Frame() % framesBetween != 0) return;
        User::GetData().SaveData();
        saves.push_back(Files::Read(game.saveFile));
    });
    Newcomer newcomer(game);
    newcomer.PlayUpTo("Old Chests");
    game.engine.reset();
    // Makes sure that the play was long enough: more than 40 saves span at least 3880 frames.
    ASSERT_GT(saves.size(), 40u);

    for (const std::string& save : saves) {
        game.Launch(save);
        // Added between the launch and the loading of the world, so that regrowth is stopped as
        // soon as the scene is there.
        Scenes::OnLoaded().Add(game.engine.get(), [](const std::string&) { StopRegrowth(); });
        ASSERT_TRUE(game.RunUntil([] { return Scenes::GetActive() == "World_2"; }));
        game.Run(0.2);
        // Wood that is lost or doubled in any of the saves fails here, and the save is printed.
        // The count may spoil the scene, as each save gets a new launch.
        ASSERT_EQ(CountAllWood(), allWood) << save;
    }
}
