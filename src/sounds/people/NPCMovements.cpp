/*
 * Plays the sounds of a character as one-shots through a single AudioSource. Nearly all pass
 * through Play, which stays silent unless he is in view of the main camera, and returns the clip
 * so that callers know whether and for how long it sounds. PlayWork chooses its list by the
 * current animation clip. Flags keep cooking, sleeping and mumbling from starting again too soon,
 * and OnDisabled clears them along with the routines that would have done so.
 */
#include "sounds/people/NPCMovements.hpp"
#include "camera/CameraHandler.hpp"
#include "engine/animation/AnimationClip.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/time/Time.hpp"
#include "kernel/space/CameraExtensions.hpp"

DESCRIBE(NPCMovements)
{
    FIELDS(footstepClips, wrenchWorkClips, wrenchWork2Cliips, weldingClips, hammerWorkClips, broomWorkClips,
           sawWorkClips, cookingClips, sharpingClips, drinkClips, eatClips, coughClips, sleepClips, pumpingClips,
           harvestingClips, helloClips, comeClips, mumblingClips, coinFlipClips, climbVehicleClips,
           bulldozerManFixClips, captanUseRadioClips);
    FIELDS(audioSource, animator, helloProbability, comeProbability);
    OPERATIONS(PlayFootstepWalk, PlayFootstepRun, PlayWork, PlayDrink, PlayEat, PlayCough, PlaySharping, PlayPumping,
               PlayCoinFlip, PlayClimbVehicle, PlayCaptanUseRadio, PlayCooking, PlaySleep, PlayHello, PlayCome,
               PlayMumbling);
}

void NPCMovements::OnFirstFrame()
{
    if (!audioSource) audioSource = GetComponent<AudioSource>();
    if (!animator) animator = GetComponent<Animator>();
}

/// Ends his sounds here: the routines that would end them stop when his object is switched off.
void NPCMovements::OnDisabled()
{
    StopAllRoutines();
    isCookingCooldownActive = isSleepCooldownActive = isPlaying = false;
}

bool NPCMovements::IsAudible(const AudioClips& clips) const
{
    // After a true result, callers may use audioSource and pick from the list without checking
    // either again.
    return !clips.empty() && audioSource &&
           CameraExtensions::IsInFrustum(Owner().GetPosition(), CameraHandler::GetInstance().mainCamera.Get());
}

AudioClip* NPCMovements::Play(const AudioClips& clips)
{
    if (!IsAudible(clips)) return nullptr;
    AudioClip* const clip = PickClip(clips);
    audioSource->PlayOneShot(clip);
    return clip;
}

// ---- Steps and work

void NPCMovements::PlayFootstepWalk()
{
    constexpr double leastGap = 0.1; // seconds; two clips that blend both have their moments
    // A second step within 0.1 seconds is dropped. A step out of view returns here too, before
    // Stop could cut off what the source is playing.
    if (Time::Now() - lastFootstepTime <= leastGap || !IsAudible(footstepClips)) return;

    AudioClips others = footstepClips;
    // Leaving out the last clip keeps it from sounding twice in a row. If the list holds just that
    // one, nothing remains and the full list is used.
    std::erase(others, lastFootstepClip);
    audioSource->Stop();
    lastFootstepClip = Play(others.empty() ? footstepClips : others);
    lastFootstepTime = Time::Now();
}

void NPCMovements::PlayWork()
{
    const AnimationClip* const clip = animator ? animator->GetCurrentClip() : nullptr;
    if (!clip) return;

    static constexpr std::pair<std::string_view, AudioClips NPCMovements::*> works[] = {
        {"ch_boy_Hammer_blow", &NPCMovements::hammerWorkClips},
        {"ch_girl_Hammer_blow", &NPCMovements::hammerWorkClips},
        {"ch_boy_sweeps", &NPCMovements::broomWorkClips},
        {"ch_girl_sweeps", &NPCMovements::broomWorkClips},
        {"ch_girl_WD_renovation2_mirrored", &NPCMovements::wrenchWorkClips},
        {"ch_boy_carpentry table", &NPCMovements::sawWorkClips},
        {"ch_girl_bike_mech", &NPCMovements::wrenchWork2Cliips},
        {"ch_girl_bike_mech_welding_long", &NPCMovements::weldingClips},
        {"ch_fermer_craft", &NPCMovements::harvestingClips}};
    for (const auto& [name, clips] : works)
        if (clip->name == name) Play(this->*clips);

    // This one is heard out of view, too.
    if (clip->name == "boy_Buldoser_man_fixing" && audioSource && !bulldozerManFixClips.empty())
        audioSource->PlayOneShot(PickClip(bulldozerManFixClips));
}

void NPCMovements::PlayCaptanUseRadio(int value)
{
    // Values count from 1: 2 plays the second clip, and is ignored when the list holds only one.
    if ((value == 1 || value == 2) && value <= int(captanUseRadioClips.size())) Play({captanUseRadioClips[value - 1]});
}

void NPCMovements::PlayCooking()
{
    constexpr float cooldown = 7; // seconds
    // The cooldown begins only if a clip was played, so after a call out of view the next one may
    // try at once.
    if (!isCookingCooldownActive && Play(cookingClips)) CoolDown(&NPCMovements::isCookingCooldownActive, cooldown);
}

void NPCMovements::PlaySleep()
{
    if (isSleepCooldownActive) return;
    if (const AudioClip* clip = Play(sleepClips)) CoolDown(&NPCMovements::isSleepCooldownActive, clip->length);
}

void NPCMovements::CoolDown(bool NPCMovements::* isActive, float seconds)
{
    this->*isActive = true;
    DelayCall(seconds, [this, isActive] { this->*isActive = false; });
}

// ---- His voice

void NPCMovements::PlayByChance(const AudioClips& clips, float probability)
{
    // A probability of 0.3 lets about three calls in ten through.
    if (Random::Range(0.f, 1.f) <= probability) Play(clips);
}

void NPCMovements::PlayMumbling()
{
    // Mumble uses the source and the list unchecked, so IsAudible has to hold before it starts.
    if (!isPlaying && IsAudible(mumblingClips) && Random::Range(0.f, 1.f) <= comeProbability) StartRoutine(Mumble());
}

Routine NPCMovements::Mumble()
{
    // Set before the pause, so that a second call can't start another mumble meanwhile. With a
    // pause of 0.5 seconds and a clip of 2, he can mumble again after about 2.5.
    isPlaying = true;
    co_await Seconds{Random::Range(0.f, 1.f)};
    AudioClip* const clip = PickClip(mumblingClips);
    audioSource->PlayOneShot(clip);
    co_await Seconds{clip->length};
    isPlaying = false;
}
