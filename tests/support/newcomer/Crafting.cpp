#include "crafting/workshop/CraftTable.hpp"
#include "crafting/workshop/UICraftTable.hpp"
#include "crafting/workshop/window/UICraftTableSlot.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/data/Assets.hpp"
#include "items/elements/CommonItem.hpp"
#include "resources/production/ResourcesFactory.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "support/newcomer/Looking.hpp"
#include "ui/UIManager.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"

static const UpgradeRecipe* FindCraft(const Object* product)
{
    for (const auto& slot : UIManager::GetModule<UICraftTable>()->Slots())
        if (slot->recipe->GetCraftItemRecipe().item.Get() == product) return slot->recipe.Get();
    return nullptr;
}

const UpgradeRecipe& Newcomer::PrepareCraft(const Object* product)
{
    const UpgradeRecipe& recipe = *FindCraft(product);
    for (const auto& [needed, count] : recipe.Slots().front().info.recipe) {
        auto& item = dynamic_cast<CommonItem&>(*needed);
        if (Carried(item) < count && FindCraft(&item)) return PrepareCraft(&item);
        while (Carried(item) < count) Gather(item);
    }
    return recipe;
}

void Newcomer::CraftAt(const CraftTable& table)
{
    if (const auto* machine = FindMachine(_sought.Get())) return Work(*machine); // he has learnt that it is quicker
    const UpgradeRecipe& recipe =
        PrepareCraft(FindCraft(_sought.Get()) ? _sought.Get() : &Assets::Require<CommonItem>("Plank"));
    WalkTo(table.Owner().RequireChild("Zone").GetPosition(), 1);
    _game.Run(0.5);
    CloseWindows();
    Press("CRAFT");
    if (!Shown<Element>("Busy")) {
        const auto& product = dynamic_cast<CommonItem&>(*recipe.GetCraftItemRecipe().item);
        const auto* row = Shown<UICraftTableSlot>(Translated(product.localizationKey()));
        if (!row) GiveUp("no row offers " + recipe.name);
        Tap(row->Owner().RequireChild("Open/Craft").Require<Button>());
        _game.Run(0.6);
    }
    if (Shown<Button>("Free skip")) Press("Free skip");
    Press("Take", 60);
    _game.Run(1.5);
    CloseWindows();
}

const ResourcesFactory* Newcomer::FindMachine(const Object* product)
{
    return FindNearest<ResourcesFactory>(Position(), INFINITY, [&](const ResourcesFactory& machine) {
        const ResourcesCargo& output = *machine.ResourcesCargoOutput();
        return output.IsLive() && output.CargoResourceType().Get() == product; // or it is not built yet
    });
}

void Newcomer::Work(const ResourcesFactory& machine)
{
    const ResourcesCargo &input = *machine.ResourcesCargoInput(), &output = *machine.ResourcesCargoOutput();
    CommonItem& product = *output.CargoResourceType();
    const int carried = Carried(product);
    const auto hasMade = [&] { return output.FillSlots() > 0 || Carried(product) > carried; }; // he may stand beside it
    constexpr int mostLoads = 3; // other places on his way may take what he brings
    for (int load = 0; !hasMade(); ++load) {
        if (load == mostLoads) GiveUp(machine.DebugName() + " makes nothing");
        if (Carried(*machine.InputType()) < machine.InputSettings().count) Gather(*machine.InputType());
        WalkTo(input.Owner().GetPosition(), 1.5f);
        if (_game.RunUntil(hasMade, 10)) _game.Run(3);
    }
    WalkTo(output.Owner().GetPosition(), 1.4f);
    _game.Run(2);
}

void Newcomer::Fill(const ResourcesCargo& stock)
{
    CommonItem& goods = *stock.CargoResourceType();
    while (stock.FillSlots() == 0 && Carried(goods) == 0)
        if (!FetchMore(goods)) Gather(goods);
    WalkTo(stock.Owner().GetPosition(), 1.5f);
    _game.Run(3);
}
