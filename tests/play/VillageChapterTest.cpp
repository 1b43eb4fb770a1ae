#include "engine/time/Time.hpp"
#include "support/Newcomer.hpp"
#include "upgrades/Builder.hpp"

using VillageChapter = Builder;

TEST_F(VillageChapter, ANewcomerBuildsTheDormAndBringsTomHomeWithARestartInEachStep)
{
    Newcomer newcomer(game);
    while (newcomer.ReadTask() != "Build a dorm for a neighbour") newcomer.FollowHint();

    for (const std::string task :
         {"Build a dorm for a neighbour", "Somebody calls from the grove. Free him", "Lead Tom home"}) {
        game.Run(8);
        ASSERT_EQ(newcomer.ReadTask(), task);
        EXPECT_EQ(game.CountProblems(), 0);
        game.Restart();
        game.Run(8);
        ASSERT_EQ(newcomer.ReadTask(), task);
        const ConditionValidator& step = Step();
        for (int hint = 0; !step.IsDone(); ++hint) {
            ASSERT_LT(hint, 4) << task;
            newcomer.FollowHint();
            game.RunUntil([&] { return step.IsDone(); }, 10);
        }
    }
    EXPECT_TRUE(Reads("1/4"));
    game.Restart();
    game.Run(3);
    EXPECT_TRUE(Reads("1/4"));
    EXPECT_EQ(game.CountProblems(), 0);
}
