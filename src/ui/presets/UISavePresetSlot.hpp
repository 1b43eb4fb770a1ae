#pragma once
#include "engine/object/Component.hpp"
#include "kernel/assets/ResourcesReference.hpp"

class GlobalSaveConfig;
class Text;

/// One prepared save in the list of `UISavePresets`.
class UISavePresetSlot final : public Component {
public:
    DESCRIBED(UISavePresetSlot);
    /// Raised when a preset has been loaded and its scene is open.
    static inline Event<> OnSavePresetLoaded;

    bool Runtime = false; ///< true: a tester has made this save; false: it comes with the game
    std::string Name;

    /// Give either the save document itself, or a reference to the asset that holds it.
    void Init(bool runtime, const std::string& name, std::shared_ptr<GlobalSaveConfig> config,
              const ResourcesAssetReference& configReference);
    void TryLoadConfigFromResources();
    /// The save document as JSON; empty while there is none.
    std::string ConfigJsonRuntime() const;

    /// Loads this save in place of the current game, which is lost.
    void LoadSave();
    /// Copies the save document to the clipboard, in the format of a save file.
    void CopySavePreset();

private:
    bool RequireConfig();
    static Routine SwitchTo(std::shared_ptr<GlobalSaveConfig> preset);
    static void CoverOldScene();

    Ref<Text> _saveName;

    std::shared_ptr<GlobalSaveConfig> _config;
    ResourcesAssetReference _configReference;
};
