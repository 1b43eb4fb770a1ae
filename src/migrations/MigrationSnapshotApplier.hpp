#pragma once
#include "save/migration/MigrationAction.hpp"

/// Replaces chosen entries of a save by authored texts. The snapshot is shaped like a save:
///     { "External": { "key": "text" }, "World_2": { "saveDatas": { "key": "text" } } }
/// The migration fails if the save lacks one of the scenes.
class MigrationSnapshotApplier final : public MigrationAction {
public:
    MigrationSnapshotApplier(std::string jsonSnapshot, bool canAddNewEntry);
    MigrationStatus Run(Json& document, Result& result) override;

private:
    /// If the entry changes, adds a line about it to `info`.
    void TryInsertSave(Json& entries, const std::string& key, const std::string& data, std::string& info) const;

    const std::string _jsonSnapshot;
    const bool _canAddNewEntry;
};
