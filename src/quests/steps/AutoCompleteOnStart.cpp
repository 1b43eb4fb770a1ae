/*
 * A routine started on the first frame passes the neighbouring step without looking at its
 * conditions.
 */
#include "quests/steps/AutoCompleteOnStart.hpp"
#include "engine/platform/Log.hpp"
#include "quests/steps/ConditionValidator.hpp"

DESCRIBE(AutoCompleteOnStart) {}

Routine AutoCompleteOnStart::Skip()
{
    for (int frame = 0; frame < 3; ++frame) co_await NextFrame{};
    auto* const step = GetComponent<ConditionValidator>();
    // The step may have passed during the wait; `ValidationComplete` would then raise
    // `onValidated` again.
    if (!step || step->IsDone()) co_return;
    Log::Info("Skip quest: " + Owner().name);
    step->ValidationComplete();
}
