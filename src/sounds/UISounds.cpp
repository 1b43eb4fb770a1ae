/*
 * Plays the sounds of the interface and of events in three ways. Some play through sources
 * assigned in the scene, others get a temporary object with a source of its own, and three of the
 * latter also share a cooldown, so that they don't overlap. The first instance to wake registers
 * itself as the live one, and callers reach it through Instance. The two bike entry sounds also
 * raise OnBikeSoundPlayed, from which listeners learn how long to hold back the music.
 */
#include "sounds/UISounds.hpp"
#include "engine/Engine.hpp"
#include "engine/audio/AudioClip.hpp"
#include "engine/audio/AudioGroup.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/object/Live.hpp"
#include "engine/platform/Log.hpp"

DESCRIBE(UISounds)
{
    FIELDS(ClickSound1, ClickSound2, ClickSound3, CompliteSound, PickupSound, ClaimSound, OpenSound, CloseSound,
           SelectSound, TabChengeSound, UpgradeSound, DynPopupAppearSound, DynPopupDisappearSound, BuySound,
           GemsFlySound, CountSound, EquipSound, MapLocationEdgesAppearSound, UnblockingMapAreaSound, CameraFollowSound,
           CameraReturnSound, BikeEnterCutscene, BikeLongEnterCutscene, BikeExitCutscene);
    FIELDS(GoldChestDisappearSound, Unlock_DoorClip, Unlock_ContainerClip, Unlock_ElectricGateClip, BulldozerMoves1,
           BulldozerMoves2, BulldozerMoves3, BulldozerMoves4, ProgressComplete, MapRadioTowerScaning,
           ExpeditionScreenInfo3Sound, ExpeditionScreenInfo4Sound, ExpeditionScreenInfoComingSoon, RampDroppedSound,
           RescueEngineerClip, SFXMixerGroup, UIMixerGroup);
    OPERATIONS(PlayClickSound1, PlayClickSound2, PlayClickSound3, PlayCompliteSound, PlayPickupSound, PlayClaimSound,
               PlayOpenSound, PlayCloseSound, PlaySelectSound, PlayTabChengeSound, PlayUpgradeSound,
               PlayDynPopupAppearSound, PlayDynPopupDisappearSound, PlayBuySound, PlayGemsFlySound, PlayCountSound,
               PlayEquipSound);
}

UISounds& UISounds::Instance()
{
    // The fallback is a shared instance, so callers can use the result and its event without a
    // null check.
    UISounds* const live = Live<UISounds>().Get();
    return live ? *live : Engine::Get().Shared<UISounds>();
}

void UISounds::OnWake()
{
    // A second instance switches its object off and leaves the registration alone, so callers of
    // Instance keep getting the first.
    if (Live<UISounds>()) return Owner().SetActive(false);
    Live<UISounds>() = this;
}

// ---- Sources of the scene

bool UISounds::Play(const Ref<AudioSource>& source, const char* name) const
{
    // A source that isn't assigned costs a warning and the sound; the result lets the bike sounds
    // skip their event.
    if (source)
        source->Play();
    else
        Log::Warning(std::string(name) + " is not assigned to UISounds script.");
    return bool(source);
}

void UISounds::PlayClickSound1() { Play(ClickSound1, "ClickSound1 sound"); }
void UISounds::PlayClickSound2() { Play(ClickSound2, "ClickSound2"); }
void UISounds::PlayClickSound3() { Play(ClickSound3, "ClickSound3"); }
void UISounds::PlayCompliteSound() { Play(CompliteSound, "CompliteSound"); }
void UISounds::PlayPickupSound() { Play(PickupSound, "PickupSound"); }
void UISounds::PlayClaimSound() { Play(ClaimSound, "ClaimSound"); }
void UISounds::PlayOpenSound() { Play(OpenSound, "OpenSound"); }
void UISounds::PlayCloseSound() { Play(CloseSound, "CloseSound"); }
void UISounds::PlaySelectSound() { Play(SelectSound, "SelectSound"); }
void UISounds::PlayTabChengeSound() { Play(TabChengeSound, "TabChengeSound"); }
void UISounds::PlayUpgradeSound() { Play(UpgradeSound, "UpgradeSound"); }
void UISounds::PlayDynPopupAppearSound() { Play(DynPopupAppearSound, "DynPopupAppearSound"); }
void UISounds::PlayDynPopupDisappearSound() { Play(DynPopupDisappearSound, "DynPopupDisappearSound"); }
void UISounds::PlayBuySound() { Play(BuySound, "BuySound"); }
void UISounds::PlayGemsFlySound() { Play(GemsFlySound, "GemsFlySound"); }
void UISounds::PlayCountSound() { Play(CountSound, "CountSound"); }
void UISounds::PlayEquipSound() { Play(EquipSound, "EquipSound"); }
void UISounds::PlayMapLocationEdgesAppearSound() { Play(MapLocationEdgesAppearSound, "MapLocationEdgesAppearSound"); }
void UISounds::PlayUnblockingMapAreaSound() { Play(UnblockingMapAreaSound, "UnblockingMapAreaSound"); }
void UISounds::PlayCameraFollowSound() { Play(CameraFollowSound, "CameraFollowSound"); }
void UISounds::PlayCameraReturnSound() { Play(CameraReturnSound, "CameraReturnSound"); }
void UISounds::PlayBikeExitCutsceneSound() { Play(BikeExitCutscene, "BikeExitCutscene"); }

void UISounds::PlayBikeEnterCutsceneSound()
{
    // Raised only after the source was found and started. Listeners take the 4 as seconds of
    // silence before the music.
    if (Play(BikeEnterCutscene, "BikeEnterCutscene")) OnBikeSoundPlayed(4);
}

void UISounds::PlayLongBikeEnterCutsceneSound()
{
    // The longer entry sound holds the music back for 8 seconds, twice as long as the other.
    if (Play(BikeLongEnterCutscene, "BikeLongEnterCutscene")) OnBikeSoundPlayed(8);
}

// ---- Sounds that get an object of their own

void UISounds::PlayTemporary(const std::string& name, const Ref<AudioClip>& clip, const Ref<AudioGroup>& group,
                             Vector3 position)
{
    // Checked before the object is created, so that a missing clip leaves no silent object in the
    // scene.
    if (!clip) return;
    SceneObject& object = SceneObject::Create(name);
    object.SetPosition(position);
    auto& source = object.AddComponent<AudioSource>();
    source.clip = clip;
    source.group = group;
    // No reference to the object is kept here, so its end is left to PlayAndEnd.
    source.PlayAndEnd();
}

void UISounds::PlayChestDisappearSound(Vector3 position)
{
    PlayTemporary("UISoundsTempAudio", GoldChestDisappearSound, SFXMixerGroup, position);
}

void UISounds::PlayInteractableDoorUnlock(Vector3 position, AnimatableObjectType objectType)
{
    // The order must match the values of AnimatableObjectType, as the value serves as the index:
    // Container is 1 and picks Unlock_ContainerClip.
    const Ref<AudioClip> clips[] = {Unlock_DoorClip, Unlock_ContainerClip, Unlock_ElectricGateClip};
    // The cast to an unsigned type makes a negative value huge, so this one comparison turns away
    // both -1 and 3.
    if (std::size_t(objectType) >= std::size(clips)) return Log::Error("Unsupported AnimatableObjectType provided.");
    PlayTemporary("InteractableDoorUnlockTempAudio", clips[int(objectType)], SFXMixerGroup, position);
}

void UISounds::PlayBulldozerMove(int moveLevel, Vector3 position)
{
    const Ref<AudioClip> clips[] = {BulldozerMoves1, BulldozerMoves2, BulldozerMoves3, BulldozerMoves4};
    const std::string level = std::to_string(moveLevel);
    // Levels count from 1 and the array from 0: level 4 plays clips[3], while 0 and 5 are logged
    // and play nothing.
    if (moveLevel < 1 || moveLevel > int(std::size(clips)))
        return Log::Error("Unsupported Bulldozer move level: " + level);
    PlayTemporary("BulldozerMove" + level + "TempAudio", clips[moveLevel - 1], UIMixerGroup, position);
}

void UISounds::PlayMapRadioTowerScaning()
{
    PlayTemporary("MapRadioTowerScaningTempAudio", MapRadioTowerScaning, UIMixerGroup);
}
void UISounds::PlayExpeditionScreenInfo3Sound()
{
    PlayTemporary("ExpeditionScreenInfo3SoundTempAudio", ExpeditionScreenInfo3Sound, UIMixerGroup);
}
void UISounds::PlayExpeditionScreenInfo4Sound()
{
    PlayTemporary("ExpeditionScreenInfo4SoundTempAudio", ExpeditionScreenInfo4Sound, UIMixerGroup);
}
void UISounds::PlayExpeditionScreenInfoComingSoonSound()
{
    PlayTemporary("ExpeditionScreenInfoComingSoonTempAudio", ExpeditionScreenInfoComingSoon, UIMixerGroup);
}

// ---- One at a time

void UISounds::PlayAlone(const std::string& name, const Ref<AudioClip>& clip)
{
    // A call during the cooldown is dropped, not queued. A missing clip has to return here as
    // well, since its length is read below.
    if (!clip || isCooldownActive) return;
    PlayTemporary(name, clip, UIMixerGroup);
    // The block lasts as long as the clip: once a clip of 3 seconds starts, further calls are
    // refused for about 3 seconds.
    StartRoutine(CoolDown(clip->length));
}

Routine UISounds::CoolDown(float seconds)
{
    // The three sounds share this flag, so each of them blocks the other two as well as itself.
    isCooldownActive = true;
    co_await Seconds{seconds};
    isCooldownActive = false;
}

void UISounds::PlayProgressComplete() { PlayAlone("ProgressCompleteTempAudio", ProgressComplete); }
void UISounds::PlayRampDropped() { PlayAlone("RampDroppedAudio", RampDroppedSound); }
void UISounds::PlayRescueEngineer() { PlayAlone("RescueEngineerAudio", RescueEngineerClip); }
