/*
 * Copies a decor template below this object when a level-up begins and sends it away when it ends.
 * The triggers are the events of `_upgradePanels`, a check after loading, or direct calls.
 * `_currentBuildingObject` holds the one set that is up and blocks a second one.
 */
#include "buildings/decor/ShowBuildingDecor.hpp"
#include "buildings/construction/Building.hpp"
#include "buildings/decor/BuildingDecorObject.hpp"
#include "upgrades/UpgradeHelpers.hpp"
#include "upgrades/looks/UpgradableItem.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

DESCRIBE(ShowBuildingDecor)
{
    FIELDS(_checkStateOnStart, _building, _upgradePanel, _showOnStartUpgrade, _upgradePanels, _upgradableItem,
           _decorObjects);
}

void ShowBuildingDecor::OnEnabled()
{
    if (!_showOnStartUpgrade) return;
    for (const Ref<UpgradePanel>& panel : _upgradePanels) {
        panel->onUpgradeStartAction.Add(this, &ShowBuildingDecor::OnUpgradeStart);
        panel->onUpgradeEndAction.Add(this, &ShowBuildingDecor::OnUpgradeEnd);
    }
}

void ShowBuildingDecor::OnDisabled()
{
    for (const Ref<UpgradePanel>& panel : _upgradePanels) {
        // A panel may be gone before this component is disabled.
        if (!panel) continue;
        panel->onUpgradeStartAction.Remove(this, &ShowBuildingDecor::OnUpgradeStart);
        panel->onUpgradeEndAction.Remove(this, &ShowBuildingDecor::OnUpgradeEnd);
    }
}

void ShowBuildingDecor::OnFirstFrame()
{
    if (!_checkStateOnStart) return;
    if (_building) StartRoutine(ShowIfUnderWay(_building->upgradePanel()));
    if (_upgradePanel) StartRoutine(ShowIfUnderWay(_upgradePanel));
}

Routine ShowBuildingDecor::ShowIfUnderWay(Ref<UpgradePanel> panel)
{
    while (!panel->IsLoad()) co_await NextFrame{};
    // The panel can tell whether a level-up is under way only once it has loaded.
    if (panel->IsProcessUpdate()) Show();
}

// With 3 sets this is true from level 5 on. Level 4 has no set either, but there the index check
// in `Show` stops it.
bool ShowBuildingDecor::IsMaxLevel() const { return _upgradableItem->Level() > int(_decorObjects.size()) + 1; }

// Levels count from 1 and sets from 0, so level 1 shows the set 0.
void ShowBuildingDecor::Show(Callback onCompleteShow) { Show(_upgradableItem->Level() - 1, std::move(onCompleteShow)); }

void ShowBuildingDecor::Show(int level, Callback onCompleteShow)
{
    // Level 0 arrives here as -1 and shows nothing.
    const bool hasSet = !IsMaxLevel() && level >= 0 && level < int(_decorObjects.size());
    if (hasSet && !_currentBuildingObject) {
        _currentBuildingObject = &CopyBelow(*_decorObjects[level], &Owner());
        _currentBuildingObject->Show(std::move(onCompleteShow));
    } else if (onCompleteShow) {
        // Also runs when a set is already up, even if that one is still appearing.
        onCompleteShow();
    }
}

void ShowBuildingDecor::Hide(Callback onCompleteHide)
{
    // The set is forgotten before it has gone, so a new `Show` can put up the next one while the
    // old one shrinks and destroys itself.
    if (const auto set = std::exchange(_currentBuildingObject, nullptr))
        set->Hide(std::move(onCompleteHide));
    else if (onCompleteHide)
        onCompleteHide();
}
