/*
 * Registers itself on waking, notes whether this is the first launch, and writes the player's home
 * position whenever the save service calls back.
 */
#include "expeditions/arrival/Player_Saves.hpp"
#include "engine/data/Scenes.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "save/SaveServicePrefs.hpp"

DESCRIBE(Player_Saves::SaveStruct) { FIELDS(playerPosition); }
DESCRIBE(Player_Saves) {}

static constexpr std::string_view playerPositionKey = "player", firstLaunchKey = "first_launch";

void Player_Saves::OnWake()
{
    DiNodeExternal::Add(*this);
    // The preference is set to 1 at once, so only this run counts as the first; the field keeps
    // the answer for later callers.
    _isFirstLaunch = SaveServicePrefs::GetInt(firstLaunchKey) != 1;
    if (_isFirstLaunch) SaveServicePrefs::SetInt(firstLaunchKey, 1);
    if (const Ref saveService = DiNodeExternal::Get<SaveService>())
        saveService->onSaveCallback.Add(this, &Player_Saves::Save);
}

Vector3 Player_Saves::SavePosition() const
{
    SaveStruct saved;
    return SaveService::GetExternalSaveData(playerPositionKey, saved) ? saved.playerPosition : Owner().GetPosition();
}

void Player_Saves::Save()
{
    if (!IsLive()) return;
    // Away from home his present position means nothing there, so the position saved earlier is
    // written again.
    const bool isAtHome = Scenes::GetActive() == "World_2";
    SaveService::SetExternalSaveData(playerPositionKey, SaveStruct{isAtHome ? Owner().GetPosition() : SavePosition()});
}
