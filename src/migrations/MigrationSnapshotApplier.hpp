#pragma once
#include "save/migration/MigrationAction.hpp"

/// Brings chosen entries to authored texts. The snapshot is shaped like the document:
///     { "External": { "key": "text" }, "World_2": { "saveDatas": { "key": "text" } } }
/// A scene that the document lacks fails the run.
class MigrationSnapshotApplier final : public MigrationAction {
public:
    MigrationSnapshotApplier(std::string jsonSnapshot, bool canAddNewEntry);
    MigrationStatus Run(Json& document, Result& result) override;

private:
    /// `info` is extended when the entry changes.
    void TryInsertSave(Json& entries, const std::string& key, const std::string& data, std::string& info) const;

    const std::string _jsonSnapshot;
    const bool _canAddNewEntry;
};
