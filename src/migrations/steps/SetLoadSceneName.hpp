#pragma once
#include "save/migration/MigrationAction.hpp"

/// Decides in which scene the game goes on.
class SetLoadSceneName : public MigrationAction {
public:
    explicit SetLoadSceneName(std::string_view name) : _name(name) {}
    MigrationStatus Run(Json& document, Result& result) override;

private:
    const std::string _name;
};

/// Decides it only for a player inside the first quest sequence of Harrowton.
class SetLoadSceneNameHarrowton final : public SetLoadSceneName {
public:
    using SetLoadSceneName::SetLoadSceneName;
    MigrationStatus Run(Json& document, Result& result) override;
};

/// Who would wake up in Harrowton, though no event is on there, goes home.
class RestoreHarrowtonSceneBug final : public MigrationAction {
public:
    MigrationStatus Run(Json& document, Result& result) override;
};
