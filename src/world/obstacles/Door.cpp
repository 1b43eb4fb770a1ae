/*
 * Opens a door when its upgrade panel reports an upgrade, and puts it back in the open state from
 * the saved level. Both ways go through `Open`, which clears the edges and starts the animation.
 * The level itself lives in the panel: `Save` reads it there and `OnFirstFrame` sets it there.
 */
#include "world/obstacles/Door.hpp"
#include "buildings/construction/AnimatedEdges.hpp"
#include "buildings/construction/Building.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/data/Record.hpp"
#include "engine/physics/Collider.hpp"
#include "save/SaveableExtension.hpp"
#include "upgrades/LevelReplay.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

DESCRIBE(Door::SaveData) { FIELDS(level); }
DESCRIBE(Door) { FIELDS(_upgradePanel, _recipe, _building, _label, _icon, _pivot, _edges, _animation, _openSound); }

std::vector<LevelInfo> Door::GetLevelsInfo() const
{
    return _building ? _recipe->GetLevelsInfo(_building->ItemName(), _building->Icon())
                     : _recipe->GetLevelsInfo(_label, _icon.Get());
}

void Door::OnFirstFrame()
{
    SaveData saved;
    if (!SaveableExtension::LoadData(*this, saved) || saved.level == 0) return;
    // Lives to the end of the method, so it spans both the opening and `SetLevel`.
    const LevelReplay replay;
    Open(true);
    // The level is capped by the recipe's slots: a saved 3 with two slots becomes 2.
    _upgradePanel->SetLevel(std::min(saved.level, int(_recipe->Slots().size())), false, true);
}

std::string Door::Save() { return WriteRecord(SaveData{_upgradePanel->CurrentLevel()}); }

void Door::OnUpgrade()
{
    Open(false);
    // With the panel at level 1, the recipe gets index 0.
    _recipe->OnRecipeActions(Owner(), _upgradePanel->CurrentLevel() - 1);
}

void Door::Open(bool instantPlay)
{
    if (_edges) {
        _edges->Owner().SetActive(false);
        _edges->Hide(true);
        _edges->SetVisible(false);
    }
    if (_animation) OpenDoorAnimation(instantPlay);
}

void Door::OpenDoorAnimation(bool instantPlay)
{
    if (_openSound) _openSound->Play();
    if (auto* const blocker = _pivot->GetComponentInChildren<Collider>()) blocker->SetEnabled(false);
    _animation->Play(instantPlay ? "Opened" : "OpenDoor");
}
