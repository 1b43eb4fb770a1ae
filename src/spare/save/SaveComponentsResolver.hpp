#pragma once
#include "engine/object/Component.hpp"
#include "spare/save/ISaveComponent.hpp"
#include <optional>

class ILevelInfo;

/// The saved texts of one level's components.
struct GameSave {
    DESCRIBED(GameSave);
    struct JsonSaveData {
        DESCRIBED(JsonSaveData);
        std::string key, data;
        bool addedRuntime = false;
    };
    int saveStage = 0;    ///< the level's ID
    bool newSave = false; ///< true until it is written for the first time
    std::vector<JsonSaveData> saveDatas;
};

/// The older way of saving: keeps one record for each level in the preferences. Works only in a level that a
/// `LevelCounter` has loaded.
class SaveComponentsResolver final : public Component {
public:
    DESCRIBED(SaveComponentsResolver);
    static constexpr int order = -10;

    struct ResolvedSaveComponent {
        DESCRIBED(ResolvedSaveComponent);
        std::string uniqueKey;
        Ref<ISaveComponent> savedComponent;
        bool addedRuntime = false;
    };

    /// Does nothing if the component is registered already. `customKey`: none = the object's name and a number.
    void RegisterSaveComponent(ISaveComponent& saveObject, const std::optional<std::string>& customKey = {},
                               bool runtime = false);
    /// For a component that is created while the game runs. Loads it at once.
    void RegisterSaveComponent(const std::string& uniqueKey, ISaveComponent& saveObject);
    void ClearNullComponents();
    /// The entries whose component still exists.
    std::vector<ResolvedSaveComponent> GetAllResolvedObjects() const;
    ISaveComponent* GetResolvedComponent(std::string_view uniqueKey) const; ///< null for an unknown key

    void LoadSavedData();
    void SaveData();
    bool IsNewSave() const { return !currentSave || currentSave->newSave; }
    /// Loads all components, except for those that were created while the game ran. Logs a warning for each that fails.
    void LoadDataToComponents();
    void LoadDataToComponent(const std::string& key);

protected:
    void OnWake() override;

private:
    std::string GetStorageKey() const;
    void HandBack(const GameSave::JsonSaveData& stored, std::string_view failed);

    bool resolveInactiveComponents = false;
    std::vector<ResolvedSaveComponent> resolvedComponents;
    /// True: each save writes the record as it was read, without the components' new data.
    bool overrideSaves = false;

    std::optional<GameSave> currentSave;
    Ref<ILevelInfo> _levelInfo;
};
