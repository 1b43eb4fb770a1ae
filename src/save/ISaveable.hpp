#pragma once
#include "engine/object/Describe.hpp"

/// In which part of the save document a record lives.
enum class SaveableKeySource : int {
    SceneSave,   ///< the part of the current scene
    ExternalSave ///< the part that all scenes share
};
ENUM_NAMES(SaveableKeySource, SceneSave, ExternalSave)

/// A component that keeps one record across runs of the game. For the record's key, see `SaveableExtension`.
class ISaveable {
public:
    virtual ~ISaveable() = default;
    /// Called at each save. Returns the record as a text, made by `WriteRecord`; empty = nothing to store.
    virtual std::string Save() = 0;
    virtual SaveableKeySource Source() const { return SaveableKeySource::SceneSave; }
    /// Tells listeners what kind of record was written. "default" stands for the name of the class.
    virtual std::string Category() const { return "default"; }
};
