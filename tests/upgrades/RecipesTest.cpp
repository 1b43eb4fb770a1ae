/*
 * Checks how upgrade recipes take over the cells of a table and how their conditions, records and
 * texts behave. A recipe is read from JSON, a table is filled by ImportJSON, and the row found by
 * name is handed to Import; the result is then read through GetCollection, Slots or an export. Bad
 * cells are reported in the log, so several tests count messages beside the values. Conditions
 * need Init before they are asked.
 */
#include "kernel/services/DiNodeExternal.hpp"
#include "support/Item.hpp"
#include "upgrades/Builder.hpp"
#include "upgrades/UpgradePanelInfos.hpp"
#include "upgrades/conditions/CustomCondition.hpp"
#include "upgrades/recipes/RecipeTable.hpp"
#include "upgrades/slots/UP_ResourceSlot.hpp"
#include "upgrades/timer/UP_ADTags.hpp"
#include "villagers/people/VillagerCollection.hpp"
#include "villagers/village/VillageManager.hpp"

class Recipes : public Builder {
protected:
    // Sends the recipe through a fresh table, so that the tests compare the cells as a table holds
    // them. The row is looked up by the recipe's own name.
    static std::string Export(const UpgradeRecipe& recipe)
    {
        RecipeTable::Table table;
        table.InsertRow(recipe.Export(), InsertType::AddOrUpdate);
        return table.ExportRows().Find(recipe.name)->Write();
    }
};

TEST_F(Recipes, ATableReplacesWhatItNamesAndComesBackFromAnExport)
{
    // The visual offset of 3 does not shift the numbers in the table: the second entry is still
    // level_2.
    const auto recipe = Read<UpgradeRecipe>(R"({ "_offsetVisualLevel": 3, "_levels": [
        { "info": { "recipe": [ {} ] } },
        { "info": { "sec": 5, "addCraftItem": true, "craftItem": { "item": "Plank", "count": 4 }, "recipe": [ { "item": "Wood" } ],
            "conditions": [ { "CheckPlayerHasCommonItem": { "_element": "Key" } }, { "CustomCondition": { "_uniqueKey": "radio" } },
                { "CheckVillagerType": { "_villagerType": "Plumber", "villagerLocalizationKey": "plumber" } } ] } } ] })");
    RecipeTable::Table table;
    // The cells are out of order on purpose: the number before the bar decides the place, so Screw
    // comes before Stone in the export. The level may be written as "2" or "level_2". Gold and
    // level 9 do not exist here; each is logged and skipped while the rest is taken over.
    table.ImportJSON(
        R"({ "Mill": { "level_x": {}, "level_9": {}, "2": { "timer": "90000", "1|Stone": "12", "0|Screw": 3, "2|Gold": "1",
        "show skip timers": "false", "condition_0|CheckUpgradePanelLevel": "Workshop|2", "condition_1|CUSTOM": "",
        "condition_2|CheckPlayerHasEquipment": "Pickaxe|3", "condition_3|Building": "|1", "condition_4|CheckVillagerType": "Plumber|0" } } })");
    recipe->Import(table.GetRow("Mill"));

    // The conditions are numbered anew from 0. The item condition that the table does not name is
    // gone, and the Building cell leaves no trace. Numbers come back as text, and settings that
    // the table did not mention, such as the craft count, are written with the values they have.
    EXPECT_EQ(
        Export(*recipe),
        R"({"level_2":{"0|Screw":"3","1|Stone":"12","timer":"90000","craft count":"4","show get resources":"False",)"
        R"("show iap skip timers":"True","show skip timers":"False","condition_0|CUSTOM":"|0",)"
        R"("condition_1|CheckUpgradePanelLevel":"Workshop|2","condition_2|CheckPlayerHasEquipment":"Pickaxe|3","condition_3|CheckVillagerType":"Plumber|0"}})");
    EXPECT_EQ(recipe->Slots()[1].info.conditions.back()->localizationKey(), "plumber") << "no cell holds it";
    // One craft yields 4 planks, so 9 planks allow 9 / 4 = 2 whole crafts: 2 x 3 screws and 2 x 12
    // stones.
    EXPECT_EQ(recipe->GetCollection(1, 9).ToString(), "Screw:6, Stone:24, ") << "two whole crafts";
    EXPECT_EQ(game.CountLogged("Элемент с ключем не найден: Gold"), 1);
    EXPECT_EQ(game.CountLogged("Неверно указан индекс уровня [9]"), 1);
}

TEST_F(Recipes, ATableMakesOnlyACraftFree)
{
    // The first level is an ordinary upgrade and the second a craft. Both get the same cells, and
    // those cells leave no ingredient to pay.
    const auto recipe = Read<UpgradeRecipe>(R"({ "_levels": [
        { "info": { "recipe": [ { "item": "Wood", "count": 4 } ] } },
        { "info": { "addCraftItem": true, "craftItem": { "item": "Plank" }, "recipe": [ { "item": "Wood" } ] } } ] })");
    // One pass sets the wood to zero, the other names no ingredient at all. The upgrade keeps its
    // 4 wood in both, while the craft becomes free.
    for (const std::string cells : {R"("0|Wood": "0")", R"("timer": "30")"}) {
        RecipeTable::Table table;
        table.ImportJSON(R"({ "Mill": { "level_1": {)" + cells + R"(}, "level_2": {)" + cells + "} } }");
        recipe->Import(table.GetRow("Mill"));
        EXPECT_EQ(recipe->GetCollection(0).ToString(), "Wood:4, ") << cells;
        EXPECT_EQ(recipe->GetCollection(1).GetElementsCount(Item("Wood")), 0) << cells;
    }
    // Only the ingredients are refused. The timer from the second pass is still taken over.
    EXPECT_EQ(recipe->Slots()[0].Timer(), 30);
    EXPECT_EQ(game.CountLogged("level 1: what costs nothing is not sold"), 2);
}

TEST_F(Recipes, AWrongCellEndsTheImportAndEarlierRowsStay)
{
    // A key with too many parts has a message of its own. A count that is no number, a negative
    // count, a missing argument and an unknown panel type share the general one.
    const std::pair<std::string, std::string> cases[] = {
        {R"("0|Wood|Stone": "1")", "Ошибка форматирования: 0|Wood|Stone"},
        {R"("0|Wood": "many")", "Не удалось загрузить ремоут:"},
        {R"("0|Wood": "-1")", "Не удалось загрузить ремоут:"},
        {R"("condition_0|CheckPlayerHasCommonItem": "5")", "Не удалось загрузить ремоут:"},
        {R"("condition_0|CheckUpgradePanelLevel": "Castle|1")", "Не удалось загрузить ремоут:"}};
    for (const auto& [cell, message] : cases) {
        // Each case counts its own message, so those of the case before must go.
        game.log.clear();
        RecipeTable::Table table;
        table.ImportJSON(R"({ "A": { "level_1": {} }, "B": { "level_1": { )" + cell +
                         R"( } }, "C": { "level_1": {} } })");
        // The bad cell is in the middle row: A was finished before it, B is not kept even in part,
        // and C is not reached.
        EXPECT_TRUE(table.HasRow("A") && !table.HasRow("B") && !table.HasRow("C")) << cell;
        EXPECT_EQ(game.CountLogged(message), 1) << cell;
    }
}

TEST_F(Recipes, AQuestFulfilsTheFirstCustomConditionOfItsKeyForThisRun)
{
    const auto first = Read<CustomCondition>(R"({ "_uniqueKey": "radio" })");
    const auto second = Read<CustomCondition>(R"({ "_uniqueKey": "radio" })");
    // Nothing has been through Init yet, so the key is not found. The call is not remembered
    // either: the first condition is still open after its Init.
    CustomCondition::SetDone("radio");
    EXPECT_EQ(game.CountLogged("CustomCondition не найден"), 1);
    // The order of Init decides which of two conditions with one key is the first.
    first->Init();
    second->Init();
    EXPECT_FALSE(first->condition());
    CustomCondition::SetDone("radio");
    EXPECT_TRUE(first->condition());
    // One call fulfils one condition, not all that share the key.
    EXPECT_FALSE(second->condition());

    // Wood is no equipment, so the cell cannot be resolved. Such a condition counts as met.
    const auto wrong = IUP_Condition::FromCell("CheckPlayerHasEquipment", "Wood", "1");
    wrong->Init();
    EXPECT_TRUE(wrong->condition()) << "bad data locks nothing";
}

TEST_F(Recipes, ConditionsOfTheVillageCountThoseWhoHaveArrived)
{
    const std::shared_ptr<IUP_Condition> conditions[] = {IUP_Condition::FromCell("CheckVillagersCount", "", "1"),
                                                         IUP_Condition::FromCell("CheckVillagersCount", "", "2"),
                                                         IUP_Condition::FromCell("CheckVillagerType", "Plumber", ""),
                                                         IUP_Condition::FromCell("CheckVillagerType", "Farmer", "")};
    // One mark for each condition in the order of the array, so a wrong one can be told by its
    // place.
    const auto whichAreMet = [&] {
        std::string marks;
        for (const auto& condition : conditions) marks += condition->condition() ? 'x' : '-';
        return marks;
    };
    for (const auto& condition : conditions) condition->Init();
    VillagerRoot& tom = Open("Tom").Require<VillagerRoot>();
    // Tom is in the scene by now, but has not arrived, so he counts for none of them.
    EXPECT_EQ(whichAreMet(), "----");
    DiNodeExternal::Get<VillageManager>()->ArriveToVillage(tom, false);
    // One arrival meets the count of 1 but not that of 2, and Tom is a plumber, not a farmer.
    EXPECT_EQ(whichAreMet(), "x-x-");
}

TEST_F(Recipes, TheRegistryKeepsTheHighestLevelAcrossRestarts)
{
    UpgradePanel& panel = PanelOf(Open("Hoover Bench"));
    panel.SetOnlyDataLevel(2);
    // The panel itself falls back, but the record must keep the 2 it once reached.
    panel.ResetLevel();
    game.Restart();
    // Looked up anew, because the Restart has come between; the panel from before it is not used
    // again.
    const auto record = Scenes::Require<UpgradePanelInfos>().GetData(UPEnumType::BenchHoover);
    EXPECT_EQ(record.level, 2);
    EXPECT_EQ(record.label, "Vacuum Gun");
}

TEST_F(Recipes, TimesCountsAndPlacementsAreWrittenShort)
{
    // Zero parts at the end are dropped, as in "1h", but a zero between two others stays, as in
    // "1h:0m:30s". Hours do not turn into days: 90000 / 3600 = 25. Fractions round up, so 0.4 is a
    // whole second and 59.9999 a minute.
    const std::pair<float, std::string> times[] = {{3600, "1h"},   {3660, "1h:1m"}, {3630, "1h:0m:30s"},
                                                   {90000, "25h"}, {60, "1m"},      {75, "1m:15s"},
                                                   {0.4f, "1s"},   {59.9999f, "1m"}};
    for (const auto& [seconds, text] : times) EXPECT_EQ(ProcessTimer::FormatTime(seconds), text);
    // 10000 is still written out, while 15000 is shortened to thousands with one decimal.
    const std::pair<int, std::string> counts[] = {{10000, "10000"}, {15000, "15.0K"}, {2000000, "2.0M"}};
    for (const auto& [count, text] : counts) EXPECT_EQ(UP_ResourceSlot::FormatCount(count), text);
    EXPECT_EQ(UP_ADTags::GetRewardPlacement(UPEnumType::DormB), "ad_rewarded_upgrade_panel_skip_dorm_b");
}
