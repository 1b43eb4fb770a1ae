/*
 * Keeps the cells of a crop bed planted and tells them whether there is water. `OnWake` hands each
 * cell the drying rule and listens to it; later a cell asks `CanWatering` before it takes water,
 * and reports back through `OnCellRecovered`. `Cells` includes closed sections, while the calls
 * for the whole bed reach just the open cells.
 */
#include "buildings/farming/PlantCellsController.hpp"
#include "buildings/farming/PlantCell.hpp"
#include "engine/time/Tween.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include <algorithm>

DESCRIBE(PlantCellsController)
{
    FIELDS(_requireWaterToRecycle, _wateringPanel, _cornParent);
    OPERATIONS(PrepareForPlantingCells, PlantingCells, ClearedCells);
}

void PlantCellsController::OnWake()
{
    for (const Ref<PlantCell>& cell : Cells()) {
        cell->UseWaterForRecycle = _requireWaterToRecycle;
        cell->onRecovery.Add(this, &PlantCellsController::OnCellRecovered);
        cell->onWatered.Add(this, [this] { onWatering(); });
    }
}

const std::vector<Ref<PlantCell>>& PlantCellsController::Cells()
{
    // Filled on first use, so callers need not wait for `OnWake`; an empty result is searched for
    // again next time.
    if (_cells.empty())
        for (PlantCell* cell : _cornParent->GetComponentsInChildren<PlantCell>(SceneObject::Search::All))
            _cells.emplace_back(cell);
    std::erase_if(_cells, [](const Ref<PlantCell>& cell) { return !cell; });
    return _cells;
}

std::vector<PlantCell*> PlantCellsController::OpenCells() const
{
    return Owner().GetComponentsInChildren<PlantCell>(SceneObject::Search::ActiveOnly);
}

bool PlantCellsController::CanWatering() const { return _wateringPanel && _wateringPanel->IsMaxLevel(); }

void PlantCellsController::OnCellRecovered(PlantCell& cell)
{
    // Comes before the event, so its listeners find the cell planted already. With the rule on,
    // the cell plants itself once this function has returned.
    if (!_requireWaterToRecycle) cell.Planting();
    onRecoveryCell(cell);
    if (std::ranges::all_of(Cells(), [](const Ref<PlantCell>& any) { return any->IsReadyForPlanting(); }))
        onRecoveryAll();
}

void PlantCellsController::PrepareForPlantingCells()
{
    for (PlantCell* cell : OpenCells()) cell->PrepareForPlanting();
}

void PlantCellsController::PlantingCells()
{
    for (PlantCell* cell : OpenCells()) cell->Planting();
}

void PlantCellsController::ClearedCells()
{
    for (PlantCell* cell : OpenCells()) cell->ClearedCell();
}

void PlantCellsController::OnUpgrade()
{
    constexpr float delay = 0.3f; // seconds
    Tween::Call(*this, delay, [this] { onUpgrade(); });
}
