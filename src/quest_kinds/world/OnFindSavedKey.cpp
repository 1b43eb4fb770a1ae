/*
 * Compares the stored text with `_value` at the start and at each `OnSaveKey` until they match.
 */
#include "quest_kinds/world/OnFindSavedKey.hpp"
#include "save/SaveServicePrefs.hpp"

DESCRIBE(OnFindSavedKey) { FIELDS(_key, _value); }

void OnFindSavedKey::InitCondition(SceneObject&)
{
    OnSaveKey.Add(this, &OnFindSavedKey::Check);
    Check();
}

void OnFindSavedKey::Check()
{
    // Ignores the event's arguments and reads the store, so writers must save before raising it.
    if (SaveServicePrefs::GetString(_key) != _value) return;
    OnSaveKey.Remove(this, &OnFindSavedKey::Check);
    CompleteCondition();
}
