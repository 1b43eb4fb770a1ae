#pragma once
#include "engine/time/Sequence.hpp"
#include "ui/haptics/TapticBehaviour.hpp"
#include "upgrades/LevelHolder.hpp"

class AudioSource;
class Building;
class SpawnObjectsRadial;
class TreeConfig;
class UpgradableItem;

/// The heart of the valley. With each level that is bought it grows, and turns a wider circle of sand into grass.
class TreeOfLife final : public LevelHolder {
public:
    DESCRIBED(TreeOfLife);
    static constexpr const char* TreeLevelKey = "tree_level";

    SceneEvent<> onUpgradeStart; ///< raised when a level has been bought; the tree grows `_delayUpgrade` later

    /// Widens the green circle by so many metres.
    void Recolor(float radius);
    /// How many levels he has ever bought, by which prices grow: one less than the card says, which counts the sapling,
    /// too. Also right in scenes without a tree.
    static int HighestLevel();
    void UpdateTreeLevel(); ///< lets the save remember it
    void Taptic(float value);

    std::vector<LevelInfo> GetLevelsInfo() const override;
    void OnUpgrade() override;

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
    Ref<UpgradableItem> _upgradeItem;
    Ref<Building> _building; ///< the panel shows the icon of this building; none = shows `_icon`
    Ref<Sprite> _icon;
    Ref<SceneObject> _startRecolorPoint;
    Ref<SceneObject> _startGraphic;  ///< hidden from the first level on
    Ref<AudioSource> _upgaredeSound; ///< may be missing
    bool _useSpawnObjects = false;
    Ref<SpawnObjectsRadial> _spawnObjectsRadial;

    std::optional<TapticBehaviour> _tapticBehaviour;
    Sequence _tapticTween;
};
