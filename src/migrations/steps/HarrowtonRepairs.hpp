#pragma once
#include "save/migration/MigrationAction.hpp"

// Repairs for players who were caught inside one of the two quest sequences of Harrowton. Everybody else is skipped.

/// The expedition gets back the event that the sequence waits for.
struct RestoreHarrowtonExpeditionEvent final : MigrationAction {
    MigrationStatus Run(Json& document, Result& result) override;
};
struct RestoreHarrowtonLevel2ExpeditionEvent final : MigrationAction {
    MigrationStatus Run(Json& document, Result& result) override;
};

/// He may enter again.
struct HarrowtonEnableEnter final : MigrationAction {
    MigrationStatus Run(Json& document, Result& result) override;
};
struct Harrowton2EnableEnter final : MigrationAction {
    MigrationStatus Run(Json& document, Result& result) override;
};

/// The goal is still to be reached.
struct HarrowtonDisableCompleted final : MigrationAction {
    MigrationStatus Run(Json& document, Result& result) override;
};
struct Harrowton2DisableCompleted final : MigrationAction {
    MigrationStatus Run(Json& document, Result& result) override;
};

/// The treasure quest that locks the next level is still to be done.
struct LockHarrowton2QuestDisable final : MigrationAction {
    MigrationStatus Run(Json& document, Result& result) override;
};
struct LockHarrowton3QuestDisable final : MigrationAction {
    MigrationStatus Run(Json& document, Result& result) override;
};

/// Back to the level in which the sequence plays.
struct ResetHarrowtonLevel final : MigrationAction {
    MigrationStatus Run(Json& document, Result& result) override;
};
struct ResetHarrowton2Level final : MigrationAction {
    MigrationStatus Run(Json& document, Result& result) override;
};

/// Without an event, all that he has done in the scene is forgotten.
struct ResetHarrowtonProgress final : MigrationAction {
    MigrationStatus Run(Json& document, Result& result) override;
};
