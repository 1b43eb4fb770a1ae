/*
 * Plays the workshop steps and checks that each goes on after a restart: once with a newcomer who
 * follows the hints, once by loading a single save at two frame lengths.
 */
#include "engine/platform/Files.hpp"
#include "engine/time/Time.hpp"
#include "quests/AskedFor.hpp"
#include "support/Newcomer.hpp"
#include "support/TaskOf.hpp"
#include "upgrades/Builder.hpp"

using WorkshopChapter = Builder;

TEST_F(WorkshopChapter, ANewcomerBuildsCraftsAndSawsWithARestartInEachStep)
{
    Newcomer newcomer(game);
    newcomer.PlayUpTo("Workshop");
    Bag().RemoveAllByName("Wood");

    for (const char* name : {"Workshop", "First Plank", "Better Pickaxe", "Sawmill"}) {
        const std::string task = TaskOf(name);
        game.Run(6);
        ASSERT_EQ(newcomer.ReadTask(), task);
        EXPECT_EQ(game.CountProblems(), 0);
        game.Restart();
        game.Run(3);
        ASSERT_EQ(newcomer.ReadTask(), task);
        const ConditionValidator& step = Step();
        // Six hints at most for a step, so that one which leads nowhere fails the test instead of
        // looping for ever.
        for (int hint = 0; !step.IsDone(); ++hint) {
            ASSERT_LT(hint, 6) << task;
            newcomer.FollowHint();
            game.Run(step.IsDone() ? 0 : 4);
        }
    }
    EXPECT_GE(Carried("Plank"), 8);
    newcomer.WalkTo({-22, 0, -24}, 1);
    EXPECT_LT(Newcomer::Position().x, -20) << "the gate of the grove is open";
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(WorkshopChapter, TheSawmillsStepGoesOnAfterARestartAtAnyFrameRate)
{
    SkipTo("Sawmill");
    Bag().RemoveAllByName("Plank");
    PanelOf(Place("Sawmill")).DebugBuy();
    game.Run(17);
    Give("Plank", 3);
    game.Restart();
    // Read once, so that both rounds begin from the same state and not from what the first has
    // saved.
    const std::string save = Files::Read(game.saveFile);

    for (const double frame : {Game::frame, 0.1}) {
        game.Launch(save);
        while (Time::Real() < 6) game.RunFrame(frame);
        ConditionValidator& step = Step();
        ASSERT_EQ(step.Owner().name, "Sawmill");
        EXPECT_FALSE(step.IsDone());
        // Three were given before the restart. If they had not been kept, the step would still be
        // open after this.
        Give("Plank", AskedFor(step) - 3);
        EXPECT_TRUE(step.IsDone()) << frame;
    }
}
