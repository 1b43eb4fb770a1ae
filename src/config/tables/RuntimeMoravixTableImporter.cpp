/*
 * Chooses between the remote text and an override, imports it and returns it only if the import
 * ran to its end. The helpers serve that import: they log success, report errors to the log and to
 * analytics, name a target object and decide whether a scene object is searched for targets.
 */
#include "config/tables/RuntimeMoravixTableImporter.hpp"
#include "engine/platform/Log.hpp"
#include "sdk/MoravixSdk.hpp"
#include <algorithm>

DESCRIBE(MoravixTableImporter)
{
    FIELDS(_moravixFieldName, _importTarget, _importTargetTypeFilters, _targetsList, _debugLogJson);
}

std::string MoravixTableImporter::Import(const std::string& overrideConfig)
{
    // Asked for even when there is an override: if the remote configuration lacks the field, a
    // pinned text is not imported either.
    const std::optional<std::string> remote = MoravixSdk::Get().GetConfigText(_moravixFieldName);
    if (!remote) {
        Log::Warning("Поле для ремоутов в moravix app не найдено: " + _moravixFieldName);
        return {};
    }
    // Refers to one of two strings that both outlive this call, so a large table is not copied.
    const std::string& json = overrideConfig.empty() ? *remote : overrideConfig;
    if (json.empty()) {
        Log::Warning(_moravixFieldName + " - Json данные null");
        return {};
    }
    bool isImported = false;
    Try("", [&] {
        ImportTable(json);
        // Reached only if `ImportTable` does not throw. Otherwise the result is empty, and
        // `RemoteConfigs` caches nothing.
        isImported = true;
    });
    return isImported ? json : "";
}

void MoravixTableImporter::LogImport(std::size_t targetCount, const std::string& json) const
{
    Log::Info("Remote config " + _moravixFieldName +
              " succesfully imported. Target Objects Count: " + std::to_string(targetCount));
    if (_debugLogJson) Log::Info(_moravixFieldName + ":" + json);
}

void MoravixTableImporter::ReportError(const std::string& rowKey, const std::exception& error) const
{
    const std::string description = TypeInfo::ReadableName(typeid(error)) + ": " + error.what();
    if (!rowKey.empty()) Log::Error(rowKey);
    Log::Error(_moravixFieldName + ": " + description);
    // The row key goes in front of the description, as in "row: type: message", and is left out
    // when the error concerns no single row.
    MoravixSdk::Get().TrackEvent("mx_load_remote_error", {},
                                 {_moravixFieldName, (rowKey.empty() ? "" : rowKey + ": ") + description});
}

// A component goes by the name of the object it sits on. Anything else must be an asset, or the
// cast throws std::bad_cast.
const std::string& MoravixTableImporter::GetName(const Object& target)
{
    if (const auto* component = dynamic_cast<const Component*>(&target)) return component->Owner().name;
    return dynamic_cast<const Asset&>(target).name;
}

bool MoravixTableImporter::IsSearched(const SceneObject& object) const
{
    // Compares exact class names, so a class derived from a listed one does not match.
    const auto isListed = [this](const auto& component) {
        const std::string& type = component->GetType().name;
        return std::find(_importTargetTypeFilters.begin(), _importTargetTypeFilters.end(), type) !=
               _importTargetTypeFilters.end();
    };
    const auto& components = object.GetComponents();
    // Without filters every object is searched; otherwise one listed component is enough.
    return _importTargetTypeFilters.empty() || std::any_of(components.begin(), components.end(), isListed);
}
