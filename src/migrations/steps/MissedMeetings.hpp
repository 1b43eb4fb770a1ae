#pragma once
#include "save/migration/MigrationAction.hpp"

// Repairs for players who rode off before the story sent them: so that they still meet whom they have missed there, and
// nobody who lives at home by now.

/// Leads him to his dog's garage again, if he had to leave it without the smith's tools.
struct LeadBackToTheDog final : MigrationAction {
    MigrationStatus Run(Json& document, Result& result) override;
};

/// Frees the trader from the sand of Loneranch, if he already lives in the valley.
struct FreeTheTraderAtHome final : MigrationAction {
    MigrationStatus Run(Json& document, Result& result) override;
};

/// Leads him on from his dog's garage, if he has ridden home with the dog, but without the smith's tools.
struct LeaveTheEmptyGarage final : MigrationAction {
    MigrationStatus Run(Json& document, Result& result) override;
};
