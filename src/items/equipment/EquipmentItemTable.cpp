/*
 * Reads and writes the equipment numbers as JSON, with one object for each item and, within it,
 * one for each level. ImportJSON first turns the whole text into rows, so a text that fails to
 * parse changes nothing. Only then does KeepOtherTiers add the stored tiers that the text leaves
 * out, and each row goes into the table. ExportJSON goes the other way and skips what has no
 * numbers.
 */
#include "items/equipment/EquipmentItemTable.hpp"
#include "config/tables/RuntimeMoravixTableImporter.hpp"
#include "config/tables/TableSourceExporter.hpp"
#include "engine/data/Json.hpp"
#include "kernel/utilities/KeyText.hpp"
#include <charconv>
#include <limits>

DESCRIBE(EquipmentItemTableRow) { FIELDS(name, magnitudes); }
DESCRIBE(EquipmentItemTableData) { FIELDS(_list); }
DESCRIBE(EquipmentItemTable) { FIELDS(_table, _versionData, _versionConfig); }

class EquipmentItemTableImporter final
    : public RuntimeMoravixTableImporter<EquipmentItemTableData, EquipmentItemTableRow> {
public:
    DESCRIBED(EquipmentItemTableImporter);
};
DESCRIBE(EquipmentItemTableImporter) {}

class EquipmentItemTableExporter final : public TableSourceExporter<EquipmentItemTableRow> {
public:
    DESCRIBED(EquipmentItemTableExporter);
};
DESCRIBE(EquipmentItemTableExporter) {}

static constexpr std::string_view levelPrefix = "level_";

/// Reads "level_2" and "2" as tier 1.
static std::optional<int> ReadTier(std::string_view levelKey)
{
    if (levelKey.starts_with(levelPrefix)) levelKey.remove_prefix(levelPrefix.size());
    int number = 0;
    const char* const end = levelKey.data() + levelKey.size();
    const auto [stop, error] = std::from_chars(levelKey.data(), end, number);
    // The whole rest of the key must be a number that fits an int: "level_2x" and a bare "level_"
    // give no tier, and ImportJSON passes over such a level.
    if (error != std::errc() || stop != end) return std::nullopt;
    // Zero and negative numbers all become -1, and the subtraction cannot overflow even for the
    // lowest int.
    return std::max(number, 0) - 1;
}

static float LeastOf(VariableMagnitude magnitude)
{
    using enum VariableMagnitude;
    switch (magnitude) {
    case Damage:
    case Weapon_VG_Power:
    case Weapon_VG_EnergyCapacity:
    case Weapon_VG_RefillEnergyPerSec:
    case Weapon_VG_ResourceCapacity:
    case Weapon_VG_MoveSpeed:
    case Weapon_VG_RotateSpeed:
    case Weapon_Flamethrower_Damage:
    case Weapon_Flamethrower_FuelCapacity:
    case Weapon_Flamethrower_MovementSpeedMultiplier:
    case Weapon_Flamethrower_RotationSpeedMultiplier:
        return 0.1f; // a tool without strength, fuel or speed would end the story
    case Camera_Offset_X:
    case Camera_Offset_Y:
    case Camera_Offset_Z:
    case DisplayEquipSlotOrder:
        // These may be negative. lowest() is the most negative float, while min() would be the
        // smallest positive normal one.
        return std::numeric_limits<float>::lowest();
    default:
        // A new magnitude lands here until it gets a case of its own, so one that may be negative
        // has to be listed above.
        return 0;
    }
}

static LevelMagnitude::Numbers ReadNumbers(const std::string& item, const Json& level)
{
    LevelMagnitude::Numbers numbers;
    for (const auto& [name, value] : level.Members()) {
        VariableMagnitude magnitude{};
        float number = 0;
        // Only the name is guarded: an unknown one costs a log line and its number, and the rest
        // of the level is still read.
        try {
            CellText::Read(name, magnitude);
        } catch (const std::invalid_argument& error) {
            Log::Info("Для предмета " + item + " магнитуду " + name + " не удалось импротировать + " + error.what());
            continue;
        }
        CellText::Read(value.ToText(), number, LeastOf(magnitude), CellText::Most::count);
        numbers.emplace_back(magnitude, number);
    }
    return numbers;
}

static void KeepOtherTiers(std::vector<LevelMagnitude>& tiers, const std::vector<LevelMagnitude>& oldTiers)
{
    // The check below looks at the imported tiers alone, so two old entries with the same
    // LevelIndex both stay. Imported tier 1 and old tiers 0, 1 and 2 end as old 0, new 1, old 2.
    const std::vector<LevelMagnitude> newTiers = tiers;
    for (const LevelMagnitude& old : oldTiers)
        if (std::none_of(newTiers.begin(), newTiers.end(),
                         [&](const LevelMagnitude& tier) { return tier.LevelIndex == old.LevelIndex; }))
            tiers.push_back(old);
    std::stable_sort(tiers.begin(), tiers.end(), [](const LevelMagnitude& first, const LevelMagnitude& second) {
        return first.LevelIndex < second.LevelIndex;
    });
}

void EquipmentItemTableData::ImportJSON(std::string_view data)
{
    const Json items = Json::Parse(data);
    std::vector<EquipmentItemTableRow> rows;
    for (const auto& [item, levels] : items.Members()) {
        EquipmentItemTableRow& row = rows.emplace_back();
        row.name = item;
        for (const auto& [key, level] : levels.Members())
            if (const auto tier = ReadTier(key)) {
                // An empty level object still makes an entry, so it clears the old numbers of that
                // tier instead of keeping them.
                LevelMagnitude& numbers = row.magnitudes.emplace_back();
                numbers.LevelIndex = *tier;
                numbers.SetArray(ReadNumbers(item, level));
            }
    }
    for (EquipmentItemTableRow& row : rows) {
        KeepOtherTiers(row.magnitudes, GetRow(row.name).magnitudes);
        InsertRow(row, InsertType::AddOrUpdate);
    }
}

std::string EquipmentItemTableData::ExportJSON() const
{
    Json items = Json::Object();
    for (const EquipmentItemTableRow& row : _list) {
        Json levels = Json::Object();
        for (const LevelMagnitude& tier : row.magnitudes) {
            Json numbers = Json::Object();
            for (const auto& number : tier.magnitudes()) numbers.Set(TextOfKey(number.magnitude()), number.value());
            const std::string key = std::string(levelPrefix) + std::to_string(tier.LevelIndex + 1);
            // An empty tier is left out, so importing this text elsewhere does not clear the
            // numbers of that tier there.
            if (!tier.magnitudes().empty()) levels.Set(key, std::move(numbers));
        }
        if (!levels.Members().empty()) items.Set(row.name, std::move(levels));
    }
    return items.WriteIndented();
}
