#include "engine/platform/Files.hpp"
#include "engine/time/Time.hpp"
#include "play/Chapter.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"

class Wishes : public Chapter {
protected:
    static bool IsSeen(const char* name) { return Place(name).IsActiveInHierarchy(); }
};

TEST_F(Wishes, WhoeverWaitsForSomethingLivesWithItAfterARestart)
{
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
        Restart();
        EXPECT_TRUE(!IsSeen(wish.waiting) && IsSeen(wish.living));
    }
}

TEST_F(Wishes, AGiftIsTakenOnce)
{
    game.Run(3);
    SkipTo("Laboratory");
    const int before = Carried("Corn");
    PlayerRoot::Find()->SetPosition(Place("Corn For The Lab").GetPosition());
    game.Run(3);
    Restart();
    EXPECT_FALSE(IsSeen("Corn For The Lab"));
    EXPECT_EQ(Carried("Corn"), before + 10);
}

TEST_F(Wishes, WhoHasFinishedTheStoryFindsTheNewPlacesWithoutBeingShownThem)
{
    game.Start(Files::Read("tests/migrations/every-step-0.2/End.json"));
    game.Run(1);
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
        const double start = Time::Now();
        newcomer.WalkTo(Place("Ladder").GetPosition() - Vector3::forward * 1.5f, 1);
        EXPECT_LT(Time::Now() - start, 6) << step;
    }
}
