#pragma once
#include "items/inventory/IPaymentPlace.hpp"
#include "upgrades/LevelHolder.hpp"

class AudioMixer;
class AudioSource;
class UpgradableItem;

/// Something that the player builds by buying it at its panel. Payments are reported under the name of its object. A
/// place with a purpose of its own, such as a kitchen, has a second component beside this one, which sells its further
/// levels at a second panel.
class Building final : public LevelHolder, public IPaymentPlace {
public:
    DESCRIBED(Building);
    /// When `_interactZone` is switched on. During a level-up it is always off.
    enum class InteractiveZoneShowType : int { NotZeroLevel, All, None };

    SceneEvent<> onUpgradeOnceEvent; ///< at each level reached in play
    SceneEvent<> onUpgradeEvent;     ///< at each level reached in play, and once at each start if the building stands
    Event<> onBuilding;              ///< raised with `onUpgradeEvent`, for listeners in code

    void Init(bool isReset);
    void Upgrade(bool instant, bool fromSaves);
    /// Subscribes to the panel: from now on, fence, zone and sounds follow its level-ups.
    void UpdateBuildingVisual();
    void OnCompleteUpdateVisual();
    bool IsMasterVolumeAllowed() const;

    bool IsBuilding() const { return _countBuild > 0; } ///< whether the building stands
    /// How many levels were reached since the game started. If the save already had levels, they count as one together.
    int CountBuild() const { return _countBuild; }
    const std::string& ItemName() const { return _nameBuilding; }
    Sprite* Icon() const { return _icon.Get(); }
    UpgradableItem* UpgradeItem() const { return _upgradeItem.Get(); }

    std::vector<LevelInfo> GetLevelsInfo() const override;
    void OnUpgrade() override;

    std::string Category() const override { return "building"; }
    void Load();

protected:
    void OnWake() override { Init(false); }
    void OnFirstFrame() override { Load(); }

private:
    void Restore(int level);
    void OnUpgradeStart();
    void OnUpgradeEnd();
    void ShowInteractZone(bool isShown);

    bool _buildOnStart = false; ///< the building stands from the beginning, at its last level
    /// Lets `_upgradeItem` show each level. While off, `_upgradeItem` changes only when a saved building is restored,
    /// and then only to its first level.
    bool _isUpgradeItem = true;
    InteractiveZoneShowType interactiveZoneShowType = InteractiveZoneShowType::NotZeroLevel;
    std::string _nameBuilding; ///< title of its upgrade panel when there is no translated one
    Ref<Sprite> _icon;
    Ref<UpgradableItem> _upgradeItem;
    Ref<SceneObject> _borders;      ///< on during a level-up; may be missing, like the objects and sounds below
    Ref<SceneObject> _interactZone; ///< where the player uses the building
    bool _isDisableBuildAnimation = false;
    Ref<AudioSource> _startUpgradeSound, _upgradeLoopSound, _finalUpgradeSound;
    Ref<AudioMixer> _audioMixer;
    std::string _masterVolumeParameter = "master volume";

    int _countBuild = 0;
};
ENUM_NAMES(Building::InteractiveZoneShowType, NotZeroLevel, All, None)
