#include "crafting/workshop/CraftTable.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/data/Assets.hpp"
#include "items/elements/CommonItem.hpp"
#include "resources/production/ResourcesFactory.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "support/newcomer/Looking.hpp"

void Newcomer::CraftAt(const CraftTable& table)
{
    const auto press = [this](const char* name, double patience = 2) {
        if (!_game.RunUntil([name] { return Shown<Button>(name); }, patience)) GiveUp(std::string("no button ") + name);
        Tap(*Shown<Button>(name));
        _game.Run(0.6);
    };
    CommonItem& wood = *Assets::Find<CommonItem>("Wood"); // planks are all that he is asked to craft
    if (Carried(wood) < 2) Gather(wood);
    WalkTo(table.Owner().FindChild("Zone")->GetPosition(), 1);
    _game.Run(0.5);
    press("CRAFT");
    if (!Shown<Element>("Busy")) press("Craft");
    if (Shown<Button>("Skip")) press("Skip");
    press("Take", 60);
    _game.Run(1.5);
    if (Shown<Button>("Close")) press("Close");
}

void Newcomer::Work(const ResourcesFactory& machine)
{
    const ResourcesCargo &input = *machine.ResourcesCargoInput(), &output = *machine.ResourcesCargoOutput();
    if (output.FillSlots() == 0) {
        if (Carried(*machine.InputType()) < machine.InputSettings().count) Gather(*machine.InputType());
        WalkTo(input.Owner().GetPosition(), 1.5f);
        if (!_game.RunUntil([&] { return output.FillSlots() > 0; }, 10)) GiveUp(machine.DebugName() + " makes nothing");
        _game.Run(3);
    }
    WalkTo(output.Owner().GetPosition(), 1.4f);
    _game.Run(2);
}
