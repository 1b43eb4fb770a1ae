#pragma once
#include "save/migration/MigrationAction.hpp"
#include "save/migration/StoredRecord.hpp"

/// The expedition to Harrowton in a save document that is being migrated. Two sequences of quests lead there, one to
/// each of its first two levels.
class HarrowtonMigrationHelper {
public:
    static constexpr std::string_view scene = "Expedition Harrowton";

    // Whether the player is inside the first or the second sequence. If not, `message` says why.
    static bool IsInHarrowtonSequence(Json& document, MigrationAction::Result& message);
    static bool IsInHarrowton_2_Sequence(Json& document, MigrationAction::Result& message);

    static StoredRecord OpenExpedition(Json& document);
    /// Whether the expedition has a record, but lacks its event: the special level that a quest has started.
    static bool HasLostItsEvent(Json& document);
};
