#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Sequence.hpp"
#include "save/ISaveable.hpp"
#include "ui/haptics/TapticBehaviour.hpp"
#include "upgrades/IUpgradePanelHolder.hpp"

class AudioSource;
class Building;
class SpawnObjectsRadial;
class TreeConfig;
class UpgradableItem;

/// The heart of the valley. With each level that is bought it grows, and turns a wider circle of sand into grass.
class TreeOfLife final : public Component, public IUpgradePanelHolder, public ISaveable {
public:
    DESCRIBED(TreeOfLife);
    struct SaveData {
        int level = 0;
        bool IsSound() const { return level >= 0; }
        DESCRIBED(SaveData);
    };

    SceneEvent<> onUpgradeStart; ///< a level has been bought; it shows `_delayUpgrade` later

    /// Widens the green circle by so many metres.
    void Recolor(float radius);
    /// Lets the village remember its level, for scenes without it.
    void UpdateTreeLevel();
    void Taptic(float value);

    UpgradePanel* upgradePanel() const override { return _upgradePanel.Get(); }
    PopupInfo GetPopupInfo() const override { return {}; }
    void SetInfo(IInventory* inventory) override { BindPanel(inventory, _recipe.Get()); }
    std::vector<LevelInfo> GetLevelsInfo() const override;
    void OnUpgrade() override;

    std::string Save() override;

protected:
    void OnWake() override;
    void OnFirstFrame() override;
    void OnDisabled() override { UpdateTreeLevel(); }

private:
    void Grow();
    void OnGrown(int level);
    void RampTaptic();

    // Authored
    Ref<TreeConfig> _treeConfig;
    std::string _itemName = "Tree Of Life";
    float _delayUpgrade = 0; ///< seconds
    Ref<UpgradeRecipe> _recipe;
    Ref<UpgradePanel> _upgradePanel;
    Ref<UpgradableItem> _upgradeItem;
    Ref<Building> _building; ///< lends its icon; none = `_icon`
    Ref<Sprite> _icon;
    Ref<SceneObject> _startRecolorPoint;
    Ref<SceneObject> _startGraphic;  ///< goes with the first level
    Ref<AudioSource> _upgaredeSound; ///< may be missing
    bool _useSpawnObjects = false;
    Ref<SpawnObjectsRadial> _spawnObjectsRadial;

    std::optional<TapticBehaviour> _tapticBehaviour;
    Sequence _tapticTween;
};
