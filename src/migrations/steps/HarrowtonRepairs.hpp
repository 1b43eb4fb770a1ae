#pragma once
#include "save/migration/MigrationAction.hpp"

// Repairs for players who were caught inside one of the two quest sequences of Harrowton. Everybody else is skipped.

/// Gives the expedition its event back: the special level in which the quest sequence goes on.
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

/// Marks a treasure quest as not done, so that it locks the next level again.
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
