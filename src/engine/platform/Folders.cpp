/*
 * Keeps both folder paths in one object shared through the engine. The getters return references
 * into it, so a later Set changes what their holders see.
 */
#include "engine/platform/Folders.hpp"
#include "engine/Engine.hpp"

const std::filesystem::path& Folders::Content() { return Engine::Get().Shared<Folders>()._content; }
const std::filesystem::path& Folders::Persistent() { return Engine::Get().Shared<Folders>()._persistent; }

void Folders::Set(std::filesystem::path content, std::filesystem::path persistent)
{
    Folders& folders = Engine::Get().Shared<Folders>();
    folders._content = std::move(content);
    folders._persistent = std::move(persistent);
}
