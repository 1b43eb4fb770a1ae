#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"
#include "save/ISaveable.hpp"

class SandPlane;
class ZoneGameplay;
struct SandPreset;

/// The rules of a patch of sand, beside its `SandPlane`: who may dig it, what that costs and what is found. Once little
/// enough is left, the rest sinks into the ground and the object ends. Its record holds the shape until then.
class SandPlaneGameplay final : public Component, public ISaveable {
public:
    DESCRIBED(SandPlaneGameplay);
    static constexpr int order = -1;
    struct SaveStruct {
        bool IsCleaned = false;
        std::vector<std::uint8_t> heighmap; ///< a PNG file; empty = as authored
        DESCRIBED(SaveStruct);
    };

    // Authored
    bool UseRequiredLevel = true;
    int ToolRequiredLevel = 0;                ///< tier of the vacuum gun, from 0
    float CleaningCompletionThreshold = 0.9f; ///< when more than this share is gone, it is cleaned
    float Weight = 2;                         ///< slows him down and costs energy
    float AreaToEnergyCoef = 1;
    int ResourceCount = 10;         ///< finds
    int CollectedResourceCount = 0; ///< those of them that have come out
    bool UseVgEnergy = true;
    bool NeedSaveHeightMap = true;          ///< otherwise it is whole again at each start
    Ref<ZoneGameplay> AttachedZoneGameplay; ///< while that is closed the sand wears its tint; may be none

    /// Takes over the weight and look of the preset, and multiplies the finds.
    void ApplyPreset(const SandPreset& preset);
    bool LockInteractable() const { return _lockInteractable; }
    const std::string& LockInteractableMessage() const { return _lockInteractableMessage; }
    void SetLockStatus(bool locked) { _lockInteractable = locked; }
    void SetLockMsg(const std::string& msg) { _lockInteractableMessage = msg; }

    // Cleaning
    bool IsCleaned = false;
    Event<> OnCleaning; ///< the shape has changed, or is known for the first time
    Event<> OnCleaned;
    float CleaningProgressNormalized() const; ///< 1 at the threshold
    float CleaningProgressWithoutThreshold() const;
    void ForceClean(); ///< without finds
    void Diactivate(); ///< writes its record and ends

    // Finds
    int CalculateCollectedResourceCount(float progress) const;
    /// How many finds are due at this progress and have not come out. From now on they count as out.
    int GetDropCount(float progress);

    // Showing it
    void ShowTutorialToSand();
    /// `value`: how far its colour changes, 0 to 1. Nothing until the blink before it has reached its peak.
    void PlayBlinkAnimation(const Color& color, float value);
    Event<> OnFailure; ///< at the peak of each blink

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
    SceneEvent<> _onSink; ///< the last of it begins to go

    Ref<SandPlane> _sandPlane; ///< from its waking on
    std::vector<std::uint8_t> _image;
    bool _isShapeKnown = false; ///< the first read-back has come
    bool _isImageStale = false;
    std::string _record; ///< with `_image`, for saves at which nothing has changed
    Tween _outlineAnimation, _blinkPeak;
};
