#pragma once
#include "save/migration/MigrationAction.hpp"

/// Older saves of Harrowton have the record of one level only. Moves that record to its place in today's list of all
/// levels.
class TransferCurrentExpeditionEventData final : public MigrationAction {
public:
    MigrationStatus Run(Json& document, Result& result) override;
};
