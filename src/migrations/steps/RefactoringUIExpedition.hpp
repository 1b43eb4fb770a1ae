#pragma once
#include "save/migration/MigrationAction.hpp"

/// What the former map screen remembered goes to the two services that have taken its place.
class RefactoringUIExpedition final : public MigrationAction {
public:
    MigrationStatus Run(Json& document, Result& result) override;
};
