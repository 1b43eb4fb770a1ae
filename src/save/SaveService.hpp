#pragma once
#include "engine/object/Component.hpp"
#include "save/SaveDamage.hpp"
#include <optional>

class GlobalSaveConfig;
struct SceneSave;

/// Saves and loads what the game remembers. One document holds the entries of each scene, and entries that all scenes
/// share. Each scene has its own service. Components save through `SaveableExtension`, small values through
/// `SaveServicePrefs`.
class SaveService final : public Component {
public:
    DESCRIBED(SaveService);
    static constexpr int order = -1000;

    /// The service of the current scene; none while the game loads.
    static Ref<SaveService> GetInstance();
    /// False in the loading scene, and in the first second of any other: a save before all records are read would
    /// replace the last sound backup.
    static bool IsSceneRead();

    // ---- Entries of this scene: records or texts. Reading gives false and a fresh record when the entry is missing or
    // damaged.
    template <class T> bool GetSaveData(std::string_view key, T& record) const
    {
        return Decode("scene json", key, FindEntry(key), record);
    }
    bool GetSaveData(std::string_view key, std::string& text) const { return CopyText(FindEntry(key), text); }
    template <class Record>
        requires std::is_class_v<Record>
    void SetSaveData(std::string_view key, const Record& record, std::string_view category = "default")
    {
        SetSaveData(key, WriteRecord(record), category);
    }
    void SetSaveData(std::string_view key, const std::string& text, std::string_view category = "default");
    bool HasSceneKey(std::string_view key) const { return FindEntry(key); }
    void RemoveKey(std::string_view key);
    void FindKey(std::string_view key) const; ///< logs the text of this entry
    /// The version of the game that has written this scene's entries.
    std::string GetSceneSaveVersion() const;

    // ---- Entries that all scenes share
    template <class T> static bool GetExternalSaveData(std::string_view key, T& record)
    {
        return Decode("external json", key, FindExternalEntry(key), record);
    }
    static bool GetExternalSaveData(std::string_view key, std::string& text)
    {
        return CopyText(FindExternalEntry(key), text);
    }
    template <class Record>
        requires std::is_class_v<Record>
    static void SetExternalSaveData(std::string_view key, const Record& record, std::string_view category = "default")
    {
        SetExternalSaveData(key, WriteRecord(record), category);
    }
    static void SetExternalSaveData(std::string_view key, const std::string& text,
                                    std::string_view category = "default");
    static bool HasExternalKey(std::string_view key) { return FindExternalEntry(key); }

    /// Describes an entry that was just set. Handlers of the event must copy the texts that they want to keep.
    struct SaveObjectArgs {
        std::string_view key{}, data{};
        std::string_view category{};  ///< what kind of record it is; the document does not store this
        std::string_view scene_key{}; ///< empty for the entries that all scenes share
        bool external = false;
        bool dataChanged = true; ///< false when the entry had the same text before
    };
    static inline Event<const SaveObjectArgs&> OnSaveDataChangedEvent;
    /// While this is true, calls that set an entry do nothing.
    bool LockSetSaves = false;

    // ---- Saving
    /// Collects all records and writes the document. `useAsync`: false = before this call returns, true = from the next
    /// frame on, while the game goes on.
    void Save(bool useAsync);
    /// Like `Save(true)`, but collects the records before this call returns. So nothing may be half handed over, and no
    /// background save may be under way.
    void SaveInBackground();
    Event<> onSaveCallback;              ///< raised at each save: the moment to set entries
    static inline Event<> OnSaveWritten; ///< raised when the document is stored
    static void ForceSave();             ///< writes the document without collecting the records
    /// For a scene that is emptied now and then: whatever the designer has set, it shares no entries with others. To be
    /// called at each start of the scene, before anybody reads a record.
    void KeepOwnPart();
    /// Deletes all entries of this scene.
    void ResetGameSave();
    static inline Event<std::string_view> OnRemoveSceneEvent; ///< raised by `ResetGameSave`; passes this scene's key
    static void ClearAllSaves(); ///< deletes what is stored; the running game keeps its document
    /// Begins the game anew: deletes the stored document and the one in memory, and opens the first scene.
    static void ClearAllSavesRuntime();

    // ---- The document
    /// Reads the stored document, once. `async`: true = the game goes on meanwhile, false = it stands still.
    static Routine Initialize(bool async);
    static bool IsSavesInited();
    static inline Event<> OnSavesInited;
    static GlobalSaveConfig* GlobalSave(); ///< none before the document is read
    static void SetGlobalConfig(std::shared_ptr<GlobalSaveConfig> config);

protected:
    void OnWake() override;
    void OnFirstFrame() override;
    void OnDestroyed() override;

private:
    using Entry = std::optional<std::string>;

    SceneSave* FindScene() const;
    const Entry* FindEntry(std::string_view key) const;
    static const Entry* FindExternalEntry(std::string_view key);
    static bool CopyText(const Entry* entry, std::string& text);
    template <class T> static bool Decode(std::string_view kind, std::string_view key, const Entry* entry, T& record);
    static std::string UnreadableLine(std::string_view kind, std::string_view key);
    static void Set(SceneSave& part, const std::string& text, SaveObjectArgs report);

    void CollectRecords();
    Routine SaveAsync();

    bool _useSceneNameAsSaveKey = true; ///< false: scenes with the same `_saveKey` share their entries
    std::string _saveKey = "default";   ///< names this scene's part of the document

    bool _isSaveWaiting = false;
};

template <class T> bool SaveService::Decode(std::string_view kind, std::string_view key, const Entry* entry, T& record)
{
    record = {};
    return entry && *entry && SaveDamage::Read(key, record, **entry, UnreadableLine(kind, key));
}
