#pragma once
#include "engine/object/Component.hpp"
#include "expeditions/LocationType.hpp"
#include "save/ISaveable.hpp"

class DragTransform;
class ExpeditionMapService;
class ExpeditionTutorialService;
class InventoryElement;
class MapFXService;
class UIExpeditionLocation;

/// The world map. It remembers which places are unlocked, unlocks those that quests have opened, shows the markers that
/// are in view, and presents a new place as the current `ExpeditionTutorialPreset` describes. Found through
/// `DiNodeExternal`.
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
    /// The marker of this place; may be none.
    UIExpeditionLocation* FindLocation(LocationType type) const;
    /// The marker of the first place where the item can be found; may be none.
    UIExpeditionLocation* FindSource(const InventoryElement& item) const;

    /// True: hides the names and buttons of all markers. False: shows them again.
    void FadeLocations(bool enable);
    /// The camera jumps to a place, or to home if that place is locked.
    void MoveToLocationInstant(LocationType locationType);
    /// Unlocks a place without an animation. Waits first if the map is about to present a new place.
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
    /// List far markers before near ones: a marker is hidden while one that stands before it in this list is in view
    /// and nearer to the camera.
    std::vector<Ref<UIExpeditionLocation>> _locations;

    bool _isLoad = false, _isTutorialInit = false;
    Ref<UIExpeditionLocation> _tutorialLocation;
    Ref<ExpeditionMapService> _expeditionMapService;
    Ref<ExpeditionTutorialService> _expeditionTutorialService;
};
