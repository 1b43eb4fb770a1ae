#pragma once
#include "engine/render/Line.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/arrow/NavmeshArrow.hpp"
#include "save/SaveServicePrefs.hpp"
#include "support/Newcomer.hpp"
#include "support/TaskOf.hpp"
#include "upgrades/Builder.hpp"

/// Some steps of the story, played by the newcomer.
class Chapter : public Builder {
protected:
    Newcomer newcomer{game};

    /// As the game does it outside of tests.
    void StartWithOpening(bool isNewGame)
    {
        game.engine.reset();
        if (isNewGame) std::filesystem::remove_all(game.data / "Saves");
        game.Launch();
        Scenes::OnUnloaded().Add(&game.engine->Root(),
                                 [](const std::string&) { SaveServicePrefs::SetInt("Cutscene01_done", 0); });
        ASSERT_TRUE(game.RunUntil([] { return Scenes::GetActive() == "World_2"; }));
    }

    /// And waits until the camera is back with the player. It shows him nothing again for a task that he knows. Nothing
    /// may have gone wrong so far.
    void Restart()
    {
        EXPECT_EQ(game.CountProblems(), 0);
        const bool isTold = Newcomer::HasTask() && Scenes::FindComponent<ValidatorsSequence>();
        const std::string task = isTold ? Step().Owner().name : "";
        game.Restart();
        const auto isToldAgain = [&] {
            return isTold && PlayerCameraPoint::IsCameraAway() && Step().Owner().name == task && !Step().IsDone();
        };
        EXPECT_FALSE(game.RunUntil(isToldAgain, 8)) << task;
    }

    /// The first step after a start shows him where his task is, and holds him until the camera is back.
    void WatchFirstHint() { newcomer.WalkTo(Newcomer::Position() + Vector3::forward, 0.5f); }

    /// This step, which must be open and read as its text says. The game is closed before the first hint, and before
    /// the second.
    void Play(const std::string& step, int mostHints = 4)
    {
        game.Run(8);
        ASSERT_EQ(newcomer.ReadTask(), TaskOf(step));
        ASSERT_EQ(Step().Owner().name, step);
        const auto isPassed = [&] { return Step().Owner().name != step || Step().IsDone(); };
        Restart();
        for (int hint = 0; !game.RunUntil(isPassed, hint == 0 ? 0 : 10); ++hint) {
            ASSERT_LT(hint, mostHints) << step;
            if (hint == 1) Restart();
            if (!newcomer.ReadTask().empty() && !isPassed()) newcomer.FollowHint();
        }
    }

    bool TrailLeadsTo(Vector3 goal)
    {
        game.Run(0.6); // it looks for its goal twice a second
        const auto& trail = DiNodeExternal::Get<NavmeshArrow>()->Require<Line>().GetPoints();
        return !trail.empty() && Distance(trail.back(), goal) < 2.5f;
    }
};
