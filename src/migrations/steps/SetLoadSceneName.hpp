#pragma once
#include "save/migration/MigrationAction.hpp"

/// Sets the scene in which the player finds himself when the save is loaded.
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

/// If the expedition has lost its event, a save from Harrowton is loaded at home instead.
class RestoreHarrowtonSceneBug final : public MigrationAction {
public:
    MigrationStatus Run(Json& document, Result& result) override;
};
