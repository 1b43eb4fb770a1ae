/*
 * Holds one preset and puts it in place of the running game. The document is either given to
 * `Init` or loaded from its asset when first needed, and `RequireConfig` stands before both uses,
 * copying and loading. `LoadSave` hands the document to a static routine that migrates it, loads
 * it into the user's data, prepares the remembered scene and opens it.
 */
#include "ui/presets/UISavePresetSlot.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/touch/TouchRouter.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/object/Routines.hpp"
#include "engine/platform/Clipboard.hpp"
#include "engine/platform/Log.hpp"
#include "save/SaveService.hpp"
#include "save/migration/MigrationService.hpp"
#include "save/scenes/SceneLoadUtility.hpp"
#include "save/storage/SaveMethod.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "save/user/UserInput.hpp"
#include "ui/UIManager.hpp"
#include "ui/screens/UITransition.hpp"

DESCRIBE(UISavePresetSlot)
{
    FIELDS(_saveName);
    OPERATIONS(CopySavePreset);
}

void UISavePresetSlot::Init(bool runtime, const std::string& name, std::shared_ptr<GlobalSaveConfig> config,
                            const ResourcesAssetReference& configReference)
{
    Runtime = runtime;
    Name = name;
    _config = std::move(config);
    _configReference = configReference;
    _saveName->SetText(name);
}

// ---- Its document

void UISavePresetSlot::TryLoadConfigFromResources()
{
    if (_config || !_configReference.IsValid()) return;
    // The slot takes its own copy, so that work on the document, such as a migration, does not
    // change the asset.
    if (const auto* asset = _configReference.LoadAsset<GlobalSaveConfig>()) _config = asset->Copy();
}

bool UISavePresetSlot::RequireConfig()
{
    TryLoadConfigFromResources();
    if (!_config) Log::Error("Config is null", this);
    return _config != nullptr;
}

// Does not load the asset, so a slot made from a reference gives an empty text until
// `RequireConfig` has run.
std::string UISavePresetSlot::ConfigJsonRuntime() const { return _config ? WriteRecord(*_config) : ""; }

void UISavePresetSlot::CopySavePreset()
{
    if (RequireConfig()) Clipboard::SetText(_config->Save.Write());
}

// ---- Loading

void UISavePresetSlot::LoadSave()
{
    if (RequireConfig()) ::StartRoutine(Engine::Get(), SwitchTo(_config)); // the routine outlives this scene
}

// Static, with its own share of the document, because the slot may be destroyed with the old scene
// while the routine still runs.
Routine UISavePresetSlot::SwitchTo(std::shared_ptr<GlobalSaveConfig> preset)
{
    try {
        co_await MigrationService::RuntimeApplySaveMigration(preset, true);
    } catch (const Cancelled&) {
        co_return; // whoever came first loads his own scene
    }
    SaveMethod::Load(SaveService::GlobalSave()->Save, Scenes::GetActive()); // the old scene asks until it has ended
    User::GetData().LoadData();

    const int remembered = SceneLoadUtility::GetSceneIDByName(SceneLoadUtility::GetSavedSceneName());
    std::shared_ptr<PreparedScene> scene;
    try {
        // An index below 1 becomes 1, so scene 0 is never chosen here: 0 gives 1, and 3 stays 3.
        scene = Scenes::Prepare(SceneLoadUtility::SceneNameFromIndex(std::max(remembered, 1)));
    } catch (const std::exception& error) {
        // The old scene stays open in this case, and `OnSavePresetLoaded` is not raised.
        if (const Ref service = SaveService::GetInstance()) service->LockSetSaves = false;
        co_return Log::Error(error.what());
    }
    // Comes after `Prepare`, so a scene that fails to load does not leave the old one covered and
    // without input. It must come before `Open`, while the active scene is still the old one.
    CoverOldScene();
    scene->Open();
    while (!scene->IsOpen()) co_await NextFrame{};
    OnSavePresetLoaded.RaiseGuarded();
}

void UISavePresetSlot::CoverOldScene()
{
    User::GetInput().Hold(Engine::Get().ActiveScene());
    TouchRouter::BeDeafWhile(Engine::Get().ActiveScene());
    // The transition module may be missing; the scene then changes without a fade.
    if (const Ref transition = UIManager::GetModule<UITransition>()) transition->FadeIn();
}
