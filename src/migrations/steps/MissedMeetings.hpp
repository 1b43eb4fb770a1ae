#pragma once
#include "save/migration/MigrationAction.hpp"

// Repairs for players who rode off before the story sent them, and so missed whom they were to meet there.

/// Leads him to his dog's garage again, if he had to leave it without the smith's tools.
struct LeadBackToTheDog final : MigrationAction {
    MigrationStatus Run(Json& document, Result& result) override;
};

/// Frees the trader from the sand of Loneranch, if he already lives in the valley.
struct FreeTheTraderAtHome final : MigrationAction {
    MigrationStatus Run(Json& document, Result& result) override;
};
