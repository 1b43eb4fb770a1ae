#include "buildings/farming/PlantCell.hpp"
#include "buildings/farming/PlantCellsController.hpp"
#include "buildings/water/WaterCollector.hpp"
#include "buildings/water/WaterPump.hpp"
#include "buildings/work_places/Kitchen.hpp"
#include "items/elements/CommonItem.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "resources/production/ResourcesFactory.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "spots/SmartActionObject.hpp"
#include "support/newcomer/Looking.hpp"

static const ExtractableResource& CropOf(const PlantCell& cell)
{
    return cell.Owner().RequireInChildren<ExtractableResource>();
}

void Newcomer::Harvest(const PlantCellsController& bed)
{
    if (!bed.CanWatering()) GiveUp(bed.Owner().name + " has no water");
    WalkTo(bed.Owner().GetPosition(), 0.4f);
    for (const PlantCell* cell : bed.OpenCells()) {
        if (cell->GetState() == PlantCell::State::Collected) continue; // it fell with its neighbour
        const auto isRipe = [&] { return CropOf(*cell).IsResourceAvailable(); };
        if (!_game.RunUntil([&] { return isRipe() || !HasTask(); }, 40)) GiveUp("nothing ripens");
        if (!isRipe()) return; // he was asked for no more than the water
        WalkTo(cell->Owner().GetPosition(), 0.4f);
        StrikeDown(CropOf(*cell));
    }
    PickUpDrops();
}

void Newcomer::Cook(const Kitchen& kitchen, const SmartActionObject& stove)
{
    const ResourcesFactory& pot = *kitchen.CornFactory();
    if (!kitchen.InProgress()) {
        const auto growsIt = [&](const PlantCellsController& bed) {
            return CropOf(*bed.OpenCells().front()).Item() == pot.InputType();
        };
        if (Carried(*pot.InputType()) < pot.InputSettings().count)
            Harvest(*FindNearest<PlantCellsController>(Position(), INFINITY, growsIt));
        WalkTo(pot.ResourcesCargoInput()->Owner().GetPosition(), 1.5f);
        _game.Run(3);
    }
    Use(stove);
}

void Newcomer::Draw(const WaterCollector& collector, const ResourcesCargo& tank)
{
    if (tank.FillSlots() == 0) {
        const auto& spot = collector.Owner().RequireInChildren<WaterPump>().WorkSlot()->Require<SmartActionObject>();
        if (!spot.IsRunning()) Use(spot); // or else a villager is at it
        if (!_game.RunUntil([&] { return tank.FillSlots() > 0; }, 10)) GiveUp("no water comes");
    }
    WalkTo(tank.Owner().GetPosition(), 1.5f);
    _game.Run(3);
}
