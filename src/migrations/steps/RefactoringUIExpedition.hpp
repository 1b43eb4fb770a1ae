#pragma once
#include "save/migration/MigrationAction.hpp"

/// Moves what the former map screen had saved to the two services that have replaced it.
class RefactoringUIExpedition final : public MigrationAction {
public:
    MigrationStatus Run(Json& document, Result& result) override;
};
