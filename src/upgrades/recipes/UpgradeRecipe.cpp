/*
 * Holds a recipe's levels and derives from them what others need: prices, what an inventory still
 * lacks, level descriptions for panels, popup contents and actions. Levels are addressed by their
 * position from 0, while the stored `LevelIndex` includes the visual offset. `Import` and `Export`
 * exchange balance values with the table, where `LevelIndex` is the plain position. Entries
 * without an item or condition are reported when the asset is enabled and passed over when prices
 * and level descriptions are built.
 */
#include "upgrades/recipes/UpgradeRecipe.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/platform/Log.hpp"
#include "upgrades/UpgradeHelpers.hpp"
#include "upgrades/conditions/CustomCondition.hpp"
#include "upgrades/recipes/RecipeTable.hpp"
#include <cmath>

DESCRIBE(UpgradeRecipe::Recipe) { FIELDS(item, count); }
DESCRIBE(UpgradeRecipe::Info)
{
    FIELDS(showSkipTimers, showIAPSkipTimers, showGetResources, addCraftItem, craftItem, hour, min, sec, recipe,
           conditions, actions, LevelIndex);
}
DESCRIBE(UpgradeRecipe::RecipeSlot) { FIELDS(info); }
DESCRIBE(UpgradeRecipe) { FIELDS(_isFree, _offsetVisualLevel, _levels); }

// Negative hours and minutes count as 0; seconds are added as they are.
float UpgradeRecipe::Info::CalculateTimer() const { return std::max(hour, 0.f) * 3600 + std::max(min, 0.f) * 60 + sec; }

void UpgradeRecipe::Info::SetTimer(float seconds)
{
    // Negative, infinite and NaN input becomes 0, and fractions are cut off. 3725.5 is stored as 1
    // hour, 2 minutes and 5 seconds.
    const float whole = std::isfinite(seconds) && seconds > 0 ? std::floor(seconds) : 0;
    hour = std::floor(whole / 3600);
    min = std::floor(std::fmod(whole, 3600.f) / 60);
    sec = std::fmod(whole, 60.f);
}

// ---- When it has been read

void UpgradeRecipe::OnEnabled()
{
    int index = _offsetVisualLevel;
    for (RecipeSlot& level : _levels) {
        // Overwrites the stored index with position plus offset: with an offset of 1, the first
        // two levels get 1 and 2.
        level.info.LevelIndex = index++;
        Validate(level.info);
    }
}

void UpgradeRecipe::Validate(const Info& info) const
{
    // Only logs and changes nothing, so the other methods must still cope with null entries.
    const auto require = [&](bool isThere, const char* prefix) {
        if (!isThere) Log::Error(prefix + name + ", level: " + std::to_string(info.LevelIndex), this);
    };
    require(!info.addCraftItem || info.craftItem.item, "Craft item = null: ");
    for (const Recipe& entry : info.recipe) require(entry.item != nullptr, "Recipe item = null: ");
    for (const auto& condition : info.conditions) require(condition != nullptr, "Condition = null: ");
    for (const auto& action : info.actions) require(action != nullptr, "Action = null: ");
}

// ---- Prices

InventoryCollection UpgradeRecipe::GetCollection(int level) const
{
    InventoryCollection price;
    // A level out of range has an empty price, which callers can't tell from a free one.
    if (level < 0 || level >= int(_levels.size())) return price;
    for (const Recipe& entry : _levels[level].info.recipe)
        if (entry.item) price.Add(entry.item, entry.count);
    return price;
}

InventoryCollection UpgradeRecipe::GetCollection(int level, int count) const
{
    InventoryCollection price = GetCollection(level);
    for (const auto& slot : price.GetSlots()) {
        // Safe to index by `level`: for one out of range the price has no slots and the loop
        // doesn't run.
        const int perCraft = _levels[level].info.craftItem.count;
        // Integer division gives the number of crafts. If one craft yields 2, a `count` of 6 means
        // 3 crafts, so an amount of 4 becomes 12; a `count` of 5 means only 2 crafts.
        slot->amount *= perCraft > 0 ? count / perCraft : 0;
    }
    return price;
}

InventoryCollection UpgradeRecipe::GetRemainingCollection(const IInventory& inventory, int level) const
{
    return GetLacking(inventory, GetCollection(level));
}

InventoryCollection UpgradeRecipe::GetRemainingCollection(const IInventory& inventory, int level, int count) const
{
    return GetLacking(inventory, GetCollection(level, count));
}

InventoryCollection UpgradeRecipe::GetLacking(const IInventory& inventory, const InventoryCollection& price)
{
    InventoryCollection lacking;
    for (const auto& needed : price.GetSlots()) {
        // Only shortfalls are listed: needing 10 and holding 4 gives 6, holding 10 gives no entry.
        // An empty result thus means that the price is covered.
        const auto held = inventory.GetSlot(needed->element);
        if (!held)
            lacking.Add(needed->element, needed->amount);
        else if (held->amount < needed->amount)
            lacking.Add(needed->element, needed->amount - held->amount);
    }
    return lacking;
}

// ---- For holders

std::vector<LevelInfo> UpgradeRecipe::GetLevelsInfo(const std::string& label, const Ref<Sprite>& icon,
                                                    int addLevel) const
{
    return GetLevelsInfo(label, std::vector<Ref<Sprite>>(1, icon), addLevel);
}

std::vector<LevelInfo> UpgradeRecipe::GetLevelsInfo(const std::string& label, const std::vector<Ref<Sprite>>& icons,
                                                    int addLevel) const
{
    std::vector<LevelInfo> levels(_levels.size());
    for (int i = 0; i < int(levels.size()); ++i) {
        LevelInfo& level = levels[i];
        if (!icons.empty()) level.icon = AtLevel(icons, i);
        level.level = i + addLevel;
        // Without a positive time the timer stays unset, which stands for a level that is there at
        // once.
        if (_levels[i].Timer() > 0) level.timer = _levels[i].Timer();
        level.labelName = label;
        level.conditions = _levels[i].info.conditions;
        // Works on the copy in `level`, so the recipe's own list keeps its entries.
        std::erase(level.conditions, nullptr);
        level.recipe = GetCollection(i);
    }
    return levels;
}

PopupInfo UpgradeRecipe::GetPopupInfo(int level, const std::string& title, const std::string& levelTitle,
                                      const Ref<Sprite>& icon) const
{
    PopupInfo popup{title, {}, icon};
    // `level` is a position from 0, so 0 shows as 2. No old value is passed, hence the row has no
    // arrow.
    popup.AddSlot(levelTitle, "", float(level + 2));
    return popup;
}

void UpgradeRecipe::OnRecipeActions(SceneObject& target, int level) const
{
    // Keeps `AtLevel` from being called with an empty list.
    if (_levels.empty()) return;
    for (const auto& action : AtLevel(_levels, level).info.actions)
        if (action) action->Init(target);
}

std::shared_ptr<UpgradeRecipe> UpgradeRecipe::Copy() const
{
    const auto copy = MakeOwned<UpgradeRecipe>();
    copy->name = name;
    copy->_isFree = _isFree;
    copy->_offsetVisualLevel = _offsetVisualLevel;
    // The vector is copied, but its conditions are shared pointers, so both recipes refer to the
    // same condition objects.
    copy->_levels = _levels;
    return copy;
}

// ---- The balance table

void UpgradeRecipe::Import(const RecipeTableRow& values)
{
    const auto isCustom = [](const auto& condition) { return dynamic_cast<CustomCondition*>(condition.get()); };
    const auto isPaid = [](const Recipe& entry) { return entry.count > 0; };
    for (const auto& [row] : values.slots) {
        // The index must be a position in `_levels`. A wrong one costs only its own row entry; the
        // others are still imported.
        if (row.LevelIndex < 0 || row.LevelIndex >= int(_levels.size())) {
            Log::Error("Неверно указан индекс уровня [" + std::to_string(row.LevelIndex + 1) + "] для конфига " + name +
                           " при импорте!",
                       this);
            continue;
        }
        Info& info = _levels[row.LevelIndex].info;
        // Only the count is taken over, since a table row carries no craft item.
        if (info.addCraftItem && row.addCraftItem) info.craftItem.count = row.craftItem.count;
        // A level that is not a craft needs at least one count above 0 to replace its price.
        // Otherwise the old price stays, yet timer, switches and conditions below are still taken
        // over.
        if (info.addCraftItem || std::ranges::any_of(row.recipe, isPaid))
            info.recipe = row.recipe;
        else
            Log::Error(name + ", level " + std::to_string(row.LevelIndex + 1) +
                           ": what costs nothing is not sold, so it keeps its price",
                       this);
        info.hour = row.hour;
        info.min = row.min;
        info.sec = row.sec;
        info.showGetResources = row.showGetResources;
        info.showSkipTimers = row.showSkipTimers;
        info.showIAPSkipTimers = row.showIAPSkipTimers;
        // Copied before the erasure, because the search below needs the conditions that it
        // removes.
        const auto authored = info.conditions;
        // Custom conditions stay, while the rest, null entries included, is rebuilt from the row.
        std::erase_if(info.conditions, std::not_fn(isCustom));
        for (const auto& condition : row.conditions) {
            // The level has just kept its own custom conditions, so those of the row are ignored.
            if (isCustom(condition)) continue;
            // The authored one also has what no cell holds, such as the key of its translation.
            const auto same =
                std::ranges::find_if(authored, [&](const auto& one) { return one && one->HasCellOf(*condition); });
            info.conditions.push_back(same == authored.end() ? condition : *same);
        }
    }
}

RecipeTableRow UpgradeRecipe::Export() const
{
    RecipeTableRow row{name, {}};
    for (int i = 0; i < int(_levels.size()); ++i)
        if (std::ranges::all_of(_levels[i].info.recipe, [](const Recipe& entry) { return bool(entry.item); }))
            row.slots.emplace_back(_levels[i]).info.LevelIndex = i;
    return row;
}
