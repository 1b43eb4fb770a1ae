/*
 * Holds a machine back until its building has been built once, then starts it and shows the arrow.
 * `OnWake` either starts it at once or waits for the building's event. `Import` and `Export`
 * exchange its speed and output with a table row, under the same two column names.
 */
#include "buildings/construction/FactoryBase.hpp"
#include "buildings/construction/Building.hpp"
#include "resources/production/ResourcesFactory.hpp"
#include "sounds/AudioHandler.hpp"
#include "upgrades/LevelReplay.hpp"

DESCRIBE(FactoryBase)
{
    FIELDS(_resourcesFactory, _building, _helpArrow, _clipKey);
    OPERATIONS(ActivateFactory);
}

static constexpr const char* speedColumn = "Craft Per Second";
static constexpr const char* outputColumn = "Output";

void FactoryBase::OnWake()
{
    if (_helpArrow) _helpArrow->SetActive(false);
    if (_building && _building->CountBuild() < 1)
        _building->onBuilding.Add(this, &FactoryBase::OnBuilt);
    else
        ActivateFactory();
}

void FactoryBase::OnBuilt()
{
    // Only the first build matters; a later event would start the machine again.
    _building->onBuilding.Remove(this, &FactoryBase::OnBuilt);
    // Stays silent while saved levels are replayed.
    if (!_clipKey.empty() && !LevelReplay::IsUnderWay()) AudioHandler::PlayClip(_clipKey);
    ActivateFactory();
}

void FactoryBase::ActivateFactory()
{
    _resourcesFactory->RunCrafting();
    if (_helpArrow) _helpArrow->SetActive(true);
}

void FactoryBase::Import(const TableDataRow& row)
{
    constexpr float slowest = 0.01f; // crafts in a second
    using Most = CellText::Most;
    // The machine's current value stands in for a missing one. The lower limit means one craft in
    // 100 seconds.
    const float speed = row.TryGetValue(speedColumn, _resourcesFactory->CraftSpeed(), slowest, Most::factor);
    const int output = row.TryGetValue(outputColumn, _resourcesFactory->OutputSettings().count, 1, Most::room);
    _resourcesFactory->SetCraftPerSecond(speed);
    _resourcesFactory->SetOutputCount(output);
}

TableDataRow FactoryBase::Export() const
{
    TableDataRow row(Owner().name);
    row.AddColumn(speedColumn, _resourcesFactory->CraftSpeed());
    row.AddColumn(outputColumn, _resourcesFactory->OutputSettings().count);
    return row;
}
