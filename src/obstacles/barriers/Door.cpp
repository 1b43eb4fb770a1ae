/*
 * Opens a door when its panel is paid, and again at the first frame if the save holds a level
 * other than 0. Both ways run OnUpgrade, which hides the edges, opens the door and runs the
 * recipe's actions.
 */
#include "obstacles/barriers/Door.hpp"
#include "buildings/construction/Building.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/physics/Collider.hpp"
#include "ui/widgets/AnimatedEdges.hpp"
#include "upgrades/LevelReplay.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

DESCRIBE(Door) { FIELDS(_building, _label, _icon, _pivot, _edges, _animation, _openSound); }

std::vector<LevelInfo> Door::GetLevelsInfo() const
{
    return _building ? _recipe->GetLevelsInfo(_building->ItemName(), _building->Icon())
                     : _recipe->GetLevelsInfo(_label, _icon);
}

void Door::OnFirstFrame()
{
    const int level = LoadRecord().level;
    if (level == 0) return;
    // Has to exist before OnUpgrade: OpenDoorAnimation asks LevelReplay whether to play "Opened"
    // instead of "OpenDoor".
    const LevelReplay replay;
    OnUpgrade();
    _upgradePanel->Restore(level);
}

void Door::OnUpgrade()
{
    if (_edges) {
        _edges->Owner().SetActive(false);
        _edges->Hide(true);
        _edges->SetVisible(false);
    }
    if (_animation) OpenDoorAnimation();
    RunRecipeActions();
}

void Door::OpenDoorAnimation()
{
    if (_openSound) _openSound->Play();
    // Only the first collider found is switched off; a pivot without one is accepted.
    if (auto* const blocker = _pivot->GetComponentInChildren<Collider>()) blocker->SetEnabled(false);
    _animation->Play(LevelReplay::IsUnderWay() ? "Opened" : "OpenDoor");
}
