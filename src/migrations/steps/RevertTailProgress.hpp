#pragma once
#include "save/migration/MigrationAction.hpp"

/// Tells everybody of the update 1.5. Who had done the quests at the end of the line before it is set back to where the
/// new ones begin, with an apology.
class RevertTailProgress final : public MigrationAction {
public:
    explicit RevertTailProgress(std::string snapshot) : _snapshot(std::move(snapshot)) {}
    MigrationStatus Run(Json& document, Result& result) override;

private:
    const std::string _snapshot;
};
