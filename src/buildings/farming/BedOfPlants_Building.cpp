#include "buildings/construction/Building.hpp"
#include "buildings/farming/PlantCell.hpp"
#include "buildings/farming/PlantCellsController.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/time/Tween.hpp"
#include "upgrades/LevelHolder.hpp"
#include "upgrades/LevelReplay.hpp"
#include "upgrades/looks/UpgradableItem.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include <algorithm>

/// Marks the end of a section of a crop bed. Its first child is shown only while that section is the newest.
class PlantBorders final : public Component {
public:
    DESCRIBED(PlantBorders);
};
DESCRIBE(PlantBorders) {}

/// Sells the sections of the crop bed beside it: each level opens the next one and plants its cells.
class BedOfPlants_Building final : public LevelHolder {
public:
    DESCRIBED(BedOfPlants_Building);
    std::vector<LevelInfo> GetLevelsInfo() const override;
    void OnUpgrade() override;

protected:
    void OnFirstFrame() override;

private:
    void ShowBorders() const;
    void Open(SceneObject& section) const;
    void Reopen(SceneObject& section) const;

    std::string _key = "Patch Of Corn"; ///< the name on the panel
    bool _disableBorders = true;        ///< hides the borders of all sections but the newest
    Ref<SceneObject> _levels;           ///< its children are the sections; the first is on from the start
    Ref<Building> _building;            ///< its icon is shown on the panel; none = `_icon`
    Ref<Sprite> _icon;
    Ref<UpgradableItem> _upgradableItem; ///< may be missing
};

DESCRIBE(BedOfPlants_Building) { FIELDS(_key, _disableBorders, _levels, _building, _icon, _upgradableItem); }

void BedOfPlants_Building::OnFirstFrame()
{
    Replay(LoadRecord().level, [this] { OnUpgrade(); });
}

std::vector<LevelInfo> BedOfPlants_Building::GetLevelsInfo() const
{
    return _recipe->GetLevelsInfo(_key, _building ? _building->Icon() : _icon, 1);
}

void BedOfPlants_Building::OnUpgrade()
{
    if (_disableBorders) ShowBorders();
    const auto& sections = _levels->GetChildren();
    const auto next = std::ranges::find_if(sections, [](const auto& section) { return !section->IsActive(); });
    if (next != sections.end()) {
        LevelReplay::IsUnderWay() ? Reopen(**next) : Open(**next);
        Require<PlantCellsController>().OnUpgrade();
    }
    if (_upgradableItem) _upgradableItem->UpLevel(false);
}

void BedOfPlants_Building::ShowBorders() const
{
    for (const auto& section : _levels->GetChildren())
        for (const auto* border : section->GetComponentsInChildren<PlantBorders>(SceneObject::Search::All))
            border->Owner().GetChildren().at(0)->SetActive(!section->IsActive());
}

void BedOfPlants_Building::Open(SceneObject& section) const
{
    constexpr float growTime = 0.25f, untilPlanted = 1; // seconds
    section.SetActive(true);
    Tween::Scale(section, section.GetLocalScale(), growTime).From(0).Ease(OutBack);
    for (PlantCell* cell : section.GetComponentsInChildren<PlantCell>(SceneObject::Search::ActiveOnly))
        Tween::Call(*cell, untilPlanted, [cell] { cell->Planting(); });
}

/// Cells that were not planted yet when the game ended load as dead. These are planted now.
void BedOfPlants_Building::Reopen(SceneObject& section) const
{
    section.SetActive(true);
    for (PlantCell* cell : section.GetComponentsInChildren<PlantCell>(SceneObject::Search::ActiveOnly))
        cell->onStateChanged.Add(this, [cell](PlantCell::State state) {
            if (state == PlantCell::State::Dead) cell->Planting();
        });
}
