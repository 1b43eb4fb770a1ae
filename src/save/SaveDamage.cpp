/*
 * Logs each damaged key once and, at the first report, has the save method keep its backup,
 * provided that the configuration is there and yields a method.
 */
#include "save/SaveDamage.hpp"
#include "engine/Engine.hpp"
#include "engine/object/Guard.hpp"
#include "kernel/assets/RootDatabase.hpp"
#include "save/storage/SaveMethodConfig.hpp"

void SaveDamage::Report(std::string_view key, const std::string& line)
{
    auto& keys = Engine::Get().Shared<SaveDamage>()._keys;
    if (!keys.emplace(key).second) return;
    Log::Error(line.empty() ? "The save is damaged at " + std::string(key) : line);
    if (keys.size() > 1 || !RootDatabase::Get<SaveMethodConfig>()) return;
    if (SaveMethod* const method = SaveMethodConfig::GetMethod()) Guard(*method, [method] { method->KeepBackup(); });
}
