#include "buildings/farming/PlantCell.hpp"
#include "buildings/farming/PlantCellsController.hpp"
#include "engine/time/Tween.hpp"

/// Moves to the last open cell of the bed above it, so that a panel below it stands beside the newest section.
class BedOfPlants_AlignPanel final : public Component {
public:
    DESCRIBED(BedOfPlants_AlignPanel);

protected:
    void OnWake() override { _bedOfPlants = Owner().GetComponentInParent<PlantCellsController>(); }
    void OnEnabled() override { _bedOfPlants->onUpgrade.Add(this, &BedOfPlants_AlignPanel::Align); }
    void OnFirstFrame() override { Align(); }
    void OnDisabled() override { _bedOfPlants->onUpgrade.Remove(this, &BedOfPlants_AlignPanel::Align); }

private:
    void Align()
    {
        constexpr float seconds = 0.25f;
        const std::vector<PlantCell*> cells = _bedOfPlants->OpenCells();
        if (!cells.empty()) Tween::Position(Owner(), cells.back()->Owner().GetPosition(), seconds).Ease(OutSine);
    }

    Ref<PlantCellsController> _bedOfPlants;
};
DESCRIBE(BedOfPlants_AlignPanel) {}
