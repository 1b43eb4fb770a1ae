#pragma once
#include "engine/object/Component.hpp"
#include "kernel/assets/ResourcesReference.hpp"

class GlobalSaveConfig;
class Text;

/// One prepared save in the list of `UISavePresets`.
class UISavePresetSlot final : public Component {
public:
    DESCRIBED(UISavePresetSlot);
    /// A preset has become the game's document, and its scene has opened.
    static inline Event<> OnSavePresetLoaded;

    bool Runtime = false; ///< a tester has made it
    std::string Name;

    /// It has a document of its own, or a reference to an asset.
    void Init(bool runtime, const std::string& name, std::shared_ptr<GlobalSaveConfig> config,
              const ResourcesAssetReference& configReference);
    void TryLoadConfigFromResources();
    /// Its document as a record; empty while it has none.
    std::string ConfigJsonRuntime() const;

    /// The game that was played is given up for this one.
    void LoadSave();
    /// Copies the document to the clipboard, as a save file holds it.
    void CopySavePreset();

private:
    bool RequireConfig();
    static Routine SwitchTo(std::shared_ptr<GlobalSaveConfig> preset);
    static void CoverOldScene();

    Ref<Text> _saveName;

    std::shared_ptr<GlobalSaveConfig> _config;
    ResourcesAssetReference _configReference;
};
