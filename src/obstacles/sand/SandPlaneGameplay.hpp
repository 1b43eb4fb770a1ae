#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"
#include "save/ISaveable.hpp"

class SandPlane;
class ZoneGameplay;
struct SandPreset;

/// The rules for a patch of sand: which tool can dig it, how much energy that costs, and what the player finds. Stands
/// on the same object as the `SandPlane`. When little sand is left, the rest sinks into the ground and the object is
/// removed. Until then the shape of the sand is saved.
class SandPlaneGameplay final : public Component, public ISaveable {
public:
    DESCRIBED(SandPlaneGameplay);
    static constexpr int order = -1;
    struct SaveStruct {
        bool IsCleaned = false;
        std::vector<std::uint8_t> heighmap; ///< the shape of the sand as a PNG file; empty = the authored shape
        DESCRIBED(SaveStruct);
    };

    // Authored
    bool UseRequiredLevel = true;
    int ToolRequiredLevel = 0;                ///< the vacuum gun must have at least this tier; the lowest is 0
    float CleaningCompletionThreshold = 0.9f; ///< the patch counts as cleaned when more than this is gone, or all
    float Weight = 2;                         ///< a higher weight slows the player down more and costs more energy
    float AreaToEnergyCoef = 1;
    int ResourceCount = 10;         ///< how many resources lie in the sand
    int CollectedResourceCount = 0; ///< how many resources have come out so far
    bool UseVgEnergy = true;
    bool NeedSaveHeightMap = true;          ///< false: the sand is whole again at each start of the game
    Ref<ZoneGameplay> AttachedZoneGameplay; ///< the sand has the zone's tint while the zone is closed; may be none

    /// Takes over the weight and the material of the preset, and multiplies `ResourceCount` by its `SanResModifier`.
    void ApplyPreset(const SandPreset& preset);
    bool LockInteractable() const { return _lockInteractable; }
    const std::string& LockInteractableMessage() const { return _lockInteractableMessage; }
    void SetLockStatus(bool locked) { _lockInteractable = locked; }
    void SetLockMsg(const std::string& msg) { _lockInteractableMessage = msg; }

    // Cleaning
    bool IsCleaned = false;
    Event<> OnCleaning; ///< raised when the sand has changed, and once when its shape is first known
    Event<> OnCleaned;
    float CleaningProgressNormalized() const; ///< 1 when `CleaningCompletionThreshold` is reached
    float CleaningProgressWithoutThreshold() const;
    void ForceClean(); ///< removes all sand; the player finds nothing in it
    void Diactivate(); ///< saves the patch as it is and removes the object

    // What the player finds
    int CalculateCollectedResourceCount(float progress) const;
    /// Returns how many more resources come out at this progress, and counts them as taken out.
    int GetDropCount(float progress);
    /// How many resources lie in a square metre of the untouched sand. Known, and to be set, after the first read-back.
    float DensityRelativeToResourceCount() const;
    void SetDensityRelativeToResourceCount(float density);

    // What the player sees
    void ShowTutorialToSand();
    /// Lets the sand blink. `value`: how strongly its colour changes, 0 to 1. Does nothing while the colour of an
    /// earlier blink is still growing stronger.
    void PlayBlinkAnimation(const Color& color, float value);
    Event<> OnFailure; ///< raised when a blink is at its peak; the sand blinks when his gun can't dig it

    std::string Save() override;
    std::string Category() const override { return "Sand"; }

protected:
    void OnWake() override;
    void OnFirstFrame() override;

private:
    void Load();
    void RestoreShape();
    void EncodeShape();
    void FollowZone();
    void OnRecalculate();
    void Clean();

    bool _lockInteractable = false;
    std::string _lockInteractableMessage;
    SceneEvent<> _onSink; ///< raised when the rest of the sand begins to sink

    Ref<SandPlane> _sandPlane; ///< none before this component wakes
    std::vector<std::uint8_t> _image;
    bool _isShapeKnown = false; ///< true once the first read-back has arrived
    bool _isImageStale = false;
    std::string _record; ///< kept, like `_image`, so that saving an unchanged patch costs nothing
    Tween _outlineAnimation, _blinkPeak;
};
