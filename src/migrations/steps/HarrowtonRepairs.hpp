#pragma once
#include "save/migration/MigrationAction.hpp"

// Repairs for players who were caught inside one of the two quest sequences of Harrowton. Everybody else is skipped.

/// Gives the expedition back the event that the quest sequence waits for.
struct RestoreHarrowtonExpeditionEvent final : MigrationAction {
    MigrationStatus Run(Json& document, Result& result) override;
};
struct RestoreHarrowtonLevel2ExpeditionEvent final : MigrationAction {
    MigrationStatus Run(Json& document, Result& result) override;
};

/// Lets the player enter the level again.
struct HarrowtonEnableEnter final : MigrationAction {
    MigrationStatus Run(Json& document, Result& result) override;
};
struct Harrowton2EnableEnter final : MigrationAction {
    MigrationStatus Run(Json& document, Result& result) override;
};

/// Marks the goal of the level as not reached.
struct HarrowtonDisableCompleted final : MigrationAction {
    MigrationStatus Run(Json& document, Result& result) override;
};
struct Harrowton2DisableCompleted final : MigrationAction {
    MigrationStatus Run(Json& document, Result& result) override;
};

/// Reopens the treasure quest that locks the next level.
struct LockHarrowton2QuestDisable final : MigrationAction {
    MigrationStatus Run(Json& document, Result& result) override;
};
struct LockHarrowton3QuestDisable final : MigrationAction {
    MigrationStatus Run(Json& document, Result& result) override;
};

/// Sets the expedition back to the level in which the quest sequence plays.
struct ResetHarrowtonLevel final : MigrationAction {
    MigrationStatus Run(Json& document, Result& result) override;
};
struct ResetHarrowton2Level final : MigrationAction {
    MigrationStatus Run(Json& document, Result& result) override;
};

/// If the expedition has lost its event, forgets all that the player has done in the scene.
struct ResetHarrowtonProgress final : MigrationAction {
    MigrationStatus Run(Json& document, Result& result) override;
};
