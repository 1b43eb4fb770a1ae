#pragma once
#include "engine/object/Asset.hpp"
#include "save/document/GlobalSaveConfig.hpp"
#include "save/storage/SaveMethod.hpp"

/// Chooses where the game keeps its save document.
class SaveMethodConfig final : public Asset {
public:
    DESCRIBED(SaveMethodConfig);

    /// The method that the game uses. When none is set, returns none and logs an error.
    static SaveMethod* GetMethod();
    /// Reads the stored document into a new object. The document of the running game stays as it is.
    std::shared_ptr<GlobalSaveConfig> LoadToDummySaveConfig(std::string_view sceneKey,
                                                            const std::string& globalKey = "") const;

private:
    std::shared_ptr<SaveMethod> _saveMethod;
};
