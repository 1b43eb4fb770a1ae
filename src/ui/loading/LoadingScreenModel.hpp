#pragma once
#include "engine/object/Asset.hpp"
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"

class LoadingScreenView;

/// A picture for the loading screen. Saves know it by its name.
class LoadingScreenViewConfig final : public Asset {
public:
    DESCRIBED(LoadingScreenViewConfig);
    Ref<SceneObject> ViewTemplate;
};

class LoadingScreenViewCollection final : public Asset {
public:
    DESCRIBED(LoadingScreenViewCollection);
    /// The picture with this name. If there is none, it logs an error and returns none.
    LoadingScreenViewConfig* GetElement(const std::string& nameKey) const;

private:
    std::vector<Ref<LoadingScreenViewConfig>> _collection;
};

/// Shows the loading screen while the scene's `AsyncLoadScene` works, with the picture that a quest has chosen. Found
/// through `DiNodeExternal`.
class LoadingScreenModel final : public Component, public ISaveable {
public:
    DESCRIBED(LoadingScreenModel);
    struct SaveData {
        bool needSaveConfig = false;
        std::string saveConfigName; ///< name of the chosen picture; empty = the default
        DESCRIBED(SaveData);
    };

    /// Chooses the picture. Without `needSaveConfig`, the choice is forgotten when the scene ends.
    void SetConfig(LoadingScreenViewConfig* config, bool needSaveConfig);

    std::string Save() override;
    SaveableKeySource Source() const override { return SaveableKeySource::ExternalSave; }

protected:
    void OnWake() override;

private:
    void Load();
    void ShowView();

    Ref<LoadingScreenViewConfig> _viewDefault;
    Ref<LoadingScreenViewCollection> _viewCollection;
    Ref<LoadingScreenView> _loadingScreenView;
    Ref<LoadingScreenViewConfig> _viewSave; ///< the chosen picture; none = the default

    bool _needSaveConfig = false;
};
