#include "save/data/GOActiveStateSave.hpp"
#include "save/SaveableExtension.hpp"
#include <utility>

DESCRIBE(ActiveStateSave::SaveData) { FIELDS(IsActive); }
DESCRIBE(ActiveStateSave) { OPERATIONS(Load, ResetSave); }
DESCRIBE(GOActiveStateSave) {}
DESCRIBE(Switches::GOActiveStateSave) {}

void ActiveStateSave::OnWake()
{
    _hasKey = !SaveableExtension::GetKey(*this, "").empty();
    if (_hasKey)
        Load();
    else
        SetEnabled(false);
}

void ActiveStateSave::Load()
{
    if (std::exchange(_isLoaded, true)) return;
    SaveData saved;
    _isStateLoaded = SaveableExtension::LoadData(*this, saved);
    if (_isStateLoaded) Owner().SetActive(saved.IsActive);
}

std::string ActiveStateSave::Save() { return WriteRecord(SaveData{IsActive()}); }

/// A save passes over objects that are off, so the record is written as the object goes off.
void ActiveStateSave::OnPlaceChanged()
{
    if (_hasKey && !Owner().IsActive()) SaveableExtension::ForceSave(*this);
}

void ActiveStateSave::ResetSave()
{
    _isReset = !IsLive();
    SaveableExtension::ForceSave(*this);
}

/// Gives all objects below it their saved state, also those that are off in the scene.
class GOActiveStateSave_ForceLoad final : public Component {
public:
    DESCRIBED(GOActiveStateSave_ForceLoad);
    static constexpr int order = -10;

protected:
    void OnWake() override
    {
        for (auto* state : Owner().GetComponentsInChildren<GOActiveStateSave>(SceneObject::Search::All)) state->Load();
    }
};
DESCRIBE(GOActiveStateSave_ForceLoad) {}
