/*
 * Keeps the widgets of one face for its three statuses and shows those of one status at a time.
 * `SetStatus` stores the status and activates its parent, while `HideStatuses` deactivates all
 * parents and leaves the stored status as it was.
 */
#include "upgrades/panel/UpgradePanelState.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"

DESCRIBE(UpgradePanelState::StateStatus)
{
    FIELDS(status, isDisable, addLabelLevelRange, syncLevelRecipe, addLabelText, localizationAddLabelText,
           useCustomLevelText, currentLevelPrefixText, localizationCurrentLevelText);
    FIELDS(parent, icon, backIcon, oneLine, twoLine, arrowImage, currentLevelText, nextLevelText, lvlText, infos,
           labelText);
}
DESCRIBE(UpgradePanelState)
{
    FIELDS(state, stateParent, _defaultStatus, _lockStatus, _maxStatus, _stateEnable, _currentStatus);
}

UpgradePanelState::UpgradePanelState(State state) : state(state)
{
    _lockStatus.status = Status::Lock;
    _maxStatus.status = Status::MaxLevel;
}

void UpgradePanelState::SetStatus(Status status)
{
    _currentStatus = status;
    const StateStatus& current = GetCurrentStateStatus();
    // A disabled status becomes the current one all the same; it merely has no parent shown.
    ShowOnly(current.isDisable ? nullptr : current.parent.Get());
}

void UpgradePanelState::ShowOnly(SceneObject* shown)
{
    // Compares parents, not statuses, so a parent that serves several cases stays active for each
    // of them.
    for (const StateStatus* status : {&_defaultStatus, &_lockStatus, &_maxStatus})
        if (status->parent) status->parent->SetActive(status->parent == shown);
}

const UpgradePanelState::StateStatus& UpgradePanelState::GetStateStatus(Status status) const
{
    return status == Status::MaxLevel ? _maxStatus : status == Status::Lock ? _lockStatus : _defaultStatus;
}
