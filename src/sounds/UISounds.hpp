#pragma once
#include "engine/object/Component.hpp"

class AudioClip;
class AudioGroup;
class AudioSource;

/// What the player unlocks. Each kind has its own sound.
enum class AnimatableObjectType : int { Door, Container, ElectricGate };
ENUM_NAMES(AnimatableObjectType, Door, Container, ElectricGate)

/// The named sounds of the interface and of special events. Wakes before everything else in its scene.
class UISounds final : public Component {
public:
    DESCRIBED(UISounds);
    static constexpr int order = -100000;

    /// The instance of the scene. In a scene without one, returns an instance that plays nothing.
    static UISounds& Instance();

    // Sounds that play through sources of the scene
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
    /// Raised by the two `Enter` sounds. Passes the seconds until the music of the place begins.
    Event<float> OnBikeSoundPlayed;

    // Sounds that get an object of their own, but are equally loud wherever it stands: he has caused what they tell, or
    // is looking at it
    void PlayChestDisappearSound(Vector3 position);
    void PlayInteractableDoorUnlock(Vector3 position, AnimatableObjectType objectType);
    void PlayBulldozerMove(int moveLevel, Vector3 position); ///< `moveLevel`: 1 to 4
    void PlayMapRadioTowerScaning();
    void PlayExpeditionScreenInfo3Sound();
    void PlayExpeditionScreenInfo4Sound();
    void PlayExpeditionScreenInfoComingSoonSound();
    // Of these three only one sounds at a time.
    void PlayProgressComplete();
    void PlayRampDropped();
    void PlayRescueEngineer();

protected:
    void OnWake() override;

private:
    bool Play(const Ref<AudioSource>& source, const char* name) const; ///< false when there is no such source
    void PlayTemporary(const std::string& name, const Ref<AudioClip>& clip, const Ref<AudioGroup>& group,
                       Vector3 position = {});
    void PlayAlone(const std::string& name, const Ref<AudioClip>& clip);
    Routine CoolDown(float seconds);

    Ref<AudioSource> ClickSound1, ClickSound2, ClickSound3, CompliteSound, PickupSound, ClaimSound, OpenSound,
        CloseSound, SelectSound, TabChengeSound, UpgradeSound, DynPopupAppearSound, DynPopupDisappearSound, BuySound,
        GemsFlySound, CountSound, EquipSound, MapLocationEdgesAppearSound, UnblockingMapAreaSound, CameraFollowSound,
        CameraReturnSound, BikeEnterCutscene, BikeLongEnterCutscene, BikeExitCutscene;
    Ref<AudioClip> GoldChestDisappearSound, Unlock_DoorClip, Unlock_ContainerClip, Unlock_ElectricGateClip,
        BulldozerMoves1, BulldozerMoves2, BulldozerMoves3, BulldozerMoves4, ProgressComplete, MapRadioTowerScaning,
        ExpeditionScreenInfo3Sound, ExpeditionScreenInfo4Sound, ExpeditionScreenInfoComingSoon, RampDroppedSound,
        RescueEngineerClip;
    Ref<AudioGroup> SFXMixerGroup, UIMixerGroup;

    bool isCooldownActive = false;
};
