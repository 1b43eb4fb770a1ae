#pragma once
#include "items/inventory/IPaymentPlace.hpp"
#include "upgrades/LevelHolder.hpp"

class AudioMixer;
class AudioSource;
class UpgradableItem;

/// Something that the player builds by buying it at its panel. Payments are reported under the name of its object. A
/// kitchen or another place of work has a second component, which sells further levels at a second panel.
class Building final : public LevelHolder, public IPaymentPlace {
public:
    DESCRIBED(Building);
    /// At which levels `_interactZone` is on. During a level-up it is off.
    enum class InteractiveZoneShowType : int { NotZeroLevel, All, None };

    SceneEvent<> onUpgradeOnceEvent; ///< raised at each level reached in play
    SceneEvent<> onUpgradeEvent;     ///< also raised once at each start if the building stands
    Event<> onBuilding;              ///< raised with `onUpgradeEvent`, for listeners in code

    void Init(bool isReset);
    void Upgrade(bool instant, bool fromSaves);
    /// Subscribes to the panel: from now on, fence, zone and sounds follow its level-ups.
    void UpdateBuildingVisual();
    void OnCompleteUpdateVisual();
    bool IsMasterVolumeAllowed() const;

    bool IsBuilding() const { return _countBuild > 0; } ///< whether the building stands
    /// How many levels were reached since the game started. Loading the save counts as one level.
    int CountBuild() const { return _countBuild; }
    const std::string& ItemName() const { return _nameBuilding; }
    Ref<Sprite> Icon() const { return _icon; }
    Ref<UpgradableItem> UpgradeItem() const { return _upgradeItem; }

    std::vector<LevelInfo> GetLevelsInfo() const override;
    void OnUpgrade() override;

    std::string Category() const override { return "building"; }
    void Load();

protected:
    void OnWake() override { Init(false); }
    void OnFirstFrame() override { Load(); }

private:
    void Restore(int level, bool fromSaves);
    void OnUpgradeStart();
    void OnUpgradeEnd();
    void ShowInteractZone(bool isShown);

    bool _buildOnStart = false; ///< the building stands from the beginning, at its last level
    /// True: this component lets `_upgradeItem` show each level. False: another component does that in play, and this
    /// one only restores the first level after a load.
    bool _isUpgradeItem = true;
    InteractiveZoneShowType interactiveZoneShowType = InteractiveZoneShowType::NotZeroLevel;
    std::string _nameBuilding; ///< title of the upgrade panel if there is no translation
    Ref<Sprite> _icon;
    Ref<UpgradableItem> _upgradeItem;
    Ref<SceneObject> _borders;      ///< the fence during a level-up; may be missing, like the objects and sounds below
    Ref<SceneObject> _interactZone; ///< where the player uses the building
    bool _isDisableBuildAnimation = false;
    Ref<AudioSource> _startUpgradeSound, _upgradeLoopSound, _finalUpgradeSound;
    Ref<AudioMixer> _audioMixer;
    std::string _masterVolumeParameter = "master volume";

    int _countBuild = 0;
};
ENUM_NAMES(Building::InteractiveZoneShowType, NotZeroLevel, All, None)
