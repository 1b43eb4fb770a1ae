#pragma once
#include "kernel/collections/EngineSerializedDictionary.hpp"
#include "save/SaveService.hpp"
#include "save/keys/SaveKeysContainer.hpp"

/// Knows the save keys of a scene's components: those set at the objects (see `AuthoredSaveKey`), and those in its own
/// list. Stands beside the scene's save service.
class SceneSaveKeysContainer final : public Component, public SaveKeysContainer {
public:
    DESCRIBED(SceneSaveKeysContainer);
    static constexpr int order = SaveService::order;

    /// Tells the designer that another object has this key.
    static void WarnOfSharedKey(const std::string& key, const ISaveable& saveable);

    bool HasSave(std::string_view key) const override { return _saveService->HasSceneKey(key); }
    void Write(const ISaveable& saveable, std::string_view key, const std::string& record,
               std::string_view category) override;

protected:
    void OnWake() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnAfterRead();

    EngineSerializedDictionary<Ref<ISaveable>, std::string> _keyComponentBinding;
    bool _debug = false; ///< logs each record that is written

    Ref<SaveService> _saveService;
};
