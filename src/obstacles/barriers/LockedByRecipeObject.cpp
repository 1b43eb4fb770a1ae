/*
 * Unlocks a thing when it is paid, or at wake if the save or the scene says so. Both ways share
 * UnlockInternal, then differ: payment switches the spot on, the wake raises _onUnlockAtLoad.
 */
#include "obstacles/barriers/LockedByRecipeObject.hpp"
#include "engine/data/Record.hpp"
#include "save/SaveableExtension.hpp"
#include "spots/SmartActionObject.hpp"
#include "upgrades/UpgradeHelpers.hpp"
#include "upgrades/UpgradePanelModule.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"

DESCRIBE(LockedByRecipeObject::SaveData) {}
DESCRIBE(LockedByRecipeObject)
{
    FIELDS(_unlockRecipe, _upgradePanel, _connectedSao, _isUnlocked, _onUnlock, _onUnlockAtLoad);
    OPERATIONS(Unlock);
}

void LockedByRecipeObject::OnWake()
{
    SetActiveIfAny(_connectedSao, false);
    SaveData saved;
    // The |= keeps a thing unlocked that the scene has marked so.
    _isUnlocked |= SaveableExtension::LoadData(*this, saved);
    if (!_isUnlocked) return;
    UnlockInternal();
    _onUnlockAtLoad();
}

std::string LockedByRecipeObject::Save() { return _isUnlocked ? WriteRecord(SaveData{}) : ""; }

void LockedByRecipeObject::Unlock()
{
    UnlockInternal();
    SetActiveIfAny(_connectedSao, true);
}

void LockedByRecipeObject::UnlockInternal()
{
    // Set before the events, so that listeners who ask IsUnlocked get true.
    _isUnlocked = true;
    SetActiveIfAny(_upgradePanel, false);
    _onUnlock();
    OnUnlocked();
}
