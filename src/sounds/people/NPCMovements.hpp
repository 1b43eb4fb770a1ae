#pragma once

#include "engine/object/Component.hpp"
#include "sounds/AudioClips.hpp"

class Animator;
class AudioSource;

/// The sounds of a villager, started by events in his animation clips. Each function plays a random sound from its
/// list, all through the same source. A villager out of view is silent.
class NPCMovements final : public Component {
public:
    DESCRIBED(NPCMovements);

    // A step stops the villager's other sounds, and never sounds like the step before.
    void PlayFootstepWalk();
    void PlayFootstepRun() { PlayFootstepWalk(); }

    void PlayWork(); ///< plays the sound that fits his current animation
    void PlayDrink() { Play(drinkClips); }
    void PlayEat() { Play(eatClips); }
    void PlayCough() { Play(coughClips); }
    void PlaySharping() { Play(sharpingClips); }
    void PlayPumping() { Play(pumpingClips); }
    void PlayCoinFlip() { Play(coinFlipClips); }
    void PlayClimbVehicle() { Play(climbVehicleClips); }
    void PlayCaptanUseRadio(int value); ///< `value`: which of the two clips, 1 or 2

    // Each of these does nothing while its last sound is still heard
    void PlayCooking();
    void PlaySleep();

    // These are heard only now and then, by chance
    void PlayHello() { PlayByChance(helloClips, helloProbability); }
    void PlayCome() { PlayByChance(comeClips, comeProbability); }
    void PlayMumbling();

protected:
    void OnFirstFrame() override;
    void OnDisabled() override;

private:
    bool IsAudible(const AudioClips& clips) const;
    AudioClip* Play(const AudioClips& clips); ///< returns the clip that it has chosen; none if he cannot be heard now
    void PlayByChance(const AudioClips& clips, float probability);
    void CoolDown(bool NPCMovements::* isActive, float seconds);
    Routine Mumble();

    AudioClips footstepClips, wrenchWorkClips, wrenchWork2Cliips, weldingClips, hammerWorkClips, broomWorkClips,
        sawWorkClips, cookingClips, sharpingClips, drinkClips, eatClips, coughClips, sleepClips, pumpingClips,
        harvestingClips, helloClips, comeClips, mumblingClips, coinFlipClips, climbVehicleClips, bulldozerManFixClips,
        captanUseRadioClips;
    Ref<AudioSource> audioSource; ///< none = his own
    Ref<Animator> animator;       ///< none = his own
    float helloProbability = 0.6f;
    float comeProbability = 0.6f; ///< 0 to 1, for `PlayCome` and `PlayMumbling`

    double lastFootstepTime = 0;
    Ref<AudioClip> lastFootstepClip;
    bool isCookingCooldownActive = false, isSleepCooldownActive = false;
    bool isPlaying = false; ///< true while he mumbles
};
