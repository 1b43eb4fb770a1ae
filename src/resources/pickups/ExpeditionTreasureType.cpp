/*
 * Keeps the found state in step with the saves, reading it on each load and writing it on each
 * save.
 */
#include "resources/pickups/ExpeditionTreasureType.hpp"
#include "save/SaveServicePrefs.hpp"

DESCRIBE(ExpeditionTreasureType)
{
    FIELDS(_canBeCompleteWithoutGoal);
    OPERATIONS(SetComplete);
}

void ExpeditionTreasureType::OnEnabled()
{
    SaveServicePrefs::SubcribeStaticOnLoad(this, &ExpeditionTreasureType::Load);
    SaveServicePrefs::onSaveCallback.Add(this, &ExpeditionTreasureType::Save);
}

void ExpeditionTreasureType::Load() { _isComplete = SaveServicePrefs::GetInt(GetKey()) == 1; }

void ExpeditionTreasureType::Save()
{
    // A treasure never found leaves no key. An existing key is overwritten even with 0, so an old
    // 1 can't linger.
    if (_isComplete || SaveServicePrefs::HasKey(GetKey())) SaveServicePrefs::SetInt(GetKey(), _isComplete);
}
