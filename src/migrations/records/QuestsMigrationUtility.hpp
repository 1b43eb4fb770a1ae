#pragma once
#include "save/migration/MigrationAction.hpp"

/// The quests of the valley in a save document that is being migrated. A quest has a record once it has started.
class QuestsMigrationUtility {
public:
    static constexpr std::string_view homeScene = "World_2";

    /// A part of the story. The player is inside when the first quest is done and the last has not started.
    struct Range {
        std::string_view startQuestSaveKey, endQuestSaveKey;
        /// The message for players who have already passed this part.
        const char* behind = "mine metal plate started";
        const char* before = "get on the tower quest not done"; ///< the message when the player has not reached it yet
    };
    static bool IsInsideQuestsRange(Json& document, const Range& range, MigrationAction::Result& message);
    static bool IsQuestDone(Json& document, std::string_view questSaveKey);
    /// Marks a quest as not done. Returns false if it was not marked as done.
    static bool TryReopenQuest(Json& document, std::string_view questSaveKey);
};
