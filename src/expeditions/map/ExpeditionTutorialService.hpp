#pragma once
#include "expeditions/LocationType.hpp"
#include "kernel/services/IService.hpp"

/// How the world map presents a new place at its next opening.
struct ExpeditionTutorialPreset {
    bool enable = false;
    bool enableMapFX = false;
    std::string fxName;            ///< in the `MapFXService`
    bool setStartLocation = false; ///< the flight begins at `startLocation`
    LocationType startLocation = LocationType::Home;
    LocationType location = LocationType::Loneranch; ///< that unlocks
    bool showNewExpWindowAtTheEnd = false;
    std::vector<LocationType> instantOpenLocations; ///< unlock with it, without a show
    bool showFingerOnButton = false;                ///< a hand points at the map button
    bool lockInput = false;                         ///< the only way on is a free trip there
    bool cameraToLocation = false;                  ///< without it nothing unlocks
    float startDelay = 0;                           ///< real seconds before the flight; 0 = the usual
    bool replayTutorial = false;                    ///< it outlasts trips, until a quest sets another
    bool replayTutorialWhileStillOnMap = false;     ///< it also runs when the place is unlocked already
    bool enableFadePanel = false;                   ///< all but the map button is dimmed
    float fadePanelShowDelay = 0;                   ///< seconds
    DESCRIBED(ExpeditionTutorialPreset);

    /// `location`, then the others.
    std::vector<LocationType> GetLocations() const;
};

/// Carries the armed preset from the quest that sets it to the map. Each game scene has its own in the locator.
class ExpeditionTutorialService final : public IService, public IServiceInit, public IServiceDisable {
public:
    DESCRIBED(ExpeditionTutorialService);
    static constexpr std::string_view SaveKey = "expedition_tutorial_service";
    struct SaveData {
        ExpeditionTutorialPreset preset;
        DESCRIBED(SaveData);

        bool IsSound() const;
    };

    void Init() override;
    void OnDisable() override;

    const ExpeditionTutorialPreset& Preset() const { return _preset; }
    /// Arms a preset. Of one that is not enabled nothing is kept.
    void SetPreset(const ExpeditionTutorialPreset& preset);
    void ResetPreset();
    /// To be called when he sets out or rides home: a preset that does not replay has done its work.
    void NoteTrip();

private:
    void Load();
    void Save();

    ExpeditionTutorialPreset _preset;
};
