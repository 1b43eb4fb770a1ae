/*
 * Hands each call on to the listed components in turn and skips empty entries, so a gap in the
 * list does no harm.
 */
#include "player/character/EnableAnimationSyncRoot.hpp"
#include "player/character/Character_SyncPosition.hpp"

DESCRIBE(EnableAnimationSyncRoot)
{
    FIELDS(_syncPositions);
    OPERATIONS(SetSync, StopSync);
}

void EnableAnimationSyncRoot::SetSync()
{
    for (const auto& position : _syncPositions)
        if (position) position->SetSync();
}

void EnableAnimationSyncRoot::StopSync()
{
    for (const auto& position : _syncPositions)
        if (position) position->StopSync();
}
