#pragma once
#include "engine/object/Component.hpp"

class PlantCell;
class UpgradePanel;

/// A crop bed with its cells. It decides whether the cells have water, and plants them again after a harvest.
class PlantCellsController final : public Component {
public:
    DESCRIBED(PlantCellsController);
    Event<> onWatering; ///< raised when a cell begins to grow
    Event<PlantCell&> onRecoveryCell;
    Event<> onRecoveryAll; ///< raised when all cells are ready for planting at the same time
    Event<> onUpgrade;     ///< raised when a newly bought section of the bed has appeared

    /// All cells, also those of sections that are not open yet.
    const std::vector<Ref<PlantCell>>& Cells();
    /// The cells that are switched on, in the order of the hierarchy.
    std::vector<PlantCell*> OpenCells() const;
    bool CanWatering() const;

    // Each of these calls the function of a similar name on all open cells
    void PrepareForPlantingCells();
    void PlantingCells();
    void ClearedCells();

    /// Call this when a section begins to open. Raises `onUpgrade` a moment later.
    void OnUpgrade();

protected:
    void OnWake() override;

private:
    void OnCellRecovered(PlantCell& cell);

    // Authored
    bool _requireWaterToRecycle = false; ///< lets a cell dry out after its harvest
    Ref<UpgradePanel> _wateringPanel;    ///< the bed has water once all levels of this panel are bought
    Ref<SceneObject> _cornParent;        ///< holds the cells

    std::vector<Ref<PlantCell>> _cells;
};
