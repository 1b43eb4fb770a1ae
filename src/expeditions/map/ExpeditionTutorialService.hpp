#pragma once
#include "expeditions/LocationType.hpp"
#include "kernel/services/IService.hpp"

/// How the world map presents a new place when the player next opens the map.
struct ExpeditionTutorialPreset {
    bool enable = false;
    bool enableMapFX = false;
    std::string fxName;            ///< an effect of the `MapFXService`
    bool setStartLocation = false; ///< starts the camera's flight at `startLocation`
    LocationType startLocation = LocationType::Home;
    LocationType location = LocationType::Loneranch; ///< the new place; it gets unlocked
    bool showNewExpWindowAtTheEnd = false;
    std::vector<LocationType> instantOpenLocations; ///< other places to unlock, without an animation
    bool showFingerOnButton = false;                ///< points a hand at the map button
    bool lockInput = false;                         ///< lets the player only travel to the new place, for free
    bool cameraToLocation = false;                  ///< flies the camera to the new place; if off, nothing is unlocked
    float startDelay = 0;                           ///< real seconds before the flight; 0 = the usual delay
    bool replayTutorial = false; ///< presents the place again after each trip, until a quest sets a new preset
    bool replayTutorialWhileStillOnMap = false; ///< presents the place even if it is already unlocked
    bool enableFadePanel = false;               ///< darkens everything but the map button
    float fadePanelShowDelay = 0;               ///< seconds
    DESCRIBED(ExpeditionTutorialPreset);

    /// `location`, followed by `instantOpenLocations`.
    std::vector<LocationType> GetLocations() const;
};

/// Keeps the preset that a quest has set until the map needs it. Found through `DiNodeExternal`; each game scene has a
/// service of its own.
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
    /// Sets the preset for the map. If its `enable` is off, this only removes the preset that was set before.
    void SetPreset(const ExpeditionTutorialPreset& preset);
    void ResetPreset();
    /// Call this when the player travels to a place or home. Removes the preset, unless it has `replayTutorial` set.
    void NoteTrip();

private:
    void Load();
    void Save();

    ExpeditionTutorialPreset _preset;
};
