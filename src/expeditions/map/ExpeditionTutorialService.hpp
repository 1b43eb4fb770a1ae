#pragma once
#include "expeditions/LocationType.hpp"
#include "kernel/services/IService.hpp"

/// How the world map presents a new place when the player next opens the map.
struct ExpeditionTutorialPreset {
    bool enable = false;
    bool enableMapFX = false;
    std::string fxName;            ///< name of the effect in the `MapFXService` that `enableMapFX` switches on
    bool setStartLocation = false; ///< starts the camera's flight at `startLocation`
    LocationType startLocation = LocationType::Home;
    LocationType location = LocationType::Loneranch; ///< the new place
    /// Shows the window "new expedition" when the camera has arrived. It comes only then if the step's
    /// `ShowExpeditionInfo` has `_enable` off.
    bool showNewExpWindowAtTheEnd = false;
    std::vector<LocationType> instantOpenLocations; ///< these places are unlocked, too, but without an animation
    bool showFingerOnButton = false;                ///< points a hand at the button that opens the map
    /// The player can do nothing on the map but travel to the new place, and this trip is free.
    bool lockInput = false;
    bool cameraToLocation = false; ///< flies the camera to the new place; false: it is unlocked without a show
    float startDelay = 0;          ///< unscaled seconds before the flight; 0 = the usual delay
    bool replayTutorial = false;   ///< presents the place again after each trip, until a quest sets a new preset
    bool replayTutorialWhileStillOnMap = false; ///< presents the place whenever the map opens, until he travels
    bool enableFadePanel = false;               ///< darkens everything but the button that opens the map
    float fadePanelShowDelay = 0;               ///< seconds
    DESCRIBED(ExpeditionTutorialPreset);

    /// `location`, followed by `instantOpenLocations`.
    std::vector<LocationType> GetLocations() const;
};

/// Stores the preset that a quest has set. The world map reads it when it opens. Found through `DiNodeExternal`; each
/// game scene has a service of its own.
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
