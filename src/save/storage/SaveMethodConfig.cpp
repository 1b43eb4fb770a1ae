/*
 * Finds the save method set in the config asset, and can read a stored document apart from the
 * running game. `GetMethod` hands out the game's own method, while `LoadToDummySaveConfig` works
 * on a copy of it.
 */
#include "save/storage/SaveMethodConfig.hpp"
#include "engine/object/Copier.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/assets/RootDatabase.hpp"

DESCRIBE(SaveMethodConfig) { FIELDS(_saveMethod); }

SaveMethod* SaveMethodConfig::GetMethod()
{
    const Ref config = RootDatabase::Get<SaveMethodConfig>();
    SaveMethod* const method = config ? config->_saveMethod.get() : nullptr;
    // A missing config and a config without a method end the same way, so callers must expect
    // null.
    if (!method)
        Log::Error(
            "Save method config не найден в database, либо равен null. Поправьте для корректной работы сохранений");
    return method;
}

std::shared_ptr<GlobalSaveConfig> SaveMethodConfig::LoadToDummySaveConfig(std::string_view sceneKey,
                                                                          const std::string& globalKey) const
{
    if (!_saveMethod) {
        Log::Error("Save method is null");
        return nullptr;
    }
    // A copy, as the game's own method must keep its key.
    const std::shared_ptr<SaveMethod> method = Copier().CopyOwned(*_saveMethod);
    auto config = MakeOwned<GlobalSaveConfig>();
    // With nothing stored, the new document stays as constructed, and `Load` below still gives it
    // a part for the scene. What `Init` throws passes on to the caller.
    if (std::optional<GlobalSave> stored = method->Init(globalKey)) config->Save = std::move(*stored);
    SaveMethod::Load(config->Save, sceneKey);
    return config;
}
