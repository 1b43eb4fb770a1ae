#pragma once
#include "items/inventory/IPaymentPlace.hpp"
#include "upgrades/LevelHolder.hpp"

class AudioMixer;
class AudioSource;
class UpgradableItem;

/// Something that is built by buying it at its panel. The name of its object is what payments are reported for. A place
/// with a service of its own has a second holder and a second panel for the levels of that.
class Building final : public LevelHolder, public IPaymentPlace {
public:
    DESCRIBED(Building);
    /// When `_interactZone` is on. It is off during a level-up in any case.
    enum class InteractiveZoneShowType : int { NotZeroLevel, All, None };

    SceneEvent<> onUpgradeOnceEvent; ///< at each level reached in play
    SceneEvent<> onUpgradeEvent;     ///< after `onUpgradeOnceEvent`, and once at each start when it stands
    Event<> onBuilding;              ///< right after `onUpgradeEvent`

    void Init(bool isReset);
    void Upgrade(bool instant, bool fromSaves);
    /// Follows the panel's level-ups from now on.
    void UpdateBuildingVisual();
    void OnCompleteUpdateVisual();
    bool IsMasterVolumeAllowed() const;

    bool IsBuilding() const { return _countBuild > 0; } ///< it stands
    int CountBuild() const { return _countBuild; }      ///< upgrades in this run; the restored levels count as one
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

    bool _buildOnStart = false; ///< it stands from the beginning, at its last level
    bool _isUpgradeItem = true; ///< each level raises `_upgradeItem`; else only a restart does, once
    InteractiveZoneShowType interactiveZoneShowType = InteractiveZoneShowType::NotZeroLevel;
    std::string _nameBuilding; ///< on the panel
    Ref<Sprite> _icon;
    Ref<UpgradableItem> _upgradeItem;
    Ref<SceneObject> _borders;      ///< on during a level-up; may be missing, as may all below
    Ref<SceneObject> _interactZone; ///< where the player uses it
    bool _isDisableBuildAnimation = false;
    Ref<AudioSource> _startUpgradeSound, _upgradeLoopSound, _finalUpgradeSound;
    Ref<AudioMixer> _audioMixer;
    std::string _masterVolumeParameter = "master volume";

    int _countBuild = 0;
};
ENUM_NAMES(Building::InteractiveZoneShowType, NotZeroLevel, All, None)
