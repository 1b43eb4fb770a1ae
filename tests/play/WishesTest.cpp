/*
 * Checks that settlers and the things they wish for are seen once and where they belong, whether a
 * place is built before its step or in it, and again after a restart. The tests load a save or
 * skip to a step, build by name without paying, let time run for the films and then ask what is
 * visible. Several changes wait until the player cannot see them, so some tests set him at chosen
 * spots first. Trail, gifts and walking time are tested in the same way.
 */
#include "engine/platform/Files.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/render/models/Model.hpp"
#include "engine/time/Time.hpp"
#include "kernel/space/CameraExtensions.hpp"
#include "play/Chapter.hpp"
#include "resources/sites/CraftableObject.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"

class Wishes : public Chapter {
protected:
    static bool IsSeen(const char* name) { return Place(name).IsActiveInHierarchy(); }

    /// As if he had paid for it just now.
    static void Build(const char* name)
    {
        // The search also finds an inactive site. Without a site the place's panel is set to level
        // 1 directly. Otherwise each recipe entry gets just what it still lacks, so a partly paid
        // site is not given too much.
        auto* const site = Place(name).GetComponentInChildren<CraftableObject>(SceneObject::Search::All);
        if (!site) return PanelOf(Place(name)).SetLevel(1, true, true);
        for (const auto& entry : site->recipe().Entries())
            site->AddResource(*entry._craftResource, entry.remaindedCount());
    }

    /// Where each settler is seen, by the name of his model.
    static std::map<std::string, std::vector<Vector3>> FindSettlers()
    {
        std::map<std::string, std::vector<Vector3>> places;
        // Goes through the components of active objects and picks the settlers by type name. A
        // Settler must have a ModelRenderer beside it, as IsLive is asked right after the name has
        // matched.
        for (const auto* part :
             Scenes::RequireObject("Places").GetComponentsInChildren<Component>(Scenes::Search::ActiveOnly))
            if (const auto* const figure = part->GetComponent<ModelRenderer>();
                part->GetType().name == "Settler" && figure->IsLive())
                places[figure->GetModel()->name].push_back(part->Owner().GetPosition());
        return places;
    }
    static std::vector<std::string> FindDoubles()
    {
        std::vector<std::string> doubles;
        for (const auto& [name, places] : FindSettlers())
            if (places.size() > 1) doubles.push_back(name);
        return doubles;
    }
};

TEST_F(Wishes, WhoeverWaitsForSomethingLivesWithItAfterARestart)
{
    // Rows follow the story, as one game runs through them all. A row's next step may be the step
    // of the following row, as with Tech Station and Swing.
    const struct {
        const char *step, *next, *waiting, *living;
    } wishes[] = {{"New Homes", "Trading Post", "Family Camp", "New Neighbours"},
                  {"Boat", "Tech Station", "Anglers Wish", "Anglers Boat"},
                  {"Tech Station", "Swing", "Waiting Smith", "His Dog"},
                  {"Swing", "Deep Sand", "Waiting Children", "Swing/Swing Graphic/Left Seat/Child"}};
    game.Run(3);
    for (const auto& wish : wishes) {
        SCOPED_TRACE(wish.step);
        SkipTo(wish.step);
        game.Run(2);
        EXPECT_TRUE(IsSeen(wish.waiting) && !IsSeen(wish.living));
        SkipTo(wish.next);
        // With the restart, the check is made on a loaded game and not on the scene in which the
        // change took place.
        Restart();
        EXPECT_TRUE(!IsSeen(wish.waiting) && IsSeen(wish.living));
    }
    EXPECT_TRUE(Shown<Text>("4", Scenes::RequireObject("Villagers")));
}

TEST_F(Wishes, NobodyWishesForWhatStandsOrStandsTwice)
{
    const struct {
        const char *step, *place, *waiting;
        bool isOpenBefore = true; ///< he may have built it before its step
    } wishes[] = {{"Greenhouse", "Trader Shop", "Trader Waits"},
                  {"Laboratory", "Lab", "Waiting Scientist"},
                  {"New Homes", "Bungalow", "Ways Of The New Homes Step/To The Bungalow/Homecomers Wait"},
                  {"Trading Post", "Trading Post", "Waiting Stranger"},
                  {"Boat", "Landing Stage", "Anglers Wish", false},
                  {"Tech Station", "Tech Station", "Waiting Smith"},
                  {"Swing", "Swing", "Waiting Children", false},
                  {"Deep Sand", "Ranger Station", "People For The Station"},
                  {"Stage", "Stage", "Stage/Waiting Drummer", false}};
    // Both passes start from the same save, so nothing built in the first stands in the second.
    // The first builds ahead and skips the three places that are not open yet; the second must see
    // somebody waiting before it builds.
    for (const bool isBuiltBefore : {true, false}) {
        game.Start(Files::Read("tests/migrations/valley-0.2.json"));
        for (const auto& wish : wishes) {
            if (isBuiltBefore && !wish.isOpenBefore) continue;
            SCOPED_TRACE(std::string(wish.place) + (isBuiltBefore ? " before its step" : " in its step"));
            if (isBuiltBefore) Build(wish.place);
            SkipTo(wish.step);
            if (!isBuiltBefore) {
                EXPECT_TRUE(IsSeen(wish.waiting));
                Build(wish.place);
            }
            game.Run(12);
            EXPECT_FALSE(IsSeen(wish.waiting));
            EXPECT_EQ(FindDoubles(), std::vector<std::string>());
            Restart();
            EXPECT_FALSE(IsSeen(wish.waiting));
            EXPECT_EQ(FindDoubles(), std::vector<std::string>());
        }
    }
}

TEST_F(Wishes, WhoSitsAtTheLongTableIsNowhereElseMeanwhile)
{
    game.Run(3);
    SkipTo("Feast");
    Build("Tech Station");
    game.Run(1);
    const auto isSmithAt = [](const char* place) {
        // A copy, since the map is a temporary. It is empty when no smith is seen, so the size is
        // tested before front().
        const std::vector<Vector3> seen = FindSettlers()["Smith"];
        return seen.size() == 1 && (seen.front() - Place(place).GetPosition()).Length() < 4;
    };
    EXPECT_TRUE(isSmithAt("Tech Station"));
    Build("Feast Table");
    game.Run(3);
    EXPECT_TRUE(isSmithAt("Feast Table"));
    Place("Helpers").SetActive(true); // he is asked to the garage before he rises
    EXPECT_TRUE(isSmithAt("Feast Table"));
    Place("Helpers").SetActive(false);
    Place("Guests").SetActive(false);
    EXPECT_TRUE(isSmithAt("Tech Station"));
}

TEST_F(Wishes, TheGuestsAtTheLongTableStayUntilHeSeesNeitherThemNorWhereTheyLive)
{
    game.Run(3);
    SkipTo("Feast");
    newcomer.ReadTask(); // no window is open then
    PlayerRoot::Find()->SetPosition({-4, 0, -5});
    Build("Feast Table");
    ASSERT_TRUE(game.RunUntil([] { return Step().Owner().name == "New Roads"; }, 15));
    game.Run(3.8); // the step's own film then waits until the camera is back from his hint
    const SceneObject& guests = Place("Guests");
    ASSERT_TRUE(guests.IsActive());
    const auto seesTable = [] {
        return CameraExtensions::IsInFrustum(Place("Feast Table").GetPosition(), Camera::Main());
    };
    // The table is out of view from here, yet the guests stay, because their homes are not. He is
    // not moved again, so only what the tap sets off can let them go.
    PlayerRoot::Find()->SetPosition({-10, 0, 19});
    game.Run(1.5);
    EXPECT_TRUE(guests.IsActive() && !seesTable()) << "he would see them appear where they live";
    Tap("Hint");
    ASSERT_TRUE(game.RunUntil([&] { return !guests.IsActive(); }));
    EXPECT_FALSE(seesTable());
}

TEST_F(Wishes, WeaverAndMasonWaitAtTheirPlotOnceHeSeesNeitherThemNorThat)
{
    const auto isAtThePlot = [] {
        return Distance(FindSettlers()["Weaver"].front(), Place("Bungalow").GetPosition()) < 5;
    };
    game.Run(3);
    SkipTo("Laboratory");
    // One round puts him near the weaver, the other near the plot. Either view alone must hold the
    // move back until he is far from both.
    for (const char* place : {"Homecomers/Weaver", "Bungalow"}) {
        SCOPED_TRACE(place);
        PlayerRoot::Find()->SetPosition(Place(place).GetPosition() - Vector3::forward * 4);
        game.Run(1.5);
        Place("Ways Of The New Homes Step").SetActive(true);
        game.Run(1);
        EXPECT_FALSE(isAtThePlot());
        PlayerRoot::Find()->SetPosition({36, 0, -24});
        game.Run(1.5);
        EXPECT_TRUE(isAtThePlot());
        // The next round expects them away from the plot again, so the move made here must not
        // last.
        Restart();
    }
}

TEST_F(Wishes, AGiftIsTakenOnce)
{
    game.Run(3);
    SkipTo("Laboratory");
    // Compared as a difference, since he may already carry corn.
    const int before = Carried("Corn");
    PlayerRoot::Find()->SetPosition(Place("Corn For The Lab").GetPosition());
    game.Run(3);
    const int after = Carried("Corn");
    EXPECT_GT(after, before);
    Restart();
    EXPECT_FALSE(IsSeen("Corn For The Lab"));
    EXPECT_EQ(Carried("Corn"), after);
}

TEST_F(Wishes, TheTrailLeadsToTheTradersTomatoesFirstAndTheShopLeavesThemToHim)
{
    game.Start(Files::Read("tests/migrations/every-step-0.2/Trader.json"));
    game.Run(8);
    ResourcesCargo& greenhouse = Place("Greenhouse Tomatoes").Require<ResourcesCargo>();
    PlayerRoot::Find()->SetPosition({23, 0, -2}); // nearer to the bed
    Give("Tomato", 2 - Carried("Tomato"));
    EXPECT_TRUE(TrailLeadsTo(greenhouse.Owner().GetPosition()));
    // With the trader's own stock gone, the trail must fall back to the bed.
    greenhouse.RemoveAllResources();
    EXPECT_TRUE(TrailLeadsTo(Place("Tomato Bed").GetPosition()));
    // Emptied first, so that what he carries afterwards is exactly the price.
    Bag().RemoveAllByName("Tomato");
    GivePriceOf(Place("Trader Shop"));
    const int price = Carried("Tomato");
    EXPECT_TRUE(TrailLeadsTo(Place("Trader Shop/Panel").GetPosition()));

    const Vector3 shelf = Place("Villager Shop/Shop/Shop Goods").GetPosition() - Vector3::forward * 1.2f;
    // Stands him by the shelf for two seconds and returns the tomatoes he still has. Before the
    // trader's shop is bought that must be the whole price; afterwards the shelf takes all four.
    const auto keepsAtTheShop = [&] {
        PlayerRoot::Find()->SetPosition(shelf);
        game.Run(2);
        return Carried("Tomato");
    };
    EXPECT_EQ(keepsAtTheShop(), price);
    BuyAt(Place("Trader Shop"));
    game.Run(8);
    Give("Tomato", 4);
    EXPECT_EQ(keepsAtTheShop(), 0);
}

TEST_F(Wishes, AStepThatBeginsWithTheGameKnowsWhatIsBuilt)
{
    game.Start(Files::Read("tests/migrations/every-step-0.2/Trader.json"));
    game.Run(8);
    Bag().RemoveAllByName("Tomato");
    GivePriceOf(Place("Trader Shop"));
    BuyAt(Place("Trader Shop"));
    game.Run(8);
    Restart();
    // The shop was bought before the restart, so no purchase happens while this step listens. It
    // has to look at what stands.
    EXPECT_TRUE(Step().conditionArray().Conditions.front()->IsDone()) << "the trader has his tomatoes";

    SkipTo("Boat");
    Build("Tech Station");
    // Ends the boat step by force. After the restart Tech Station begins along with the game, with
    // its building already up.
    Step().ValidationComplete();
    game.Run(0.5);
    game.Restart();
    EXPECT_TRUE(game.RunUntil([] { return Step().Owner().name == "Tech Station"; }, 8));
    EXPECT_FALSE(game.RunUntil(PlayerCameraPoint::IsCameraAway, 8)) << "the smith waits no more";
}

TEST_F(Wishes, TheFamilyMovesInAsSoonAsItsDormHasAnUpperFloorUntilHeHasSeenThat)
{
    // A false answer means that the object stayed hidden for all 15 seconds.
    const auto sees = [this](const char* name) { return game.RunUntil([&] { return IsSeen(name); }, 15); };
    // In Own Home the move comes ahead of its step and leaves the story where it is. In New Homes
    // it fulfils the step, so the story goes on to Trading Post.
    for (const auto& [step, next] : {std::pair{"Own Home", "Own Home"}, {"New Homes", "Trading Post"}}) {
        SCOPED_TRACE(step);
        game.Start(Files::Read("tests/migrations/valley-0.2.json"));
        SkipTo(step);
        EXPECT_TRUE(IsSeen("Family Camp"));
        for (const char* place : {"Bungalow", "Dorm B"}) Build(place);
        game.Run(3);
        PanelOf(Place("Dorm B/Home")).SetLevel(1, true, true);
        EXPECT_TRUE(sees("Family Moves In"));
        if (Step().Owner().name == "New Homes") {
            EXPECT_EQ(Step().Progress(), 1) << "he has done his part";
        }
        // Restarts before he has seen the film to its end, so it must come again.
        game.Run(5);
        game.Restart();
        EXPECT_TRUE(sees("Family Moves In"));
        EXPECT_TRUE(sees("New Neighbours"));
        EXPECT_FALSE(IsSeen("Family Camp"));
        EXPECT_TRUE(PlayerCameraPoint::IsCameraAway() && IsSeen("Strollers")) << "nobody appears before his eyes";
        game.Run(0.1);
        EXPECT_FALSE(Step().IsDone()) << "the tick waits until the panel is back";
        game.Run(3);
        EXPECT_EQ(Step().Owner().name, next);
        // By now he has seen the move, so this restart shows the neighbours and no film.
        game.Restart();
        EXPECT_TRUE(sees("New Neighbours"));
        EXPECT_FALSE(sees("Family Moves In"));
    }
}

TEST_F(Wishes, TheFilmOfTheFamilysMoveLooksTheSameOnAMachineThatHaltsForASecond)
{
    std::vector<std::map<std::string, std::vector<Vector3>>> films[2];
    for (auto& film : films) {
        // The first run leaves 0.1 behind. The usual length is set again so that both runs are
        // prepared alike.
        game.frameLength = Game::frame;
        game.Start(Files::Read("tests/migrations/valley-0.2.json"));
        game.Run(8);
        Build("Dorm B");
        game.Run(12);
        PanelOf(Place("Dorm B/Home")).SetLevel(1, true, true);
        game.frameLength = 0.1;
        // Only the second film halts: its entry 60 comes from a frame of 1 second instead of 0.1.
        // All 150 entries must still be equal, so a long frame may carry the film no further than
        // a short one.
        for (const bool halts = &film != films; film.size() < 150; film.push_back(FindSettlers()))
            game.RunFrame(halts && film.size() == 60 ? 1 : game.frameLength);
    }
    for (std::size_t i = 0; i < films[0].size(); ++i) ASSERT_EQ(films[0][i], films[1][i]) << "after " << i;
}

TEST_F(Wishes, FinnWatersTheGreenhouseInItsFilmWhicheverHouseComesLast)
{
    for (const bool isBarnLast : {false, true}) {
        game.Start(Files::Read("tests/migrations/every-step-0.2/More Seeds.json"));
        game.Run(8);
        SkipTo("Greenhouse");
        Give("Hen", 2);
        // With isBarnLast false this gives true, then false: the barn first and the greenhouse
        // last. The other round reverses it.
        for (const bool isBarn : {!isBarnLast, isBarnLast}) {
            const SceneObject& house = Place(isBarn ? "Farm Cabin Building" : "Greenhouse");
            GivePriceOf(house);
            BuyAt(house);
            game.Run(9);
        }
        ASSERT_TRUE(game.RunUntil(PlayerCameraPoint::IsCameraAway, 5));
        game.Run(2);
        EXPECT_LT(Distance(Place("Finn").GetPosition(), Place("Finn Waters/Watering Spot").GetPosition()), 0.5f);
        EXPECT_EQ(Carried("Hen"), 0) << "all hens that he has caught live in the barn, not only those that it cost";
    }
}

TEST_F(Wishes, WhoHasFinishedTheStoryFindsTheNewPlacesWithoutBeingShownThem)
{
    game.Start(Files::Read("tests/migrations/every-step-0.2/End.json"));
    game.Run(1);
    // The wait has to fail: input that stays on for 12 seconds means that nothing took the
    // controls from him.
    EXPECT_FALSE(game.RunUntil([] { return !User::GetInput().IsOn(); }, 12));
    for (const char* place : {"Anglers Boat", "Swing/Swing Graphic", "New Neighbours"})
        EXPECT_TRUE(IsSeen(place)) << place;
    EXPECT_FALSE(IsSeen("Waiting Children") || IsSeen("Family Camp") || IsSeen("Anglers Wish"));
}

TEST_F(Wishes, NeitherTentsNorSwingsShutTheWayToTheLadder)
{
    game.Run(3);
    for (const char* step : {"New Homes", "Deep Sand"}) {
        SkipTo(step);
        Restart();
        PlayerRoot::Find()->SetPosition({-12, 0, 20});
        WatchFirstHint();
        // Read after the hint, so that only the walk is timed. Something in the way would show as
        // a detour of more than 6 seconds.
        const double start = Time::Now();
        newcomer.WalkTo(Place("Ladder").GetPosition() - Vector3::forward * 1.5f, 1);
        EXPECT_LT(Time::Now() - start, 6) << step;
    }
}
