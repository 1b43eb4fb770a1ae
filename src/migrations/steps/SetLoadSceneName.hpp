#pragma once
#include "save/migration/MigrationAction.hpp"

/// Sets the scene in which the game goes on.
class SetLoadSceneName : public MigrationAction {
public:
    explicit SetLoadSceneName(std::string_view name) : _name(name) {}
    MigrationStatus Run(Json& document, Result& result) override;

private:
    const std::string _name;
};

/// Like `SetLoadSceneName`, but only for a player inside the first quest sequence of Harrowton.
class SetLoadSceneNameHarrowton final : public SetLoadSceneName {
public:
    using SetLoadSceneName::SetLoadSceneName;
    MigrationStatus Run(Json& document, Result& result) override;
};

/// Sends a player home if the game would go on in Harrowton while there is no event there.
class RestoreHarrowtonSceneBug final : public MigrationAction {
public:
    MigrationStatus Run(Json& document, Result& result) override;
};
