/*
 * Plays the game through its farm: the tree, the beds, the kitchen and what places earn while
 * nobody is there. A test opens or skips to a place, raises its panels, puts the player on or off
 * a spot and then compares states, piles and waiting times. Two clocks matter: waits are measured
 * on the running engine clock, while time away is made by moving utc, mostly together with a new
 * start. Cells and piles belong to the running scene, so the tests look them up again after a
 * restart.
 */
#include "buildings/farming/PlantCell.hpp"
#include "buildings/farming/PlantCellsController.hpp"
#include "buildings/offline/OfflineEarningsConfig.hpp"
#include "buildings/offline/OfflineEarningsModule.hpp"
#include "buildings/tree/TreeOfLife.hpp"
#include "buildings/work_places/Kitchen.hpp"
#include "camera/CameraHandler.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/physics/BoxCollider.hpp"
#include "engine/render/ground/Ground.hpp"
#include "engine/render/ground/WateredLooks.hpp"
#include "engine/render/models/Model.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/AskedFor.hpp"
#include "quests/hints/CameraCutaway.hpp"
#include "quests/panel/UIQuestInfo.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "resources/stock/ResourceCargoObject.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"
#include "spots/SmartActionObject.hpp"
#include "support/TestBalance.hpp"
#include "ui/UIManager.hpp"
#include "ui/loading/AsyncLoadScene.hpp"
#include "upgrades/Builder.hpp"
#include "upgrades/RaiseLevel.hpp"
#include "villagers/people/VillagerState.hpp"

class Farm : public Builder {
protected:
    using State = PlantCell::State;
    void SetUp() override { game.Run(3); }
    // A test whose own expectations all hold still fails here if the game has counted a problem by
    // its end.
    void TearDown() override { EXPECT_EQ(game.CountProblems(), 0); }

    void Raise(const SceneObject& place) { RaiseLevel(game, PanelOf(place)); }
    // The new start is an absolute time, taken from the utc of the engine that is still running. A
    // negative number sets the clock back, as the corn test does with -3600.
    void RestartAfter(double seconds)
    {
        const double utc = game.engine->clock.utc;
        StartAt(utc + seconds);
    }
    // Gives the wait on the engine clock, so a change of utc does not count. After 70 seconds it
    // records a failure but still returns the time that went by, and the test goes on. The limit
    // has to stay above the longest wait expected here, the 60 seconds in which a tomato spoils.
    template <class Condition> double SecondsUntil(Condition isTrue)
    {
        const double start = game.engine->clock.now;
        EXPECT_TRUE(game.RunUntil(isTrue, 70));
        return game.engine->clock.now - start;
    }
    double SecondsUntil(const PlantCell& cell, State state)
    {
        return SecondsUntil([&] { return cell.GetState() == state; });
    }

    static void StandOn(const SceneObject& place) { PlayerRoot::Find()->SetPosition(place.GetPosition()); }
    static void StepAside() { PlayerRoot::Find()->SetPosition({0, 0, -2}); }
    static bool IsCanOut()
    {
        return PlayerRoot::Find()->Require<GameplayAttributes>().HasTag(GameplayTag::WateringCanActive);
    }
    /// Metres from the tree up to which the others are green.
    static int GreenRadius()
    {
        // The choice gives back the very model it was handed where the ground is dry, so comparing
        // addresses is enough to tell dry from green.
        const Model& dry = Assets::Require<Model>("Tree Top");
        const Vector3 tree = Place("Tree Of Life").GetPosition();
        // Goes outwards one metre at a time along a single axis and stops at the first dry spot:
        // green at 7 and dry at 8 gives 8. The bound of 100 ends the search if no dry ground is
        // met.
        int radius = 0;
        while (radius < 100 && &WateredLooks::Choose(dry, tree + Vector3::right * float(radius)) != &dry) ++radius;
        return radius;
    }
    static std::vector<PlantCell*> CellsOf(const std::string& bed)
    {
        return Place(bed).Require<PlantCellsController>().OpenCells();
    }
    static Kitchen& TheKitchen() { return Place("Kitchen").Require<Kitchen>(); }
    static ResourcesCargo& Pile(const std::string& path) { return Place(path).Require<ResourcesCargo>(); }
    static ResourcesCargo& Corn() { return Pile("Kitchen/Kitchen Stove/Kitchen Corn"); }
    static ResourcesCargo& Meals() { return Pile("Kitchen/Kitchen Stove/Kitchen Meals"); }
};

TEST_F(Farm, TheTreeGreensAWiderCircleWithEachLevelAndARestartShowsThatAtOnce)
{
    SkipTo("Wake The Tree");
    GivePriceOf(Place("Tree Panel"));
    BuyAt(Place("Tree Panel"));
    ASSERT_TRUE(game.RunUntil(IsCanOut, 1));
    EXPECT_FALSE(User::GetInput().IsOn());
    EXPECT_NEAR(SecondsUntil([] { return !IsCanOut(); }), 2, 0.15);
    // Counted from the moment the can is put away, so the input is off for about 2 + 5.9 = 7.9
    // seconds after the can came out.
    EXPECT_NEAR(SecondsUntil([] { return User::GetInput().IsOn(); }), 5.9, 0.15) << "after a look at the first green";
    EXPECT_FALSE(UIManager::GetModule<UIQuestInfo>()->IsShowed()) << "with the step that is passed";
    EXPECT_EQ(GreenRadius(), 8);
    EXPECT_LT(Scenes::Require<Ground>().GetWatering().dampRadius, 12);
    game.Run(10);

    TransformFollower& camera = *CameraHandler::GetInstance().mainCameraFollower;
    // Keeps the camera busy with another look just before the level is raised, so that the look at
    // the tree meets a camera that is already in use.
    camera.LookAtTween({.targetPoint = {}, .distance = 21, .lookDelay = 3});
    Raise(Place("Tree Panel"));
    EXPECT_TRUE(CameraCutaway::IsWayOutTaken()) << "the map button is still fading";
    game.Run(6);
    EXPECT_TRUE(User::GetInput().IsOn()) << "although the camera was busy";
    EXPECT_TRUE(UIManager::GetModule<UIQuestInfo>()->IsShowed());
    EXPECT_EQ(GreenRadius(), 24);

    RestartAfter(1);
    // A single frame leaves no time for the circle to widen, so the full radius has to come
    // straight from the saved level.
    game.RunFrame();
    EXPECT_EQ(GreenRadius(), 24);
    EXPECT_FALSE(Place("Tree Of Life/Leaf").IsActive());
    EXPECT_EQ(TreeOfLife::HighestLevel(), 2) << "prices do not count the sapling";
    // Any one of the can, a moving camera or the tree's sound would mean that the level is
    // celebrated a second time.
    const auto celebrates = [] {
        return IsCanOut() || CameraHandler::GetInstance().mainCameraFollower->isTweened() ||
               Place("Tree Of Life").Require<AudioSource>().IsPlaying();
    };
    EXPECT_FALSE(game.RunUntil(celebrates, 3));
}

/// It makes and holds what the tests' own balance says.
class FarmAtWork : TestBalance, public Farm {};

TEST_F(Farm, CornNeedsWaterGrowsByTheClockAndComesAgainSooner)
{
    StartAt(longAgo);
    game.Run(3);
    SkipTo("Corn");
    PlantCell& cell = *CellsOf("Corn Bed")[0];
    StandOn(cell.Owner());
    // Before the field has water, even a player on the cell changes nothing: for 12 seconds no can
    // appears and the cell stays dry.
    EXPECT_FALSE(game.RunUntil([&] { return IsCanOut() || cell.GetState() != State::Dry; }, 12));
    StepAside();
    Raise(Place("Field Water"));
    // Nobody stands at the bed now, so this is how long the field's water alone takes. With the
    // player on the cell the same change takes 0.9 seconds further down.
    EXPECT_NEAR(SecondsUntil(cell, State::Growth), 10, 0.1);
    EXPECT_NEAR(SecondsUntil(cell, State::Ripe), 16, 0.1);

    StandOn(cell.Owner());
    SecondsUntil(cell, State::Collected);
    EXPECT_NEAR(SecondsUntil(cell, State::Dry), 5, 0.1);
    // Standing on one cell can harvest its neighbours too, so the expected load is the crop of one
    // cell times the cells that are no longer ripe. Three such cells with a crop of two would make
    // six. Any state but Ripe counts, because after the five seconds of recovery the harvested
    // cell is already dry again.
    const auto isHarvested = [](const PlantCell* any) { return any->GetState() != State::Ripe; };
    const int crop = cell.Owner().RequireChild("Crop").Require<ExtractableResource>().TotalDropCount();
    EXPECT_EQ(Carried("Corn"), crop * std::ranges::count_if(CellsOf("Corn Bed"), isHarvested));
    EXPECT_NEAR(SecondsUntil(cell, State::Growth), 0.9, 0.1);
    StepAside();
    // The second growth takes 10 seconds where the first took 16.
    EXPECT_NEAR(SecondsUntil(cell, State::Ripe), 10, 0.1);

    StandOn(cell.Owner());
    SecondsUntil(cell, State::Growth);
    StepAside();
    RestartAfter(-3600);
    game.Run(1);
    // Of the ten seconds of this growth about one has been played since it began. The hour that
    // the clock went back must neither be added to the rest nor stop the count, which leaves
    // between 8.8 and 9.8.
    EXPECT_NEAR(CellsOf("Corn Bed")[0]->ReminedRipeTime(), 9.3, 0.5) << "a clock set back does not stop it";
    // Ten minutes away are far more than the rest of the growth, so the cell has to be ripe on
    // return without having been watched.
    RestartAfter(600);
    game.Run(1);
    EXPECT_EQ(CellsOf("Corn Bed")[0]->GetState(), State::Ripe);
    RestartAfter(1);
    game.Run(1);
    EXPECT_TRUE(CellsOf("Corn Bed")[0]->Owner().RequireChild("Peg").IsActive());
}

TEST_F(FarmAtWork, TomatoesGrowByThemselvesAndSpoilToNothing)
{
    Raise(Open("Field Water"));
    Place("Tomato Bed").SetActive(true);
    const PlantCell &cell = *CellsOf("Tomato Bed")[0], &tended = *CellsOf("Tomato Bed")[3];
    // He stands about 1.4 metres from the fourth cell, near enough to tend it, while the first one
    // is left to itself.
    PlayerRoot::Find()->SetPosition(tended.Owner().GetPosition() + Vector3{-1.2f, 0, -0.8f});
    SecondsUntil(cell, State::Dry);
    EXPECT_NEAR(SecondsUntil(tended, State::Growth), 0.5, 0.1);
    StepAside();
    // This wait follows the one above, so the untended cell starts to grow about a second after it
    // went dry, and the tended one after half a second.
    EXPECT_NEAR(SecondsUntil(cell, State::Growth), 0.5, 0.1);
    EXPECT_NEAR(SecondsUntil(cell, State::Ripe), 16, 0.1);
    EXPECT_NEAR(SecondsUntil(cell, State::Spoiled), 60, 0.1);
    StandOn(cell.Owner());
    SecondsUntil(cell, State::Collected);
    // The whole way from Collected to Growth takes the five seconds that corn needs just to become
    // dry again.
    EXPECT_NEAR(SecondsUntil(cell, State::Growth), 5, 0.1);
    EXPECT_EQ(Carried("Tomato"), 0);
}

TEST_F(Farm, AScenePlantsAndClearsABedWhichTellsOfEachRecovery)
{
    Raise(Open("Field Water"));
    auto& bed = Open("Tomato Bed").Require<PlantCellsController>();
    PlantCell& cell = *CellsOf("Tomato Bed")[0];
    game.Run(0.5);
    // One dead cell among healthy ones: the preparation has to pick out just this one, hence the
    // count of 1.
    cell.SetState(State::Dead);
    bed.PrepareForPlantingCells();
    EXPECT_EQ(std::ranges::count_if(bed.OpenCells(), &PlantCell::IsReadyForPlanting), 1);
    bed.ClearedCells();
    // A cleared cell must not recover by itself, however long the scene takes. It goes on when the
    // bed is told to plant.
    game.Run(20);
    EXPECT_EQ(cell.GetState(), State::ClearedCell);
    bed.PlantingCells();
    SecondsUntil(cell, State::Ripe);

    // The bed keeps the handler after this function has returned, so the flag is shared instead of
    // being a local that the handler would outlive.
    const auto recovered = std::make_shared<bool>(false);
    // Neighbours may recover as well. The flag is therefore only ever added to, so that a later
    // call for another cell cannot clear it.
    bed.onRecoveryCell.Add(&bed, [recovered, &cell](PlantCell& any) { *recovered |= &any == &cell; });
    StandOn(cell.Owner());
    SecondsUntil(cell, State::Collected);
    EXPECT_NEAR(SecondsUntil([&] { return *recovered; }), 5, 0.1);
}

TEST_F(Farm, ARowForTheTimeAwayIsTakenWholeOrNotAtAll)
{
    auto& config = Assets::Require<OfflineEarningsConfig>("Kitchen Offline");
    TableDataRow row(config.name);
    EXPECT_ANY_THROW(config.Import(row));
    row.AddColumn("Level_1", std::string("2|4|0.5"));
    // The word in place of a number is harmless as long as Level_2 is missing, because reading
    // ends at the first gap and does not get this far.
    row.AddColumn("Level_3", std::string("1|many|1"));
    TableDataRow unreadable = row;
    unreadable.AddColumn("Level_2", std::string("1|1|1"));
    EXPECT_ANY_THROW(config.Import(unreadable));
    // Level_1 of the refused row was readable and would have given 2. The old 3 shows that nothing
    // is taken over until the whole row has been read.
    EXPECT_EQ(config.GetLevel(0).Input, 3);

    config.Import(row);
    EXPECT_EQ(config.LevelsCount(), 1) << "it stops at the gap";
    EXPECT_EQ(config.GetLevel(0).Output, 4);

    auto& pump = Assets::Require<OfflineEarningsConfig>("Pump Offline");
    // A row with an input but no output is refused, while one with an output but no input is
    // accepted.
    EXPECT_ANY_THROW(pump.Import(TableDataRow(pump.name, {{"Level_1", "1|0|0.5"}})));
    EXPECT_NO_THROW(pump.Import(TableDataRow(pump.name, {{"Level_1", "0|5|0.5"}}))) << "it uses nothing up";
}

TEST_F(Farm, ASectionThatWasBoughtComesBackPlantedWheneverTheGameIsKilled)
{
    SkipTo("Corn");
    const auto isDry = [](const PlantCell* cell) { return cell->GetState() == State::Dry; };
    Raise(Place("Corn Bed"));
    // The game is killed a tenth of a second after the purchase, so the new section must not
    // depend on anything that happens later, such as its planting.
    game.Run(0.1);
    game.KillAndRestart();
    game.Run(1);
    EXPECT_EQ(std::ranges::count_if(CellsOf("Corn Bed"), isDry), 8);

    Raise(Place("Corn Bed"));
    game.Run(0.5); // its cells are saved as dead
    game.Restart();
    game.Run(1);
    EXPECT_EQ(std::ranges::count_if(CellsOf("Corn Bed"), isDry), 12);
    // Only the outermost open section shows its scarecrow. With all three open, those of the first
    // two have to be gone.
    for (const int section : {1, 2, 3})
        EXPECT_EQ(Place("Corn Bed/Sections/Section " + std::to_string(section) + "/Border/Scarecrow").IsActive(),
                  section == 3);
}

TEST_F(FarmAtWork, TheKitchenCooksOnlyWithSomebodyAtTheStove)
{
    SkipTo("Kitchen");
    Raise(Place("Kitchen Building"));
    SkipTo("First Meals");
    ConditionValidator& step = Step();
    const auto isOpenToBoys = [] {
        return Place("Kitchen/Stove Spot")
            .Require<SmartActionObject>()
            .IsActorFilterPassed(SmartActionActorTag::Villager_Boy);
    };
    const int asked = AskedFor(step);
    // A meal takes three units of corn, so this is exactly enough for the meals that the step asks
    // for and leaves none over.
    Corn().AddResources(nullptr, 3 * asked);
    game.Run(10);
    EXPECT_EQ(Meals().FillSlots(), 0);
    StandOn(Place("Kitchen/Stove Spot"));
    // Allows four seconds a meal and two to get going: for two meals that is 4 * 2 + 2 = 10
    // seconds.
    EXPECT_LT(SecondsUntil([&] { return Meals().FillSlots() == asked; }), 4 * asked + 2);
    EXPECT_EQ(Corn().FillSlots(), 0);
    EXPECT_TRUE(step.IsDone());

    // Fills the pile up to ten, which closes the stove to the boys. It does not open again as soon
    // as there is room: with one meal left it is still closed, and it opens once the pile is
    // empty.
    Meals().AddResources(nullptr, 10 - asked);
    EXPECT_FALSE(isOpenToBoys());
    TheKitchen().RemoveMeal(9);
    EXPECT_FALSE(isOpenToBoys());
    TheKitchen().RemoveMeal(1);
    EXPECT_TRUE(isOpenToBoys());

    game.HoldStick({0, -1});
    game.Run(0.5);
    game.ReleaseStick();
    GivePriceOf(Place("Kitchen"));
    StandAt(Place("Kitchen"));
    const auto showsCard = [] { return Shown<Button>("Buy") != nullptr; };
    ASSERT_TRUE(game.RunUntil(showsCard, 12));
    TheKitchen().SetActive(&Place("Tom"));
    TheKitchen().SetActive(nullptr);
    EXPECT_FALSE(game.RunUntil([&] { return !showsCard(); }, 1)) << "it stays while villagers come and go";

    const PopupInfo popup = TheKitchen().GetPopupInfo();
    EXPECT_EQ(popup.title, "Kitchen <color=green>lvl 2</color>");
    EXPECT_EQ(popup.popupSlots.at(0).newValue, 20);
}

TEST_F(FarmAtWork, OnlyAChefCooksWhileThePlayerIsAway)
{
    SkipTo("Kitchen");
    // Tom would otherwise be free to work at the stove, and his meals could not be told from those
    // of the time away.
    Place("Tom").Require<VillagerState>().SetActionType(VillagerState::ActionType::FollowPlayer); // not home
    Raise(Place("Kitchen Building"));
    game.Run(2);
    Corn().AddResources(nullptr, 30);
    Meals().AddResources(nullptr, 8);
    RestartAfter(1000);
    game.Run(3);
    EXPECT_EQ(Meals().FillSlots(), 8);

    TheKitchen().ActivateChef();
    RestartAfter(1);
    game.Run(3);
    // The chef is paid for time from his activation on. The 1000 seconds before it must not be
    // made up for at the next start.
    EXPECT_EQ(Meals().FillSlots(), 8) << "nothing for the time without him";
    RestartAfter(1000);
    game.Run(3);
    EXPECT_EQ(Meals().FillSlots(), 10);
    // Two meals were missing to the full ten, and each used three units: 30 - 2 * 3 = 24. The rest
    // of the 1000 seconds uses up no corn.
    EXPECT_EQ(Corn().FillSlots(), 24);

    Meals().RemoveResources(nullptr, 1);
    RestartAfter(1000);
    ASSERT_TRUE(game.RunUntil([] { return Corn().FillSlots() == 21; }, 3));
    constexpr CargoCell emptied{0, 0, 1};
    const ResourceCargoObject* const dropped = Corn().ResourcesObjects().At(emptied);
    ASSERT_TRUE(dropped) << "what lay on it hangs in the air";
    // The corn now booked in the emptied cell has to lie where that cell is, to within a
    // millimetre, and not at its former height.
    EXPECT_LT(Distance(dropped->Owner().GetPosition(), Corn().GetResourcePosition(emptied)), 0.001f);
}

TEST_F(FarmAtWork, APlaceThatAlsoWorksFromTimeAloneNeedsNoInputForThat)
{
    SkipTo("Kitchen");
    Raise(Place("Kitchen Building"));
    game.Run(2);
    auto& chef = Place("Kitchen/Chef Away").Require<OfflineEarningsModule>();
    // The field is found by its name and written as a bool. Renaming it gives a null pointer here,
    // and another type would make the cast wrong.
    const Field& isFromTimeAlone = *chef.GetType().FindField("GenerateOffline");
    *static_cast<bool*>(isFromTimeAlone.In(&chef)) = true;
    chef.DebugOfflineEarnings(120); // six batches, of three units of corn each
    EXPECT_EQ(Meals().FillSlots(), 2);
    Corn().AddResources(nullptr, 7);
    // The same 120 seconds now give four meals instead of two. All seven units are used up,
    // although seven is no multiple of three.
    chef.DebugOfflineEarnings(120);
    EXPECT_EQ(Meals().FillSlots(), 2 + 4);
    EXPECT_EQ(Corn().FillSlots(), 0);
}

TEST_F(FarmAtWork, TimeOnATripIsTimeAway)
{
    SkipTo("Kitchen");
    Raise(Place("Kitchen Building"));
    game.Run(2);
    Corn().AddResources(nullptr, 30);
    TheKitchen().ActivateChef();
    for (const char* scene : {"Expedition Farm", "World_2"}) {
        DiNodeExternal::Get<AsyncLoadScene>()->LoadScene(scene);
        game.Run(5);
        // The step that counts is the one made on the expedition. The second comes when the
        // kitchen's scene is loaded again, and no frame follows it before the piles are read.
        game.engine->clock.utc += 1000;
    }
    EXPECT_EQ(Meals().FillSlots(), 10);
    EXPECT_EQ(Corn().FillSlots(), 0);
}

TEST_F(FarmAtWork, CabinAndGreenhouseHaveTheirLevelsBackBeforeThePilesLoad)
{
    SkipTo("Second Ring");
    Raise(Place("Farm Cabin Building"));
    game.Run(2);
    for (const char* place : {"Farm Cabin", "Farm Cabin", "Greenhouse", "Greenhouse"}) {
        Raise(Place(place));
        game.Run(3);
    }
    Pile("Farm Cabin/Farm Corn").AddResources(nullptr, 200);

    game.Launch();
    for (int frame = 0; frame < 100; ++frame) game.RunFrame(0.1);
    // Were the pile loaded before the cabin has its level back, it would be held to the smaller
    // size of a lower level and lose part of the 200.
    EXPECT_EQ(Pile("Farm Cabin/Farm Corn").FillSlots(), 200);
    EXPECT_FALSE(Place("Greenhouse/Looks/Section 1/End").IsActive());
    // The end wall moves along with the last open section. Here the parents have to be active too,
    // since the wall must really be seen, while for the others it is enough that they are switched
    // off themselves.
    EXPECT_TRUE(Place("Greenhouse/Looks/Section 2/End").IsActiveInHierarchy());
    EXPECT_FALSE(Place("Greenhouse/Looks/Section 3").IsActive());
    EXPECT_NEAR(Place("Greenhouse/Room").Require<BoxCollider>().GetSize().x, 2.9, 0.01);

    RestartAfter(1000);
    game.Run(3);
    EXPECT_EQ(Pile("Farm Cabin/Farm Tomato").FillSlots(), 40) << "twice as many as at its first level";
}
