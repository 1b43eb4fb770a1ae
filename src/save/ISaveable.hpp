#pragma once
#include "engine/object/Describe.hpp"

/// In which part of the save document a record lives.
enum class SaveableKeySource : int {
    SceneSave,   ///< that of the current scene
    ExternalSave ///< the one that all scenes share
};
ENUM_NAMES(SaveableKeySource, SceneSave, ExternalSave)

/// A component that keeps one record across runs of the game. Which key the record has is not its concern: see
/// `SaveableExtension`.
class ISaveable {
public:
    virtual ~ISaveable() = default;
    /// The record to store now, from `WriteRecord`; empty = nothing to store.
    virtual std::string Save() = 0;
    virtual SaveableKeySource Source() const { return SaveableKeySource::SceneSave; }
    /// Tags each write of the record; "default" stands for the name of the class.
    virtual std::string Category() const { return "default"; }
};
