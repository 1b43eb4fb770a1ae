/*
 * Fills the described fields from "game.json" while the object is constructed, so text that can't
 * be parsed makes the construction throw.
 */
#include "engine/data/GameFile.hpp"
#include "engine/Engine.hpp"
#include "engine/data/ContentFile.hpp"
#include "engine/data/ContentReader.hpp"

DESCRIBE(GameFile) { FIELDS(version, scenes, layers); }

GameFile::GameFile()
{
    ContentFile("game.json").Read([this](const Json& json) {
        ContentReader().ReadMembers(TypeInfo::Of(typeid(GameFile)), this, json);
    });
}

const GameFile& GameFile::Get() { return Engine::Get().Shared<GameFile>(); }
