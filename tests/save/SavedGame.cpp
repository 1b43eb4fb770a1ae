/*
 * Builds a small game out of JSON files in a new folder, runs it frame by frame, and reads back
 * what it has saved and logged. Content and saves lie in separate folders beneath it, and Start
 * replaces the engine but not the folders, so a test can change the content and find the old saves
 * again. TestCounter is the object in the world that loads and saves a record.
 */
#include "save/SavedGame.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/object/Asset.hpp"
#include "engine/platform/Files.hpp"
#include "engine/platform/Folders.hpp"
#include "engine/time/Jobs.hpp"
#include "save/document/GlobalSave.hpp"
#include "save/migration/MigrationAction.hpp"
#include "support/NewFolder.hpp"
#include <algorithm>

namespace {
struct NoMigrations final : Asset, IMigrationConfig {
    DESCRIBED(NoMigrations);
    std::vector<std::shared_ptr<MigrationAction>> SetupConfig() const override { return {}; }
};
DESCRIBE(NoMigrations) {}
}

SavedGame::SavedGame() : folder(NewFolder()), file(folder / "data/Saves/save_default.json")
{
    WriteContent("game.json", R"({ "version": "1.0", "scenes": ["Preload", "World"] })");
    // The names listed here have to match those of the assets written next.
    WriteContent("assets/Core Configurations/database.json", R"([ { "name": "Root Database", "Database": { "_data": [
        { "_data": "Save Method" }, { "_data": "Migrations" }, { "_data": "Categories" } ] } } ])");
    WriteContent("assets/saves.json", R"([
        { "name": "Save Method", "SaveMethodConfig": { "_saveMethod": { "PersistantFolderSave": {} } } },
        { "name": "Migrations", "NoMigrations": {} },
        { "name": "Categories", "SaveKeysCategoryMap": {} } ])");
    WriteContent("scenes/Preload.json", R"({ "objects": [] })");
    FillWorld("", "");
}

SavedGame::~SavedGame()
{
    // The engine saves as it ends, so it goes before the folder does. It also writes to log, which
    // as the later member would otherwise be destroyed first.
    engine.reset();
    std::filesystem::remove_all(folder);
}

void SavedGame::FillWorld(const std::string& objects, const std::string& keys) const
{
    WriteContent("scenes/World.json", R"({ "objects": [ { "id": "services", "name": "Services", "components": [
        { "DiNodeExternal": { "_references": [ { "dependency": "@services:SaveService" },
                                               { "dependency": "@services:SceneSaveKeysContainer" } ] } },
        { "SaveService": {} }, { "SceneSaveKeysContainer": { "_keyComponentBinding": {)" +
                                          keys + "} } } ] }" + (objects.empty() ? "" : ",") + objects + " ] }");
}

void SavedGame::WriteContent(const std::string& path, const std::string& text) const
{
    Files::Write(folder / "content" / path, text);
}

void SavedGame::Start(std::string_view scene)
{
    // Assigning alone would build the new engine while the old one still lives. The log is cleared
    // after this, so what the old game says at its end is not counted.
    engine.reset();
    log.clear();
    engine = std::make_unique<Engine>();
    Log::AddSink([this](const Log::Message& message) { log.push_back(message); });
    Folders::Set(folder / "content", folder / "data");
    Scenes::Start(scene);
}

void SavedGame::Run(int frames)
{
    for (; frames > 0; --frames) {
        // Work begun in one frame is finished before the next, so a number of frames reaches the
        // same stage on a slow machine as on a fast one. What the last frame begins may still be
        // under way.
        Jobs::WaitForAll();
        engine->RunFrame(0.02);
    }
}

std::string SavedGame::Saved(const std::string& scene, const std::string& key) const
{
    GlobalSave save = GlobalSave::Read(Files::Read(file));
    const SceneSave* const part = scene.empty() ? &save.ExternalSaves() : save.GetSceneSave(scene);
    const auto* const text = part ? part->saveDatas.Find(key) : nullptr;
    return text ? text->value() : "none";
}

int SavedGame::CountLogged(Log::Level level, std::string_view text) const
{
    // An empty text is found in each message, so it counts the whole level.
    return int(std::count_if(log.begin(), log.end(), [&](const Log::Message& message) {
        return message.level == level && message.text.find(text) != std::string::npos;
    }));
}

DESCRIBE(TestCounter::SaveData) { FIELDS(count); }
DESCRIBE(TestCounter) { FIELDS(data, asksForItsRecord, isExternal, category, countAtTheEnd); }

void TestCounter::OnWake()
{
    // The key has to be set before LoadData looks for the record.
    if (isExternal && !SaveableExtension::HasSave(*this)) SaveableExtension::SetKey(*this, Owner().name);
    SaveData stored;
    if (asksForItsRecord && SaveableExtension::LoadData(*this, stored)) data = stored;
}

void TestCounter::OnDestroyed()
{
    if (countAtTheEnd == 0) return;
    // Set before ForceSave, so that the record written holds it.
    data.count = countAtTheEnd;
    SaveableExtension::ForceSave(*this);
}
