#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"
#include "upgrades/IUpgradePanelHolder.hpp"

class AnimatedEdges;
class Animator;
class AudioSource;
class Building;

/// A door that opens for good once its panel is paid. It stands there from the start, also while the panel is off.
class Door final : public Component, public IUpgradePanelHolder, public ISaveable {
public:
    DESCRIBED(Door);
    struct SaveData {
        int level = 0;
        DESCRIBED(SaveData);

        bool IsSound() const { return level >= 0; }
    };

    UpgradePanel* upgradePanel() const override { return _upgradePanel.Get(); }
    PopupInfo GetPopupInfo() const override { return {}; }
    void SetInfo(IInventory* inventory) override { BindPanel(inventory, _recipe.Get()); }
    std::vector<LevelInfo> GetLevelsInfo() const override;
    void OnUpgrade() override;

    std::string Save() override;

protected:
    void OnFirstFrame() override;

private:
    void Open(bool instantPlay);
    void OpenDoorAnimation(bool instantPlay);

    Ref<UpgradePanel> _upgradePanel;
    Ref<UpgradeRecipe> _recipe;
    Ref<Building> _building; ///< gives the panel its name and icon; none = the next two do
    std::string _label;
    Ref<Sprite> _icon;
    Ref<SceneObject> _pivot;     ///< the first collider on it or below blocks the way
    Ref<AnimatedEdges> _edges;   ///< may be missing, as may all below
    Ref<Animator> _animation;    ///< has the states "OpenDoor" and "Opened"
    Ref<AudioSource> _openSound; ///< also at each start
};
