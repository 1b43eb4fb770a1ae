/*
 * Shows the progress of the ranger station through camera visits and keeps both upgrade panels
 * locked while one is under way. A purchase on either panel leads to `MoveCameraOnStart`, which
 * lays out the tools; the claim of the construction and `OnUpgrade` lead to `MoveCameraOnEnd`,
 * which clears them and raises the looks. Both go through `MoveCamera`, which runs their callback
 * at the house and frees the panels at the end. Camera settings and effect points are looked up by
 * the level of `_upgradableItem`, so it matters whether a step comes before or after `UpLevel`.
 */
#include "buildings/construction/Building.hpp"
#include "buildings/decor/ShowBuildingDecor.hpp"
#include "buildings/houses/VisitedHouse.hpp"
#include "kernel/effects/FxServiceSpawn.hpp"
#include "spots/Room.hpp"
#include "upgrades/UpgradeHelpers.hpp"
#include "upgrades/looks/UpgradableItem.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

/// The camera comes twice for each level, the construction too: when it is bought, to see the tools laid out under the
/// faded roof, and when it is done, to see the next looks fall into place. These start at level 1, before the
/// construction.
class RangerStation final : public VisitedHouse {
public:
    DESCRIBED(RangerStation);
    struct CameraSettingsByStages {
        Ref<SceneObject> point;
        float distance = 0;
        float toolsLookDelay = 0, lookDelay = 0; ///< seconds at the tools; at the next looks
        float roofHideDelay = 0;                 ///< seconds
        DESCRIBED(CameraSettingsByStages);
    };
    struct FxStagePoints {
        std::vector<Ref<SceneObject>> points;
        DESCRIBED(FxStagePoints);
    };

    RangerStation() : VisitedHouse("Ranger Station") {}

    void OnUpgrade() override { MoveCameraOnEnd(); }

protected:
    void OnEnabled() override { _upgradePanel->onBuyClick.Add(this, &RangerStation::MoveCameraOnStart); }
    void OnDisabled() override { _upgradePanel->onBuyClick.Remove(this, &RangerStation::MoveCameraOnStart); }
    void OnFirstFrame() override
    {
        Load();
        _building->upgradePanel()->onBuyClick.Add(this, &RangerStation::MoveCameraOnStart);
        // The construction is claimed on the panel of the `Building`, so its end is caught here;
        // later levels end in `OnUpgrade`.
        _building->upgradePanel()->onClaimClick.Add(this, &RangerStation::MoveCameraOnEnd);
        StartRoutine(RestoreDecor());
    }

private:
    std::array<Ref<UpgradePanel>, 2> Panels() const { return {_building->upgradePanel(), _upgradePanel}; }

    // Puts the tools back if the game starts in the middle of an upgrade. The state of each panel
    // is read only after that panel has loaded.
    Routine RestoreDecor()
    {
        for (const Ref<UpgradePanel>& panel : Panels()) {
            while (!panel->IsLoad()) co_await NextFrame{};
            if (panel->IsProcessUpdate()) _buildingDecor->Show();
        }
    }

    void MoveCameraOnStart()
    {
        HideRoof(0);
        MoveCamera(GetCameraSettings().toolsLookDelay, [this] { _buildingDecor->Show(); });
    }

    void MoveCameraOnEnd()
    {
        HideRoof(0);
        // The delay is read before the flight, thus for the level that the station is leaving.
        MoveCamera(GetCameraSettings().lookDelay, [this, roofHideDelay = GetCameraSettings().roofHideDelay] {
            _buildingDecor->Hide();
            // Comes before `UpLevel`, so the effects appear at the points of the old level.
            PlayFX();
            _upgradableItem->UpLevel(false);
            // The first call dealt with the roof of the old looks; this one searches again, now
            // among the new looks.
            HideRoof(roofHideDelay);
        });
    }

    void MoveCamera(float lookDelay, std::function<void()> onHalfCameraEnded)
    {
        const CameraSettingsByStages& settings = GetCameraSettings();
        const Ref<RangerStation> self = this;
        // `onHalfCameraEnded` holds a bare `this`, so the station is checked before the call.
        const auto onThere = [self, onHalfCameraEnded] {
            if (self) onHalfCameraEnded();
        };
        const auto onBack = [self] {
            if (self) self->SetEnablePanels(true);
        };
        Visit({.targetPoint = settings.point->GetPosition(),
               .distance = settings.distance,
               .lookDelay = lookDelay,
               .onHalfComplete = onThere,
               .onComplete = onBack});
        SetEnablePanels(false);
    }

    void SetEnablePanels(bool enable) const
    {
        for (const Ref<UpgradePanel>& panel : Panels()) {
            panel->SetLockActivate(!enable);
            // After the flight, a live panel with levels left opens by itself.
            if (enable && panel->IsLive() && !panel->IsMaxLevel()) panel->Show();
        }
    }

    void HideRoof(float delay)
    {
        constexpr float offsetLockDelay = 1.5f;
        DelayCall(delay, [this] {
            // With a `lookDelay` of 2 the roof gets 3.5 s. It is searched for only when the delay
            // is over, as the looks may have changed by then.
            if (Room* const roof = FindRoof()) roof->UpdateStay(GetCameraSettings().lookDelay + offsetLockDelay);
        });
    }

    Room* FindRoof() const
    {
        for (Room* room : _upgradableItem->Owner().GetComponentsInChildren<Room>(SceneObject::Search::ActiveOnly))
            if (room->UniqueKey() == "roof") return room;
        return nullptr;
    }

    void PlayFX() const
    {
        Tween::PunchScale(_upgradableItem->Owner(), Vector3::one * 0.1f, 0.35f, 1, 0.1f);
        for (const Ref<SceneObject>& point : GetFxPoints()) {
            // The one spawner is hung below each point in turn and is left without a parent
            // afterwards.
            _fxServiceSpawn->SetParent(point.Get());
            _fxServiceSpawn->Spawn();
            _fxServiceSpawn->SetParent(nullptr);
        }
    }

    const CameraSettingsByStages& GetCameraSettings() const
    {
        return AtLevel(_cameraStagePoints, _upgradableItem->Level() - 1);
    }

    const std::vector<Ref<SceneObject>>& GetFxPoints() const
    {
        const int stage = _upgradableItem->Level() - 1;
        // Beyond the last entry the first one is used again: with 3 entries, level 3 takes index 2
        // and level 4 takes index 0.
        return AtLevel(_fxStagePoints, stage < int(_fxStagePoints.size()) ? stage : 0).points;
    }

    Ref<ShowBuildingDecor> _buildingDecor;
    Ref<FxServiceSpawn> _fxServiceSpawn;
    // For each level of its looks, from 1; at least one.
    std::vector<CameraSettingsByStages> _cameraStagePoints;
    std::vector<FxStagePoints> _fxStagePoints;
};
DESCRIBE(RangerStation::CameraSettingsByStages) { FIELDS(point, distance, toolsLookDelay, lookDelay, roofHideDelay); }
DESCRIBE(RangerStation::FxStagePoints) { FIELDS(points); }
DESCRIBE(RangerStation) { FIELDS(_buildingDecor, _fxServiceSpawn, _cameraStagePoints, _fxStagePoints); }
