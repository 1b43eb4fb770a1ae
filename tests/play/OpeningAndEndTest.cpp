/*
 * Plays the two ends of the story in a running game: the gate scene of a fresh start, and the
 * films, gift cards and evening ride that close it. A test jumps to a stage, sets a scene off,
 * then steps the game until a condition holds or a time runs out. The later scenes are reached by
 * planting the tree or buying the machine, and caps and gems hold the balance noted beforehand,
 * from which gifts are counted. Restarts and kills at chosen moments check what is kept and what
 * is shown again.
 */
#include "engine/animation/Animator.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/data/Assets.hpp"
#include "engine/platform/Files.hpp"
#include "engine/render/Sky.hpp"
#include "expeditions/Traveller.hpp"
#include "save/user/UserData.hpp"
#include "support/TestBalance.hpp"

namespace {
class Opening : public Chapter {
protected:
    static bool IsGateOpen() { return Place("South Gate/East Wing").Forward().x > 0.9f; }
};

class Ending : TestBalance, public Traveller {
protected:
    static int Caps() { return User::GetData().GetMoneys(); }
    static int Gems() { return User::GetData().GetMoneys(false, MoneyType::HardCurrency); }
    static bool IsEvening() { return &Sky::CurrentLight() == &Assets::Require<Light>("First Evening"); }
    static bool IsBlack() { return Scenes::RequireObject("Black").Require<Image>().GetAlpha() > 0.99f; }

    /// Up to the moment at which the tree is in bloom.
    void PlantTheSeeds()
    {
        game.Run(3);
        SkipTo("Green Valley");
        ASSERT_EQ(newcomer.ReadTask(), TaskOf("Green Valley"));
        UpgradePanel& tree = PanelOf(Place("Tree Panel"));
        // Ten seconds are given to each level up to 2. The check that the level rose leaves the
        // helper if a purchase has no effect, where the loop would otherwise run on forever.
        while (tree.CurrentLevel() < 2) {
            const int level = tree.CurrentLevel();
            tree.DebugBuy();
            game.Run(10);
            ASSERT_GT(tree.CurrentLevel(), level);
        }
        // The last level is bought outside the loop, because here the helper has to return as soon
        // as the tree is full-grown. A fixed run of ten seconds could overrun the moment from
        // which its callers go on.
        tree.DebugBuy();
        ASSERT_TRUE(game.RunUntil([&] { return tree.IsMaxLevel(); }, 5));
    }

    /// Up to the moment at which those who wave in the flight are where it shows them, and no longer at the tree.
    bool ChangePlacesInTheBlack()
    {
        // IsBlack is asked as soon as the wait ends, so the result is true only if the swap
        // happens out of his sight.
        return game.RunUntil([] { return Place("Homecomers In View Of The Flight").IsActive(); }, 12) && IsBlack();
    }

    void BuildTheLastMachine()
    {
        SkipTo("New Roads");
        GoToTheGarage();
        BuyTheMachine();
    }
    static void GoToTheGarage() { PlayerRoot::Find()->SetPosition(Place("Helpers/To The Garage").GetPosition()); }
    void BuyTheMachine()
    {
        // Noted before the first purchase. This overwrites what a test has stored here earlier, so
        // later sums such as caps + 100 count from this point and leave out the gift of the tree.
        caps = Caps(), gems = Gems();
        PanelOf(Place("ATV Garage")).DebugBuy();
        game.Run(12);
        UpgradePanel& machine = PanelOf(Place("ATV Garage").RequireChild("Levels"));
        while (!machine.IsMaxLevel()) {
            machine.DebugBuy();
            game.RunUntil([&] { return !machine.IsProcessUpdate(); }, 60);
        }
    }
    void RideOutAndBack()
    {
        Press("Map");
        ASSERT_TRUE(Reaches(AsyncLoadScene::MapScene));
        Loader().LoadScene("World_2");
        ASSERT_TRUE(Reaches("World_2"));
        Arrive();
    }
    int caps = 0, gems = 0;
};
}

TEST_F(Opening, HeKicksTheGateOpenAndTheFirstStepBegins)
{
    StartWithOpening(true);
    const double start = game.engine->clock.now;
    game.HoldStick({1, 0});
    // The stick is already held, and after 0.9 s he still has to stand exactly where he began,
    // which shows that input does not move him during the scene.
    game.Run(0.9);
    EXPECT_EQ(Newcomer::Position(), Vector3(0, 0, -45));
    EXPECT_FALSE(IsGateOpen());
    EXPECT_TRUE(ShownTexts().empty());

    ASSERT_TRUE(game.RunUntil(IsGateOpen, 3));
    EXPECT_LT(Distance(Newcomer::Position(), {0, 0, -40.6f}), 0.3f); // his foot reaches the gate
    ASSERT_TRUE(game.RunUntil([] { return User::GetInput().IsOn(); }, 4));
    // From z = -45 to the gate at -40.6 he walks 4.4 m, and on to -34.6 another 6 m. These 10.4 m
    // take 2.6 s, and with 3.6 s spent on the rest of the scene that makes 6.2 s, give or take
    // 0.2.
    EXPECT_NEAR(game.engine->clock.now - start, 3.6 + 10.4 / 4, 0.2); // two walks at 4 m/s
    EXPECT_LT(Distance(Newcomer::Position(), {0, 0, -34.6f}), 0.3f);
    EXPECT_EQ(SaveServicePrefs::GetInt("Cutscene01_done"), 1);
    game.ReleaseStick();

    game.Run(2);
    const std::string first = newcomer.ReadTask();
    EXPECT_FALSE(first.empty());
    newcomer.FollowHint();
    EXPECT_TRUE(game.RunUntil([&] { return newcomer.ReadTask() != first; }, 5));
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Opening, ClosedInTheMiddleTheGameGoesOnInTheYard)
{
    StartWithOpening(true);
    game.Run(1.5);
    StartWithOpening(false); // also without the flag, as a save from before there was an opening
    game.Run(2.5);
    EXPECT_LT(Distance(Newcomer::Position(), {0, 0, -30}), 0.3f);
    EXPECT_TRUE(IsGateOpen() && User::GetInput().IsOn());
    EXPECT_FALSE(newcomer.ReadTask().empty());
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Ending, ThreeShotsOfTheGreenValleyThenItIsToBeFilledWithLife)
{
    PlantTheSeeds();
    EXPECT_TRUE(ChangePlacesInTheBlack());
    int cuts = 0;
    bool wasBlack = false;
    ASSERT_TRUE(game.RunUntil([&] {
        // Counts changes from clear to black, not black frames: exchange hands back the state seen
        // last and stores the new one. Clear, black, black, clear, black gives 2. As wasBlack
        // starts false, the blackout in which ChangePlacesInTheBlack returned counts as a cut if
        // it still lasts.
        cuts += !std::exchange(wasBlack, IsBlack()) && IsBlack();
        return Reads("Now fill it with life");
    }));
    EXPECT_EQ(cuts, 3);
    EXPECT_TRUE(User::GetInput().IsOn()) << "the flight is over";
    EXPECT_EQ(newcomer.ReadTask(), TaskOf("Own Home"));
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Ending, WhenTheCameraIsBackAllNeighboursCheerRoundTheTree)
{
    SkipTo("Green Valley");
    Restart(); // which brings them home
    PlantTheSeeds();
    game.Run(19);
    for (const char* name : {"Tom", "Otto", "Vera", "Finn"}) {
        const SceneObject& neighbour = Scenes::RequireObject(name);
        EXPECT_LT(Distance(neighbour.GetPosition(), Place("Tree Of Life").GetPosition()), 5) << name;
        EXPECT_EQ(neighbour.RequireChild("Figure").Require<Animator>().GetCurrentState().name, "Cheer") << name;
    }
}

TEST_F(Ending, TheLastRideEndsWithTheGiftOnce)
{
    BuildTheLastMachine();
    ASSERT_TRUE(game.RunUntil([] { return Reads("Your valley lives!"); }));
    EXPECT_TRUE(User::GetInput().IsOn()) << "the ride is over";

    game.Run(3);
    EXPECT_EQ(ShownTexts(Scenes::RequireObject("Reward part")), (std::vector<std::string>{"100", "20"}));
    // The button is looked up once and kept, so that the second tap goes to the same one even if
    // the card is already closing. The gift must still be paid once, 100 caps and not 200.
    const Ref claim = &ShownButton("Claim");
    Tap(*claim);
    Tap(*claim);
    game.Run(6);
    EXPECT_EQ(Caps(), caps + 100);
    EXPECT_EQ(Gems(), gems + 25);
    Restart();
    EXPECT_EQ(Gems(), gems + 25);
    EXPECT_FALSE(Reads("Your valley lives!"));
}

TEST_F(Ending, OnTheFirstEveningHeDrivesHomeAndTheNextMorningTheMachineIsInItsGarage)
{
    const auto isInGarage = [] { return Place("ATV Garage/ATV/Looks").IsActive(); };
    SkipTo("New Roads");
    Restart(); // which brings his neighbours home
    BuildTheLastMachine();
    game.Run(7);
    EXPECT_TRUE(IsEvening() && !isInGarage() && !User::GetInput().IsOn());
    EXPECT_LT(Distance(Newcomer::Position(), Place("First Evening/Pivot/Seat").GetPosition()), 0.1f);

    ASSERT_TRUE(game.RunUntil([] { return User::GetInput().IsOn(); }, 20));
    for (const char* name : {"Tom", "Otto", "Vera", "Finn"})
        EXPECT_LT(Distance(Scenes::RequireObject(name).GetPosition(), Newcomer::Position()), 10) << name;
    Restart();
    EXPECT_TRUE(!IsEvening() && isInGarage() && User::GetInput().IsOn());
}

TEST_F(Ending, WhoHasTheMachineAlreadyDrivesHomeOnceHeComesToIt)
{
    SkipTo("Feast");
    Open("ATV Garage"); // it was there already in earlier versions
    BuyTheMachine();
    game.PassSteps("New Roads");
    GoToTheGarage(); // passes by too early
    game.Run(1);
    PlayerRoot::Find()->SetPosition({36, 0, -17});
    game.Run(12);
    ASSERT_FALSE(Step().IsDone());
    newcomer.FollowHint();
    ASSERT_TRUE(game.RunUntil([] { return Sky::CurrentLight().glow > 1; }, 5)) << "it is evening";
    ASSERT_TRUE(game.RunUntil([] { return Reads("Your valley lives!"); }));
}

TEST_F(Ending, TheRingBeforeTheGarageWaitsForTheEndOfTheFilmWheneverThatBegins)
{
    const auto isRingSeen = [] { return Place("Helpers/To The Garage").IsActiveInHierarchy(); };
    const auto isFilmed = [&] { return game.RunUntil(PlayerCameraPoint::IsCameraAway, 8); };
    SkipTo("Feast");
    game.Restart();
    // Kept in memory, so that the second pass starts from the same save, whatever the first one
    // has written to the file.
    const std::string save = Files::Read(game.saveFile);
    for (const bool asksForAHint : {false, true}) {
        SCOPED_TRACE(asksForAHint);
        game.Start(save);
        game.PassSteps("New Roads");
        game.Run(5.5);
        if (asksForAHint) Tap("Hint");
        ASSERT_TRUE(isFilmed());
        ASSERT_TRUE(game.RunUntil(isRingSeen, 15));
        // The camera must be back at the moment the ring appears, and isFilmed then waits up to 8
        // s more to show that no second film follows.
        EXPECT_FALSE(PlayerCameraPoint::IsCameraAway() || isFilmed());
    }
    Restart();
    EXPECT_TRUE(isRingSeen()) << "though he is shown no film again";
}

TEST_F(Ending, WhoeverLeavesBeforeTheCardSeesTheFilmOnceHeIsBackAndHasItsGiftsOnce)
{
    PlantTheSeeds();
    gems = Gems();
    EXPECT_EQ(game.CountProblems(), 0);
    game.Restart();
    game.Run(12); // into the film
    game.KillAndRestart();
    EXPECT_TRUE(ChangePlacesInTheBlack());
    ASSERT_TRUE(game.RunUntil([] { return Reads("Now fill it with life"); }));
    EXPECT_EQ(Gems(), gems + 5);
    Restart();
    EXPECT_EQ(Gems(), gems + 5);
    EXPECT_EQ(Step().Owner().name, "Own Home");

    BuildTheLastMachine();
    game.Run(1);
    RideOutAndBack();
    GoToTheGarage();
    ASSERT_TRUE(game.RunUntil(IsEvening, 12));
    game.Run(15);
    Restart();
    EXPECT_TRUE(!IsEvening() && Caps() == caps);
    GoToTheGarage();
    ASSERT_TRUE(game.RunUntil([] { return Reads("Your valley lives!"); }));
    EXPECT_TRUE(IsEvening());
    // Killed a tenth of a second after the card appears and without a tap on its button: the gifts
    // must be his by then, and the evening must not come again.
    game.Run(0.1);
    game.KillAndRestart();
    game.Run(1);
    GoToTheGarage();
    EXPECT_FALSE(game.RunUntil(IsEvening, 12));
    EXPECT_EQ(Caps(), caps + 100);
    EXPECT_EQ(Gems(), gems + 25);
}
