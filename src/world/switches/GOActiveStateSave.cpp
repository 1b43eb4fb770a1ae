#include "world/switches/GOActiveStateSave.hpp"
#include "save/SaveableExtension.hpp"
#include <utility>

DESCRIBE(Switches::GOActiveStateSave::SaveData) { FIELDS(IsActive); }
DESCRIBE(Switches::GOActiveStateSave) { OPERATIONS(Load); }

namespace Switches {
void GOActiveStateSave::OnWake()
{
    _hasKey = !SaveableExtension::GetKey(*this, "").empty();
    if (_hasKey)
        Load();
    else
        SetEnabled(false);
}

void GOActiveStateSave::Load()
{
    if (std::exchange(_isLoaded, true)) return;
    SaveData saved;
    _isStateLoaded = SaveableExtension::LoadData(*this, saved);
    if (_isStateLoaded) Owner().SetActive(saved.IsActive);
}

std::string GOActiveStateSave::Save() { return WriteRecord(SaveData{IsActive()}); }

/// A save passes over objects that are off, so the record is written as the object goes off.
void GOActiveStateSave::OnPlaceChanged()
{
    if (_hasKey && !IsActive()) SaveableExtension::ForceSave(*this);
}
} // namespace Switches
