/*
 * Decides when the next search of a derived handler is due.
 */
#include "spare/kernel/contacts/QueryHandler.hpp"
#include "engine/time/Time.hpp"

DESCRIBE(QueryHandler) { FIELDS(layers, useNonAlloc, returnNull, maxCapacity); }

bool QueryHandler::IsDue(float interval)
{
    if (interval <= 0) return true;
    if (lastCastTimestamp >= Time::Now()) return false;
    // Counts from the present time, so searches missed during a long step are not made up for.
    lastCastTimestamp = Time::Now() + interval;
    return true;
}
