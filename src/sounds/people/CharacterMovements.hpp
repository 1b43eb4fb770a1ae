#pragma once

#include "engine/audio/AudioSource.hpp"
#include "sounds/AudioClips.hpp"

class Animator;

/// The sounds of the player, started by events in his animation clips. Each function plays a random sound from its
/// list, through a new source. It does nothing if the list is empty.
class CharacterMovements final : public Component {
public:
    DESCRIBED(CharacterMovements);

    // Steps are heard only when the player is fast enough for them. A step also stops the sounds of his work.
    void PlayFootstepWalk();
    void PlayFootstepRun();
    void PlayClothesSound(); ///< the faster he moves, the louder it is; steps and kicks start it, too

    void PlayKick();
    void PlaySpecialKick();
    void PlayWoodHit(); ///< plays the sound of his swinging tool
    void PlayHandSaw() { PlayRandomSound(HandSawClips, 0.7f, 1); }
    void PlayPumping() { PlayRandomSound(PlayPumpingClips, 0.7f, 1); }
    void PlayGetMovement() { PlayRandomSound(GetMovementClips, 0.7f, 0.8f); }
    void SaveHappy() { PlayRandomSound(SaveHappyClips, 0.7f, 0.8f); }
    void PlayChargerPlug() { PlayRandomSound(ChargerPlug, 1, 1); }
    void PlayStartBike() { PlayRandomSound(StartBike, 1, 1); }
    void PlayPassCard() { PlayRandomSound(PassCard, 1, 1); }
    void PlayUpToTowerAnimClip() { PlayRandomSound(UpToTowerAnimClip, 1, 1); }

    // Work that lasts
    void PlayWatering(); ///< does nothing while the last watering is still heard
    void PlayCooking() { cookingAudioSource = PlayHeld(CookingClips); }
    void PlayWelding() { weldingAudioSource = PlayHeld(WeldingClips); }
    void PlayPutOutFire() { putOutFireAudioSource = PlayHeld(PutOutFireClips); }
    void StopCooking() { End(cookingAudioSource); }
    void StopWelding() { End(weldingAudioSource); }
    void StopPutOutFire(); ///< lets the sound fade out

    // Loops of the monowheel, which follow his speed
    void PlayMonoWheelEngine();
    void PlayMonoWheelTire() { StartLoop(tireAudioSource, WheelTireClips); }
    void StopMonoWheelEngine() { End(wheelAudioSource); }
    void StopMonoWheelTire() { End(tireAudioSource); }

protected:
    void OnFirstFrame() override;
    void OnFrame() override;

private:
    void PlayStep(const AudioClips& clips, float minVolume, float maxVolume);
    void ScheduleClothesSound();
    std::string_view GetCurrentClipName() const;

    AudioSource* AddSource(const AudioClips& clips, float volume); ///< none for an empty list
    AudioSource* PlayRandomSound(const AudioClips& clips, float minVolume, float maxVolume);
    AudioSource* PlayHeld(const AudioClips& clips);
    void StartLoop(Ref<AudioSource>& loop, const AudioClips& clips);
    static void EndAfterItsClip(AudioSource& source);
    static void End(const Ref<AudioSource>& source);

    AudioClips FootstepWalkClips, FootstepRunClips, KickClips, SpecialKickClips, GetMovementClips, ClothesClips,
        SaveHappyClips, WheelEngineClips, WheelTireClips, WoodStickHit, GoldenAxeWhooshClips, HandSawClips,
        PlayPumpingClips, WateringClips, CookingClips, WeldingClips, PutOutFireClips, UpToTowerAnimClip, ChargerPlug,
        StartBike, PassCard;
    float minClothesDelay = 0, maxClothesDelay = 1; ///< seconds from a step or kick to the sound of his clothes
    Ref<AudioGroup> AudioMixerGroup;
    float spatialBlend = 0;
    AudioSource::Rolloff volumeRolloffMode = AudioSource::Rolloff::Logarithmic;

    Ref<Animator> animator;
    float moveZ = 0; ///< how fast he moves, 0 to 1
    Ref<AudioSource> wheelAudioSource, tireAudioSource, cookingAudioSource, weldingAudioSource, putOutFireAudioSource,
        wateringAudioSource;
};
