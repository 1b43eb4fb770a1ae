/*
 * Gives the player plenty of goods and goes through the steps, watching that the task's bar does
 * not look full while the step is still open. LooksComplete reads the screen, and the test asks it
 * after gathering, while pouring at each site and after each forced condition.
 */
#include "engine/canvas/controls/Slider.hpp"
#include "play/Chapter.hpp"
#include "resources/sites/CraftableObject.hpp"
#include <cstdio>

class TaskProgress : public Chapter {
protected:
    /// By its bar or the figure beside that, and not ticked off yet.
    static bool LooksComplete()
    {
        const auto* const bar = Shown<Slider>("Track");
        const auto* const figure = Shown<Text>("Figure");
        if (!bar || !figure || Shown<Element>("Tick")) return false;
        int count = 0, most = 0;
        // "3/5" yields both numbers and is not complete, "5/5" is. "100%" yields only one number,
        // because the slash does not match, and is compared as text.
        const bool counts = std::sscanf(figure->GetText().c_str(), "%d/%d", &count, &most) == 2;
        return bar->GetValue() == 1 || (counts ? count >= most : figure->GetText() == "100%");
    }
};

TEST_F(TaskProgress, WhoGathersFirstAndPoursLaterSeesNoFullBarBeforeHisTaskIsDone)
{
    for (const char* item : {"Wood", "Stone", "Plank", "Screw", "Metal Plate", "Water", "Corn", "Tomato", "Gas Can"})
        Give(item, 1000);
    for (const auto& step : Scenes::Require<ValidatorsSequence>().validators()) {
        SCOPED_TRACE(step->Owner().name);
        SkipTo(step->Owner().name);
        const auto isShownOrDone = [&] { return step->IsDone() || Newcomer::HasTask(); };
        EXPECT_TRUE(game.RunUntil(isShownOrDone));
        const auto isFullTooEarly = [&] { return LooksComplete() && !step->IsDone(); };
        EXPECT_FALSE(isFullTooEarly()) << "he has only gathered";
        for (const CraftableObject* site : Scenes::FindComponents<CraftableObject>()) {
            PlayerRoot::Find()->SetPosition(site->Owner().GetPosition());
            // Stops early if the bar fills too soon; the site is then unfinished and the next line
            // fails.
            game.RunUntil([&] { return site->IsCraftComplete() || isFullTooEarly(); });
            EXPECT_TRUE(site->IsCraftComplete()) << "he pours";
        }
        for (Condition* condition : step->conditionArray().GetConditions()) {
            condition->ForceCompleteCondition();
            game.Run(1);
            EXPECT_TRUE(game.RunUntil(isShownOrDone)) << "after a film";
            EXPECT_FALSE(isFullTooEarly());
        }
    }
}
