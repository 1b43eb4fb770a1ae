#pragma once
#include "engine/object/Component.hpp"
#include "spare/save/ISaveComponent.hpp"
#include <optional>

class ILevelInfo;

/// The texts of one level's components.
struct GameSave {
    DESCRIBED(GameSave);
    struct JsonSaveData {
        DESCRIBED(JsonSaveData);
        std::string key, data;
        bool addedRuntime = false;
    };
    int saveStage = 0;    ///< the level's ID
    bool newSave = false; ///< not written yet
    std::vector<JsonSaveData> saveDatas;
};

/// The older way of saving: one record for each level, among the preferences. It is read when the resolver wakes and
/// written whenever the game saves; in a scene that is no valid level neither happens.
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

    /// Registers each component once. Without a key it gets the name of its object and a number.
    void RegisterSaveComponent(ISaveComponent& saveObject, const std::optional<std::string>& customKey = {},
                               bool runtime = false);
    /// For one that was made while the game runs: it gets its text back at once.
    void RegisterSaveComponent(const std::string& uniqueKey, ISaveComponent& saveObject);
    void ClearNullComponents();
    /// The entries whose component still exists.
    std::vector<ResolvedSaveComponent> GetAllResolvedObjects() const;
    ISaveComponent* GetResolvedComponent(std::string_view uniqueKey) const; ///< or none

    void LoadSavedData();
    void SaveData();
    bool IsNewSave() const { return !currentSave || currentSave->newSave; }
    /// Gives all their texts back, but for those made while the game ran. One that fails costs a warning.
    void LoadDataToComponents();
    void LoadDataToComponent(const std::string& key);

protected:
    void OnWake() override;

private:
    std::string GetStorageKey() const;
    void HandBack(const GameSave::JsonSaveData& stored, std::string_view failed);

    bool resolveInactiveComponents = false;
    std::vector<ResolvedSaveComponent> resolvedComponents;
    bool overrideSaves = false; ///< a save writes the record as it was read

    std::optional<GameSave> currentSave;
    Ref<ILevelInfo> _levelInfo;
};
