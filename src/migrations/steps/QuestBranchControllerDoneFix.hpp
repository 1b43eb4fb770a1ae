#pragma once
#include "save/migration/MigrationAction.hpp"

/// Marks the first quest branch of Vadaderi as done for players who have done its last quest.
class QuestBranchControllerDoneFix final : public MigrationAction {
public:
    MigrationStatus Run(Json& document, Result& result) override;
};
