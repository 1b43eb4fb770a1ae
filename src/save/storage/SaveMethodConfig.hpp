#pragma once
#include "engine/object/Asset.hpp"
#include "save/document/GlobalSaveConfig.hpp"
#include "save/storage/SaveMethod.hpp"

/// Chooses where the game keeps its save document.
class SaveMethodConfig final : public Asset {
public:
    DESCRIBED(SaveMethodConfig);

    /// The method that the game uses; none, and an error in the log, when it has none.
    static SaveMethod* GetMethod();
    /// A copy of what is stored, beside the live document.
    std::shared_ptr<GlobalSaveConfig> LoadToDummySaveConfig(std::string_view sceneKey,
                                                            const std::string& globalKey = "") const;

private:
    std::shared_ptr<SaveMethod> _saveMethod;
};
