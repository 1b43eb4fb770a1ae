/*
 * Converts the list of settings to JSON text and back. `Write` stores the class name of each
 * setting, wrapped in a fixed prefix and suffix, with its level. `Read` unwraps the name and
 * creates an object of that class through the type registry, so renaming a class makes its stored
 * entries unknown.
 */
#include "config/settings/GameSettingsData.hpp"
#include "engine/data/Json.hpp"

DESCRIBE(GameSettingsData) { FIELDS(GameSettings); }

// Part of the save format: with other texts here, `Read` would drop every entry of an existing
// save.
static const std::string settingNamePrefix = "Core.Features.GameSettings.", settingNameSuffix = ", GameSettings";

std::string GameSettingsData::Write() const
{
    Json list = Json::List();
    for (const auto& setting : GameSettings) {
        Json& entry = list.Items().emplace_back(Json::Object());
        entry.Set("$type", settingNamePrefix + setting->GetType().name + settingNameSuffix);
        entry.Set("Level", setting->Level);
    }
    Json data = Json::Object();
    data.Set("GameSettings", std::move(list));
    return data.Write();
}

static std::shared_ptr<IGameSetting> MakeStoredSetting(std::string_view name)
{
    if (!name.starts_with(settingNamePrefix) || !name.ends_with(settingNameSuffix)) return nullptr;
    name.remove_prefix(settingNamePrefix.size());
    // Cuts at the comma: "Core.Features.GameSettings.DPIScale, GameSettings" gives "DPIScale".
    const TypeInfo* const type = TypeInfo::Find(name.substr(0, name.find(',')));
    // The name comes from the save and may belong to any registered class, so the base is checked
    // before the cast below.
    if (!type || !type->create || !type->IsA(typeid(IGameSetting))) return nullptr;
    return {static_cast<IGameSetting*>(type->create()), EndOwned};
}

std::optional<GameSettingsData> GameSettingsData::Read(std::string_view text)
{
    try {
        const Json stored = Json::Parse(text);
        const Json* const list = stored.Find("GameSettings");
        // A missing list counts as unreadable, while an empty list gives valid data without
        // settings.
        if (!list) return {};
        GameSettingsData data;
        for (const Json& entry : list->Items()) {
            const Json *const name = entry.Find("$type"), *const level = entry.Find("Level");
            std::shared_ptr<IGameSetting> setting = name ? MakeStoredSetting(name->AsText()) : nullptr;
            // An entry without a level keeps the default level of its class.
            if (setting && level) setting->Level = level->AsInt();
            if (setting) data.GameSettings.push_back(std::move(setting));
        }
        return data;
    } catch (const JsonError&) {
        return {};
    }
}
