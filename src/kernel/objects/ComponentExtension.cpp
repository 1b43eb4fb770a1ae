/*
 * Runs a callback from an endless routine on the host component, and adds up the frame times that
 * it passes on.
 */
#include "kernel/objects/ComponentExtension.hpp"
#include "engine/time/Time.hpp"

static Routine CallEachFrame(std::shared_ptr<std::function<void(float)>> onUpdate)
{
    for (float seconds = 0;; seconds += Time::Delta()) {
        // An empty function is skipped, as calling it would throw.
        if (*onUpdate) (*onUpdate)(seconds);
        co_await NextFrame{};
    }
}

RoutineId ComponentExtension::UpdateCall(Component& host, std::function<void(float)> onUpdate)
{
    return host.StartRoutine(CallEachFrame(std::make_shared<std::function<void(float)>>(std::move(onUpdate))));
}
