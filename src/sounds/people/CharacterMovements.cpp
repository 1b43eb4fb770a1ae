/*
 * Gives the sounds of the player a newly added AudioSource each. AddSource picks the clip and sets
 * up the source; PlayRandomSound and PlayHeld have it destroyed when the clip is over, while
 * StartLoop keeps it until it is ended or replaced. OnFrame reads the speed into moveZ, which
 * decides whether steps and clothes are heard, and drives the volume and pitch of the wheel loops.
 * Steps and the wheel engine also end sounds of work that still last.
 */
#include "sounds/people/CharacterMovements.hpp"
#include "engine/animation/AnimationClip.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/audio/AudioGroup.hpp"
#include "engine/time/Tween.hpp"

DESCRIBE(CharacterMovements)
{
    FIELDS(FootstepWalkClips, FootstepRunClips, KickClips, SpecialKickClips, GetMovementClips, ClothesClips,
           SaveHappyClips, WheelEngineClips, WheelTireClips, WoodStickHit, GoldenAxeWhooshClips, HandSawClips,
           PlayPumpingClips, WateringClips, CookingClips, WeldingClips, PutOutFireClips, UpToTowerAnimClip, ChargerPlug,
           StartBike, PassCard);
    FIELDS(minClothesDelay, maxClothesDelay, AudioMixerGroup, spatialBlend, volumeRolloffMode);
    OPERATIONS(PlayFootstepWalk, PlayFootstepRun, PlayClothesSound, PlayKick, PlaySpecialKick, PlayWoodHit, PlayHandSaw,
               PlayPumping, PlayGetMovement, SaveHappy, PlayChargerPlug, PlayStartBike, PlayPassCard,
               PlayUpToTowerAnimClip);
    OPERATIONS(PlayWatering, PlayCooking, PlayWelding, PlayPutOutFire, StopCooking, StopWelding, StopPutOutFire,
               PlayMonoWheelEngine, PlayMonoWheelTire, StopMonoWheelEngine, StopMonoWheelTire);
}

void CharacterMovements::OnFirstFrame() { animator = GetComponent<Animator>(); }

void CharacterMovements::OnFrame()
{
    if (animator) moveZ = animator->GetFloat("move_z");

    const auto followPace = [this](const Ref<AudioSource>& loop, float pitchAtRest, float rise) {
        if (!loop) return;
        loop->volume = moveZ;
        loop->pitch = pitchAtRest + rise * moveZ;
    };
    // At rest both loops are silent, as moveZ is their volume. At a speed of 1 both reach a pitch
    // of 1.1: 0.6 + 0.5 for the wheel, 0.8 + 0.3 for the tire.
    followPace(wheelAudioSource, 0.6f, 0.5f);
    followPace(tireAudioSource, 0.8f, 0.3f);

    if (GetCurrentClipName() == "ch_fire_clump.001") StopPutOutFire();
}

std::string_view CharacterMovements::GetCurrentClipName() const
{
    const AnimationClip* const clip = animator ? animator->GetCurrentClip() : nullptr;
    return clip ? std::string_view(clip->name) : "";
}

// ---- Steps, kicks and swings

static constexpr float slowestHeardWalk = 0.1f, slowestHeardRun = 0.65f;

void CharacterMovements::PlayFootstepWalk()
{
    if (moveZ > slowestHeardWalk) PlayStep(FootstepWalkClips, 0.8f, 1);
}

void CharacterMovements::PlayFootstepRun()
{
    if (moveZ > slowestHeardRun) PlayStep(FootstepRunClips, 0.7f, 0.8f);
}

void CharacterMovements::PlayStep(const AudioClips& clips, float minVolume, float maxVolume)
{
    // The callers check the speed first, so a step too slow to be heard leaves the sounds of work
    // running.
    StopCooking();
    StopWelding();
    StopPutOutFire();
    PlayRandomSound(clips, minVolume, maxVolume);
    ScheduleClothesSound();
}

void CharacterMovements::PlayKick()
{
    PlayRandomSound(KickClips, 0.7f, 0.8f);
    ScheduleClothesSound();
}

void CharacterMovements::PlaySpecialKick()
{
    PlayRandomSound(SpecialKickClips, 0.7f, 0.8f);
    PlayKick();
    ScheduleClothesSound();
}

void CharacterMovements::ScheduleClothesSound()
{
    // PlayClothesSound looks at the speed only after the delay, so nothing is heard if he has
    // stopped by then.
    if (!ClothesClips.empty())
        DelayCall(Random::Range(minClothesDelay, maxClothesDelay), [this] { PlayClothesSound(); });
}

void CharacterMovements::PlayClothesSound()
{
    constexpr float briskPace = 0.51f;
    // From 0.51 up the volume is 0.3 to 0.4, between 0.1 and 0.51 it is 0.2 to 0.3, and at 0.1 or
    // less nothing plays.
    if (moveZ >= briskPace)
        PlayRandomSound(ClothesClips, 0.3f, 0.4f);
    else if (moveZ > slowestHeardWalk)
        PlayRandomSound(ClothesClips, 0.2f, 0.3f);
}

void CharacterMovements::PlayWoodHit()
{
    const std::string_view clip = GetCurrentClipName();
    const bool isGoldenAxe =
        clip == "ch_boy_two_hand_action_exp_4" || clip == "ch_boy_two_hand_action_exp_5_no_act.001";
    PlayRandomSound(isGoldenAxe ? GoldenAxeWhooshClips : WoodStickHit, 0.7f, 1);
}

// ---- What lasts

void CharacterMovements::PlayWatering()
{
    // The reference reads as empty once the source has been destroyed at the end of its clip,
    // which lets the next watering begin.
    if (!wateringAudioSource) wateringAudioSource = PlayRandomSound(WateringClips, 0.9f, 1);
}

void CharacterMovements::StopPutOutFire()
{
    constexpr float fadeTime = 0.5f;
    // The source is forgotten at once: the clip calls this in every frame, which must not begin the fade anew.
    const Ref<AudioSource> fading = std::exchange(putOutFireAudioSource, nullptr);
    if (!fading) return;
    // The callbacks hold a reference of their own, as the field is already empty and may be filled
    // by a new sound during the fade.
    Tween::Value(*fading, fading->volume, 0, fadeTime, [fading](float volume) { fading->volume = volume; })
        .Ease(Linear)
        .OnComplete([fading] { End(fading); });
}

void CharacterMovements::PlayMonoWheelEngine()
{
    // With an empty list it returns early, so that neither the sounds of work nor a running loop
    // are ended for nothing.
    if (WheelEngineClips.empty()) return;
    StopCooking();
    StopWelding();
    StartLoop(wheelAudioSource, WheelEngineClips);
}

// ---- Sources

AudioSource* CharacterMovements::AddSource(const AudioClips& clips, float volume)
{
    AudioClip* const clip = PickClip(clips);
    if (!clip) return nullptr;

    auto& source = Owner().AddComponent<AudioSource>();
    source.clip = clip;
    source.group = AudioMixerGroup;
    source.spatialBlend = spatialBlend;
    source.rolloff = volumeRolloffMode;
    source.volume = volume;
    return &source;
}

AudioSource* CharacterMovements::PlayRandomSound(const AudioClips& clips, float minVolume, float maxVolume)
{
    AudioSource* const source = AddSource(clips, Random::Range(minVolume, maxVolume));
    if (!source) return nullptr;
    source->pitch = Random::Range(0.95f, 1.05f);
    source->PlayOneShot(source->clip.Get(), source->volume);
    // Has to come after the pitch is set, as the lifetime is worked out from it.
    EndAfterItsClip(*source);
    return source;
}

AudioSource* CharacterMovements::PlayHeld(const AudioClips& clips)
{
    AudioSource* const source = AddSource(clips, Random::Range(0.9f, 1.f));
    if (!source) return nullptr;
    source->Play();
    EndAfterItsClip(*source);
    return source;
}

void CharacterMovements::StartLoop(Ref<AudioSource>& loop, const AudioClips& clips)
{
    // The old loop ends first, so that a repeated start replaces the sound instead of doubling it.
    End(loop);
    loop = AddSource(clips, moveZ);
    if (!loop) return;
    loop->isLooping = true;
    loop->pitch = 0.8f + 0.4f * moveZ;
    loop->Play();
}

void CharacterMovements::EndAfterItsClip(AudioSource& source)
{
    // Pitch changes the speed of playback: a clip of 2 seconds lasts about 2.1 seconds at a pitch
    // of 0.95, and about 1.9 at 1.05.
    Tween::Call(source, source.clip->length / source.pitch, [&source] { source.DestroyNow(); });
}

void CharacterMovements::End(const Ref<AudioSource>& source)
{
    if (source) source->DestroyNow();
}
