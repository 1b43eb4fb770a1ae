#pragma once
#include "save/migration/MigrationAction.hpp"

/// The first quest branch of Vadaderi is marked as done for those who have passed its last quest.
class QuestBranchControllerDoneFix final : public MigrationAction {
public:
    MigrationStatus Run(Json& document, Result& result) override;
};
