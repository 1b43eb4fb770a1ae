#pragma once
#include "save/migration/MigrationAction.hpp"

/// The quests of the valley in a save document that is being migrated. A quest has a record once it has started.
class QuestsMigrationUtility {
public:
    static constexpr std::string_view homeScene = "World_2";

    /// He is inside when the first quest is done and the last has not started.
    struct Range {
        std::string_view startQuestSaveKey, endQuestSaveKey;
        const char* behind = "mine metal plate started";        ///< the message when he has left it
        const char* before = "get on the tower quest not done"; ///< and when he has not come to it
    };
    static bool IsInsideQuestsRange(Json& document, const Range& range, MigrationAction::Result& message);
    static bool IsQuestDone(Json& document, std::string_view questSaveKey);
    /// False when it was not done.
    static bool TryReopenQuest(Json& document, std::string_view questSaveKey);
};
