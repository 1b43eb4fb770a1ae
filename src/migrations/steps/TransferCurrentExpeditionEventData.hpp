#pragma once
#include "save/migration/MigrationAction.hpp"

/// Harrowton once kept a record of one level only. This moves that record to its place in the list of all levels.
class TransferCurrentExpeditionEventData final : public MigrationAction {
public:
    MigrationStatus Run(Json& document, Result& result) override;
};
