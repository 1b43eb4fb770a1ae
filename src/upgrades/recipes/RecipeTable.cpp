/*
 * Converts between the JSON balance table and rows of recipe levels. Reading goes from recipe to
 * level to cell: a cell's name decides whether it is a switch, craft count, timer, condition or
 * price, and the finished row is merged with the levels already stored. Writing builds the same
 * cell names again, so a change of format has to be made on both sides. Keys count levels from 1,
 * `LevelIndex` from 0. `UpgradeRecipe` exchanges such rows through its `Import` and `Export`.
 */
#include "upgrades/recipes/RecipeTable.hpp"
#include "config/tables/CellText.hpp"
#include "config/tables/RuntimeMoravixTableImporter.hpp"
#include "config/tables/TableSourceExporter.hpp"
#include "items/elements/InventoryRoot.hpp"
#include "kernel/assets/RootDatabase.hpp"
#include "kernel/utilities/StringUtilities.hpp"
#include <algorithm>
#include <charconv>

DESCRIBE(RecipeTableRow) { FIELDS(name, slots); }
DESCRIBE(RecipeTableData) { FIELDS(_list); }
DESCRIBE(RecipeTable) { FIELDS(_table, _versionData, _versionConfig); }

class RecipeTable::Importer final : public RuntimeMoravixTableImporter<Table, TableRow> {
public:
    DESCRIBED(Importer);
};

DESCRIBE(RecipeTable::Importer) {}

class TableRecipeSourceExporter final : public TableSourceExporter<RecipeTableRow> {
public:
    DESCRIBED(TableRecipeSourceExporter);
};
DESCRIBE(TableRecipeSourceExporter) {}

// Used for both reading and writing, so a switch added here works in both directions.
static constexpr std::pair<const char*, bool UpgradeRecipe::Info::*> recipeSwitchCells[] = {
    {"show get resources", &UpgradeRecipe::Info::showGetResources},
    {"show iap skip timers", &UpgradeRecipe::Info::showIAPSkipTimers},
    {"show skip timers", &UpgradeRecipe::Info::showSkipTimers}};

// ---- Reading

/// Reads "level_2" and "2" as index 1.
static std::optional<int> ReadRecipeLevelIndex(const std::string& key)
{
    const std::string digits = StringUtilities::Replace(key, "level_", "");
    const char* const end = digits.data() + digits.size();
    int number = 0;
    // The whole rest must be a number, so "2a" gives none. "0" is accepted and yields -1, which
    // `UpgradeRecipe::Import` rejects.
    const auto [stop, error] = std::from_chars(digits.data(), end, number);
    if (error != std::errc() || stop != end) return std::nullopt;
    // The lower bound keeps the subtraction from overflowing when the key holds the smallest int.
    return std::max(number, -std::numeric_limits<int>::max()) - 1;
}

static void ReadRecipeCost(UpgradeRecipe::Info& info, const std::string& itemName, const std::string& count)
{
    UpgradeRecipe::Recipe entry{RootDatabase::Get<InventoryRoot>()->FindElement(itemName)};
    // An unknown item is logged and left out of the price, but the import goes on.
    if (!entry.item) return Log::Error("Элемент с ключем не найден: " + itemName);
    CellText::Read(count, entry.count, 0, CellText::Most::count);
    info.recipe.push_back(entry);
}

static void ReadRecipeCondition(UpgradeRecipe::Info& info, const std::string& kind, const std::string& text)
{
    const std::size_t bar = text.find('|');
    const std::string type = bar == text.npos ? "" : text.substr(0, bar);
    // "Workshop|1" gives the type "Workshop" and the value "1"; text after a second bar is
    // dropped. Without a second bar, the computed length exceeds what is left, and `substr` stops
    // at the end.
    const std::string value = bar == text.npos ? "" : text.substr(bar + 1, text.find('|', bar + 1) - bar - 1);
    if (const auto condition = IUP_Condition::FromCell(kind, type, value)) info.conditions.push_back(condition);
}

/// Returns false when the cell's name makes no sense.
static bool ReadRecipeCell(UpgradeRecipe::Info& info, const std::string& name, const std::string& text)
{
    for (const auto& [cell, member] : recipeSwitchCells)
        if (name == cell) {
            CellText::Read(text, info.*member);
            return true;
        }
    // A cell name has at most one bar, between its number and its key. A second one makes
    // `ImportRows` stop.
    if (std::ranges::count(name, '|') > 1) return false;

    // "0|Plank" gives "Plank". Without a bar, npos + 1 wraps to 0 and the whole name is taken.
    const std::string lastPart = name.substr(name.find('|') + 1);
    if (name == "craft count") {
        // The mere presence of the cell marks the level as a craft; `UpgradeRecipe::Import` takes
        // the count only if its own level is one too.
        info.addCraftItem = true;
        CellText::Read(text, info.craftItem.count, 1, CellText::Most::count);
    } else if (name == "timer") {
        float seconds = 0;
        CellText::Read(text, seconds, 0, CellText::Most::seconds);
        info.SetTimer(seconds);
    } else if (name.find("condition") != name.npos) {
        ReadRecipeCondition(info, lastPart, text);
    } else {
        ReadRecipeCost(info, lastPart, text);
    }
    return true;
}

static bool ReadRecipeLevel(UpgradeRecipe::Info& info, const Json& level)
{
    // The map sorts cells by name, so the number before the bar sets the order of prices and
    // conditions. It sorts as text: "10|" comes before "2|".
    std::map<std::string, std::string> cellsByName;
    for (const auto& [name, value] : level.Members()) cellsByName[name] = value.ToText();
    for (const auto& [name, text] : cellsByName)
        if (!ReadRecipeCell(info, name, text)) {
            Log::Error("Ошибка форматирования: " + name);
            return false;
        }
    return true;
}

void RecipeTableData::ImportJSON(std::string_view raw)
{
    try {
        ImportRows(Json::Parse(raw));
    } catch (const std::exception& error) {
        Log::Error("Не удалось загрузить ремоут:" + std::string(raw) + "\n" + error.what());
    }
}

void RecipeTableData::ImportRows(const Json& recipes)
{
    const auto indexOf = [](const UpgradeRecipe::RecipeSlot& slot) { return slot.info.LevelIndex; };
    for (const auto& [name, levels] : recipes.Members()) {
        RecipeTableRow row{name, {}};
        for (const auto& [key, level] : levels.Members()) {
            const std::optional<int> index = ReadRecipeLevelIndex(key);
            // A key that is no level is skipped, whereas a malformed cell name ends the import.
            // The current recipe is then dropped whole, as its row is inserted only after its last
            // level.
            if (!index) continue;
            UpgradeRecipe::Info& info = row.slots.emplace_back().info;
            info.LevelIndex = *index;
            if (!ReadRecipeLevel(info, level)) return;
        }
        // Levels that the JSON leaves out survive: if levels 1 to 3 are stored and only "level_2"
        // arrives, 1 and 3 are kept from the old row.
        const RecipeTableRow old = GetRow(name);
        for (const UpgradeRecipe::RecipeSlot& kept : old.slots)
            if (std::ranges::count(row.slots, indexOf(kept), indexOf) == 0) row.slots.push_back(kept);
        // Restores the order by `LevelIndex` after the kept levels were appended. "level_2" and
        // "2" mean the same index; both entries stay, in the order read.
        std::ranges::stable_sort(row.slots, {}, indexOf);
        InsertRow(row, InsertType::AddOrUpdate);
    }
}

// ---- Writing

static Json WriteRecipeLevel(const UpgradeRecipe::Info& info)
{
    Json cells = Json::Object();
    // The running number keeps two entries of the same item from sharing a cell name. Each entry
    // needs an item here, which `UpgradeRecipe::Export` ensures by leaving out levels that lack
    // one.
    for (int i = 0; const UpgradeRecipe::Recipe& entry : info.recipe)
        cells.Set(std::to_string(i++) + "|" + entry.item->name, CellText::Write(entry.count));
    cells.Set("timer", CellText::Write(info.CalculateTimer()));
    if (info.addCraftItem) cells.Set("craft count", CellText::Write(info.craftItem.count));
    for (const auto& [cell, member] : recipeSwitchCells) cells.Set(cell, CellText::Write(info.*member));
    for (int i = 0; const auto& condition : info.conditions)
        if (IUP_Condition::ConditionJson form; condition && ReadRecord(form, condition->GetJson()))
            cells.Set("condition_" + std::to_string(i++) + "|" + form.conditionType,
                      form.type + "|" + std::to_string(form.value));
    return cells;
}

Json RecipeTableData::ExportRows() const
{
    Json recipes = Json::Object();
    for (const RecipeTableRow& row : _list) {
        Json levels = Json::Object();
        for (const auto& [info] : row.slots)
            levels.Set("level_" + std::to_string(info.LevelIndex + 1), WriteRecipeLevel(info));
        // A recipe without levels gets no entry.
        if (!row.slots.empty()) recipes.Set(row.name, std::move(levels));
    }
    return recipes;
}
