/*
 * Gathers changes into batches and hands each finished batch to the virtual Report. Add joins
 * changes with the same subject and flow, OnFrame sends the batches whose time is up, and
 * OnDestroyed sends the rest. All of them go through SendWhere, which first reports and then
 * removes.
 */
#include "analytics/FlowLogging.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Time.hpp"
#include "items/inventory/Amount.hpp"
#include "kernel/utilities/StringUtilities.hpp"
#include <algorithm>

DESCRIBE(FlowLogging)
{
    FIELDS(_showLogs, _defaultSource);
    OPERATIONS(SetDefaultSource);
}
DESCRIBE(BatchedFlowLogging) {}

void FlowLogging::SetDefaultSource(const std::string& source)
{
    _defaultSource = StringUtilities::ToLowerAndUnderscore(source);
}

std::string FlowLogging::GetSource(const std::string& place) const
{
    return place.empty() ? _defaultSource : _defaultSource + "_" + StringUtilities::ToLowerAndUnderscore(place);
}

// ---- Batches

template <class Match> void BatchedFlowLogging::SendWhere(const Match& match)
{
    // Report must not call Add, as that would change the list during this loop. The condition is
    // asked again for the removal, so it has to give the same answer twice.
    for (const Batch& batch : _batches) {
        if (!match(batch)) continue;
        const std::string source = GetSource(batch.place);
        if (_showLogs)
            Log::Info(NameOf(batch.flow) + " tracked: " + batch.subject + ", " + std::to_string(batch.count) + ", " +
                      std::to_string(batch.start) + ", " + source);
        Report(batch, source);
    }
    std::erase_if(_batches, match);
}

void BatchedFlowLogging::Add(Batch change)
{
    constexpr double pause = 3; // seconds
    const auto isSameStream = [&](const Batch& open) {
        return open.subject == change.subject && open.flow == change.flow;
    };
    // A change at another place closes the open batch first, so one sum never mixes two places.
    SendWhere([&](const Batch& open) { return isSameStream(open) && open.place != change.place; });

    change.dueTime = Time::Now() + pause;
    if (const auto open = std::ranges::find_if(_batches, isSameStream); open != _batches.end()) {
        // The start stays that of the first change: gains of 5 and 3 on top of 10 give start 10
        // and count 8.
        open->count = Amount::Add(open->count, change.count);
        open->dueTime = change.dueTime;
    } else if (change.count > 0) {
        _batches.push_back(std::move(change));
    }
}

void BatchedFlowLogging::OnFrame()
{
    SendWhere([](const Batch& batch) { return batch.dueTime < Time::Now(); });
}

void BatchedFlowLogging::OnDestroyed()
{
    SendWhere([](const Batch&) { return true; });
}
