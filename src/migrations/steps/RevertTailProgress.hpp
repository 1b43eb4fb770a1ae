#pragma once
#include "save/migration/MigrationAction.hpp"

/// Sends all players the news of update 1.5. The update has replaced the last quests. Players who had done the old
/// quests are set back to the first new quest, and get an apology.
class RevertTailProgress final : public MigrationAction {
public:
    explicit RevertTailProgress(std::string snapshot) : _snapshot(std::move(snapshot)) {}
    MigrationStatus Run(Json& document, Result& result) override;

private:
    const std::string _snapshot;
};
