#pragma once
#include "engine/object/Component.hpp"

class Building;
class BuildingDecorObject;
class UpgradableItem;
class UpgradePanel;

/// Puts a set of decor around a building for the time of a level-up, another one for each level.
class ShowBuildingDecor final : public Component {
public:
    DESCRIBED(ShowBuildingDecor);
    using Callback = std::function<void()>; ///< may be empty; comes at once when there is nothing to do

    /// Shows the set for the item's level. While one stands, no other comes.
    void Show(Callback onCompleteShow = {});
    void Show(int level, Callback onCompleteShow); ///< by its index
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

    bool _checkStateOnStart = false; ///< a level-up that a save goes on with, at one of these two, has its set again
    Ref<Building> _building;
    Ref<UpgradePanel> _upgradePanel;
    bool _showOnStartUpgrade = false; ///< it follows these panels by itself
    std::vector<Ref<UpgradePanel>> _upgradePanels;
    Ref<UpgradableItem> _upgradableItem;
    std::vector<Ref<BuildingDecorObject>> _decorObjects; ///< templates, from the item's level 1 on

    Ref<BuildingDecorObject> _currentBuildingObject;
};
