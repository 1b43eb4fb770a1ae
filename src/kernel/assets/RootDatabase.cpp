/*
 * Keeps the reference to the root database in storage shared through the engine, and finds the
 * asset by its path on first use.
 */
#include "kernel/assets/RootDatabase.hpp"
#include "engine/Engine.hpp"
#include "engine/data/Assets.hpp"

struct RootDatabaseInstance {
    Ref<Database> database;
};

Ref<Database> RootDatabase::GetRoot()
{
    Ref<Database>& root = Engine::Get().Shared<RootDatabaseInstance>().database;
    // Also runs after SetRootDatabase was given null, so that brings the authored asset back.
    if (!root) root = Assets::Find<Database>("Core Configurations/Root Database");
    return root;
}

void RootDatabase::SetRootDatabase(Database* database)
{
    Engine::Get().Shared<RootDatabaseInstance>().database = database;
}

void RootDatabase::SetRuntime(const std::shared_ptr<Asset>& asset)
{
    if (const Ref<Database> root = GetRoot()) root->SetRuntime(asset);
}
