#pragma once

#include "engine/object/Component.hpp"
#include "sounds/AudioClips.hpp"

class Animator;
class AudioSource;

/// The sounds of a villager, which the moments of his clips call. Each plays one clip of its list from his one source.
/// Out of view he is silent.
class NPCMovements final : public Component {
public:
    DESCRIBED(NPCMovements);

    // A step cuts off whatever else he was heard with, and never repeats the clip of the last step.
    void PlayFootstepWalk();
    void PlayFootstepRun() { PlayFootstepWalk(); }

    void PlayWork(); ///< by the clip that he plays
    void PlayDrink() { Play(drinkClips); }
    void PlayEat() { Play(eatClips); }
    void PlaySharping() { Play(sharpingClips); }
    void PlayPumping() { Play(pumpingClips); }
    void PlayCoinFlip() { Play(coinFlipClips); }
    void PlayClimbVehicle() { Play(climbVehicleClips); }
    void PlayCaptanUseRadio(int value); ///< 1 or 2: which clip

    // These do not begin again while the last such sound lasts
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
    AudioClip* Play(const AudioClips& clips); ///< none when he is not heard
    void PlayByChance(const AudioClips& clips, float probability);
    void CoolDown(bool NPCMovements::*isActive, float seconds);
    Routine Mumble();

    AudioClips footstepClips, wrenchWorkClips, wrenchWork2Cliips, weldingClips, hammerWorkClips, broomWorkClips,
        sawWorkClips, cookingClips, sharpingClips, drinkClips, eatClips, sleepClips, pumpingClips, harvestingClips,
        helloClips, comeClips, mumblingClips, coinFlipClips, climbVehicleClips, bulldozerManFixClips,
        captanUseRadioClips;
    Ref<AudioSource> audioSource; ///< none = his own
    Ref<Animator> animator;       ///< none = his own
    float helloProbability = 0.6f;
    float comeProbability = 0.6f; ///< how likely he is heard when he comes, or mumbles

    double lastFootstepTime = 0;
    Ref<AudioClip> lastFootstepClip;
    bool isCookingCooldownActive = false, isSleepCooldownActive = false;
    bool isPlaying = false; ///< he mumbles
};
