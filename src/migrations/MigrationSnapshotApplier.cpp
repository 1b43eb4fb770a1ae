/*
 * Run walks through the parsed snapshot, finds the matching entries in the save and hands each
 * wanted text to TryInsertSave. That method writes only real changes and notes them in `info`,
 * which then serves both as the message and as the sign that something was applied.
 */
#include "migrations/MigrationSnapshotApplier.hpp"

MigrationSnapshotApplier::MigrationSnapshotApplier(std::string jsonSnapshot, bool canAddNewEntry)
    : _jsonSnapshot(std::move(jsonSnapshot)), _canAddNewEntry(canAddNewEntry)
{}

MigrationAction::MigrationStatus MigrationSnapshotApplier::Run(Json& document, Result& result)
{
    std::string info;
    const auto insertAll = [&](Json& entries, const Json& wanted) {
        for (const auto& [key, value] : wanted.Members()) TryInsertSave(entries, key, value.ToText(), info);
    };
    const Json snapshot = Json::Parse(_jsonSnapshot);
    for (const auto& [name, part] : snapshot.Members()) {
        if (name == "External") {
            insertAll(GetExternalSavesToken(document), part);
            continue;
        }
        Json* const entries = GetSceneSavesToken(document, name);
        if (!entries) throw std::runtime_error("The snapshot names a scene that the save lacks: " + name);
        // A scene's part has one level more than "External". The name of the group is not used:
        // all groups go into the same entries.
        for (const auto& group : part.Members()) insertAll(*entries, group.value);
    }
    result = info.empty() ? "Not founded keys to apply" : info;
    return AppliedIf(!info.empty());
}

void MigrationSnapshotApplier::TryInsertSave(Json& entries, const std::string& key, const std::string& data,
                                             std::string& info) const
{
    const Json* const stored = entries.Find(key);
    // An entry with the same text is left alone, so a second run reports no change. A missing
    // entry is added only if `_canAddNewEntry` allows it.
    if (stored ? stored->ToText() == data : !_canAddNewEntry) return;
    info += (stored ? "Apply token with key: " : "Add token with key: ") + key + " || ";
    entries.Set(key, data);
}
