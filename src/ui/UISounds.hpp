#pragma once
#include "engine/object/Component.hpp"

class AudioClip;
class AudioGroup;
class AudioSource;

/// What was unlocked.
enum class AnimatableObjectType : int { Door, Container, ElectricGate };
ENUM_NAMES(AnimatableObjectType, Door, Container, ElectricGate)

/// The named sounds of the interface and of special events. Each scene has one; it is there before anything else wakes.
class UISounds final : public Component {
public:
    DESCRIBED(UISounds);
    static constexpr int order = -100000;

    /// In a scene without one its operations do nothing.
    static UISounds& Instance();

    // Sources of the scene
    void PlayClickSound1();
    void PlayClickSound2();
    void PlayClickSound3();
    void PlayCompliteSound();
    void PlayPickupSound();
    void PlayClaimSound();
    void PlayOpenSound();
    void PlayCloseSound();
    void PlaySelectSound();
    void PlayTabChengeSound();
    void PlayUpgradeSound();
    void PlayDynPopupAppearSound();
    void PlayDynPopupDisappearSound();
    void PlayBuySound();
    void PlayGemsFlySound();
    void PlayCountSound();
    void PlayEquipSound();
    void PlayMapLocationEdgesAppearSound();
    void PlayUnblockingMapAreaSound();
    void PlayCameraFollowSound();
    void PlayCameraReturnSound();
    void PlayBikeEnterCutsceneSound();
    void PlayLongBikeEnterCutsceneSound();
    void PlayBikeExitCutsceneSound();
    Event<float> OnBikeSoundPlayed; ///< seconds after which the music of the place begins

    // Sounds that get an object of their own
    void PlayChestDisappearSound(Vector3 position);
    void PlayInteractableDoorUnlock(Vector3 position, AnimatableObjectType objectType);
    void PlayBulldozerMove(int moveLevel, Vector3 position); ///< 1 to 4
    void PlayMapRadioTowerScaning();
    void PlayExpeditionScreenInfo3Sound();
    void PlayExpeditionScreenInfo4Sound();
    void PlayExpeditionScreenInfoComingSoonSound();
    // Of these three only one sounds at a time.
    void PlayProgressComplete();
    void PlayRampDropped();
    void PlayRescueEngineer();
};
