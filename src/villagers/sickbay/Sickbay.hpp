#pragma once
#include "engine/object/Component.hpp"
#include "upgrades/slots/IUP_AdditionalInfo.hpp"

class AgentsQueue;
class Building;
class MedicalBed;
class ResourcesCargo;
class SickbayConfig;
class UpgradePanel;
class UpgradePanelModule;
class ZoneGameplay;

/// Ill villagers lie here until the player heals them. Afterwards they bring chips as a reward, more with each level of
/// the sickbay. Found through `DiNodeExternal`.
class Sickbay final : public Component, public IUP_AdditionalInfo {
public:
    DESCRIBED(Sickbay);

    bool IsBuild() const;
    bool IsOpened() const; ///< whether its zone is open
    int Level() const;     ///< the finished construction counts as level 1
    /// `_upgradePanelModule` calls this for each new level and, when the game loads, for each saved level.
    void OnUpgrade();
    std::vector<AdditionalInfo> InitAdditionalInfos() override;

    const std::vector<Ref<MedicalBed>>& Beds() const { return _beds; }
    bool IsAnyBedFree() const { return GetRandomFreeBad() != nullptr; }
    MedicalBed* GetRandomFreeBad() const; ///< despite the name, the first free bed; may be none
    Ref<AgentsQueue> EnterQueue() const { return _enterQueue; }
    Ref<AgentsQueue> EnterZoneQueue() const { return _enterZoneQueue; }

    // The reward
    int GetCountAddResources() const;
    Ref<AgentsQueue> ChipsQueue() const { return _chipsQueue; }
    Ref<SceneObject> PointDropResources() const { return _pointDropResources; }
    Ref<ResourcesCargo> GetCargo() const { return _resourcesCargo; }

private:
    void ShowUpgrade();

    Ref<SickbayConfig> _config;
    float _delayHideRoomsOnUpgrade = 3; ///< seconds for which the roof is hidden after an upgrade
    Ref<Sprite> _chipsSprite, _timeSprite;
    Ref<SceneObject> _pointDropResources;
    Ref<ResourcesCargo> _resourcesCargo;
    Ref<AgentsQueue> _enterQueue, _enterZoneQueue, _chipsQueue;
    Ref<Building> _building;
    Ref<UpgradePanel> _upgradePanel;
    Ref<UpgradePanelModule> _upgradePanelModule;
    Ref<ZoneGameplay> _sickbayZone; ///< may be none
    Ref<SceneObject> _cameraPoint;
    std::vector<Ref<MedicalBed>> _beds;
};
