/*
 * Describes the expected result as a field and reports a missing callback at start.
 */
#include "kernel/states/Condition.hpp"
#include "engine/platform/Log.hpp"

DESCRIBE(Kernel::Condition) { FIELDS(_equals); }

void Kernel::ConditionFunc::Awake(Ref<IDiNode>)
{
    // Only logs: without a callback `Decide` returns false.
    if (!_decideFunc) Log::Error("Вызов transition func без назначеного callback");
}
