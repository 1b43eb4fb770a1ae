#pragma once
#include "engine/object/Component.hpp"

class Building;
class BuildingDecorObject;
class UpgradableItem;
class UpgradePanel;

/// Puts a set of decor around a building for the time of a level-up, with a different set for each level.
class ShowBuildingDecor final : public Component {
public:
    DESCRIBED(ShowBuildingDecor);
    using Callback = std::function<void()>; ///< may be empty; called at once when there is no set to show or hide

    /// Shows the set for the level of `_upgradableItem`, unless a set is already there.
    void Show(Callback onCompleteShow = {});
    void Show(int level, Callback onCompleteShow); ///< shows the set with the index `level`
    void Hide(Callback onCompleteHide = {});
    bool IsMaxLevel() const;

protected:
    void OnEnabled() override;
    void OnFirstFrame() override;
    void OnDisabled() override;

private:
    Routine ShowIfUnderWay(Ref<UpgradePanel> panel);
    void OnUpgradeStart() { Show(); }
    void OnUpgradeEnd() { Hide(); }

    /// After a load, shows the set if `_building` or `_upgradePanel` is in the middle of a level-up.
    bool _checkStateOnStart = false;
    Ref<Building> _building;
    Ref<UpgradePanel> _upgradePanel;
    bool _showOnStartUpgrade = false; ///< shows and hides the sets by itself, at the level-ups of `_upgradePanels`
    std::vector<Ref<UpgradePanel>> _upgradePanels;
    Ref<UpgradableItem> _upgradableItem;
    /// Templates, one for each level of `_upgradableItem` from 1 on.
    std::vector<Ref<BuildingDecorObject>> _decorObjects;

    Ref<BuildingDecorObject> _currentBuildingObject;
};
