/*
 * Holds an entry for each started tween and, whenever the engine's `onTweens` runs, updates those
 * whose due time has come. The due time is cached in the entry, so a waiting tween costs one
 * comparison. Tweens that have ended or become part of a sequence are dropped during the run.
 */
#include "engine/time/Tweens.hpp"
#include "engine/Engine.hpp"
#include "engine/time/Time.hpp"
#include <algorithm>

Tweens::Tweens() { Engine::Get().onTweens.Add(this, &Tweens::Run); }

void Tweens::Add(std::shared_ptr<TweenState> tween)
{
    const std::uint64_t target = tween->target->GetId();
    // A due time of 0 makes the next run pick the tween up. Its real clock and due time are read
    // only then, after the chained settings have been made.
    _entries.push_back({0, false, target, std::move(tween)});
}

void Tweens::Run()
{
    const double now[] = {Time::Now(), Time::Unscaled()};
    std::vector<std::pair<double, std::size_t>> due; // seconds late, place in the list
    for (std::size_t i = 0; i < _entries.size(); ++i) {
        const double late = now[_entries[i].isUnscaled] - _entries[i].due;
        if (late >= -Clock::tolerance) due.emplace_back(late, i);
    }
    // The longest overdue goes first; equally late tweens keep the order in which they were added.
    std::stable_sort(due.begin(), due.end(), [](auto& a, auto& b) { return a.first > b.first; });

    for (const auto& [late, i] : due) {
        TweenState& tween = *_entries[i].tween;
        if (!tween.isNested) tween.Update();
        Entry& entry = _entries[i]; // the list may have grown
        entry.isUnscaled = tween.isUnscaled;
        entry.due = tween.NextUpdate();
        if (tween.IsRunning() && !tween.isNested) continue;
        const std::shared_ptr<TweenState> ended = std::move(entry.tween);
        if (!ended->isNested) ended->ForgetActions(); // they may hold it, or things that start others as they end
    }
    // Erased only after the loop, because `due` refers to entries by their place.
    std::erase_if(_entries, [](const Entry& entry) { return !entry.tween; });
}

std::vector<std::shared_ptr<TweenState>> Tweens::Find(const Object* target) const
{
    std::vector<std::shared_ptr<TweenState>> found;
    for (const Entry& entry : _entries)
        if ((!target || entry.target == target->GetId()) && entry.tween && !entry.tween->isNested)
            found.push_back(entry.tween);
    return found;
}
