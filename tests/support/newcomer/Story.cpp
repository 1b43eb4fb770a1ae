/*
 * Plays the story task by task, and knows a task by its shown text alone: it is done when another
 * text, or the end, is read. An empty string stands for the end of the story, while a task that
 * does not move on raises an exception.
 */
#include "engine/time/Time.hpp"
#include "quests/steps/ValidatorsSequence.hpp"
#include "support/TaskOf.hpp"
#include "support/newcomer/Looking.hpp"

bool Newcomer::HasSeenTheEnd() { return std::ranges::count(ShownTexts(), Translated("next_valley_title")) > 0; }

std::string Newcomer::PlayTask()
{
    constexpr int mostHints = 30;
    if (_temper == Temper::Wayward && !AwaitTask().empty()) Stray();
    const std::string task = AwaitTask();
    for (int hint = 0; !task.empty() && (hint == 0 || AwaitTask() == task); ++hint) {
        // Reached when 30 hints, numbered 0 to 29, have left the same text standing.
        if (hint == mostHints) GiveUp("the hint does not bring him on: " + task);
        _temper == Temper::Led ? FollowTrail() : FollowHint();
    }
    return task;
}

// Stops while the task of this step is shown and still unplayed.
void Newcomer::PlayUpTo(std::string_view step)
{
    const std::string last = TaskOf(step);
    while (AwaitTask() != last)
        if (PlayTask().empty()) GiveUp("the story has ended before this: " + last);
}

std::string Newcomer::AwaitTask()
{
    constexpr double patience = 60; // the longest show of the camera fits into it
    for (const double start = Time::Now(); Time::Now() < start + patience;) {
        if (HasSeenTheEnd()) return {};
        if (const std::string task = ReadTask(); !task.empty()) return task;
    }
    const Ref line = Scenes::FindComponent<ValidatorsSequence>();
    if (Scenes::GetActive() == "World_2" && line->isAllQuestCompleted()) return {}; // a kill has closed the last card
    GiveUp("the game asks for nothing");
}
