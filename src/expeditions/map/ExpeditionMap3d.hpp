#pragma once
#include "engine/object/Component.hpp"
#include "expeditions/LocationType.hpp"
#include "save/ISaveable.hpp"

class DragTransform;
class ExpeditionMapService;
class ExpeditionTutorialService;
class MapFXService;
class UIExpeditionLocation;

/// The world map. It remembers which places are unlocked, unlocks those that quests have opened, lets the markers in
/// view show themselves, and presents a new place as the armed `ExpeditionTutorialPreset` says. The scene registers it
/// in the locator.
class ExpeditionMap3d final : public Component, public ISaveable {
public:
    DESCRIBED(ExpeditionMap3d);
    static constexpr int order = -1;
    struct SaveData {
        struct LocationData {
            LocationType locationType = LocationType::Home;
            bool isUnlock = false;
            DESCRIBED(LocationData);
        };
        std::vector<LocationData> locations;
        DESCRIBED(SaveData);
    };

    DragTransform& Rig() const;
    const std::vector<Ref<UIExpeditionLocation>>& Locations() const { return _locations; }
    /// The first marker of this kind; none when there is none.
    UIExpeditionLocation* FindLocation(LocationType type) const;

    /// Takes the names and buttons of all markers out of view, or brings them back.
    void FadeLocations(bool enable);
    /// Jumps to a place, or to home if that place is locked.
    void MoveToLocationInstant(LocationType locationType);
    /// Unlocks a place without a show; not before the tutorial has begun, if there is one.
    void UnlockLocation(LocationType type) { StartRoutine(UnlockInTime(type)); }

    std::string Save() override;

protected:
    void OnWake() override;
    void OnFirstFrame() override;
    void OnFrame() override;

private:
    void Load();
    Routine UnlockInTime(LocationType type);

    // ExpeditionMap3dTutorial.cpp
    void SetTutorialLocation(LocationType type);
    Routine WaitForWindow();
    void StartTutorial();
    void FinishTutorial();

    Ref<DragTransform> _dragTransform;
    Ref<MapFXService> _mapFXService;
    std::vector<Ref<UIExpeditionLocation>> _locations; ///< from far to near: none shows behind an earlier one

    bool _isLoad = false, _isTutorialInit = false;
    Ref<UIExpeditionLocation> _tutorialLocation;
    Ref<ExpeditionMapService> _expeditionMapService;
    Ref<ExpeditionTutorialService> _expeditionTutorialService;
};
