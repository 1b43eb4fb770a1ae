/*
 * Plays the camera's own sound and switches the music and ambience to quiet on departure and back
 * to their defaults afterwards. Leave needs a later Return or Restore, or the music stays muffled.
 */
#include "quests/hints/CameraFlightSounds.hpp"
#include "sounds/AudioManager.hpp"
#include "sounds/UISounds.hpp"

void CameraFlightSounds::Leave()
{
    UISounds::Instance().PlayCameraFollowSound();
    const Ref audio = AudioManager::Instance();
    if (!audio) return;
    audio->SetMusicLowpassFilter();
    audio->SetAmbianceVolumeLow();
    audio->SetMusicVolumeLow();
}

void CameraFlightSounds::Return()
{
    UISounds::Instance().PlayCameraReturnSound();
    Restore();
}

void CameraFlightSounds::Restore()
{
    const Ref audio = AudioManager::Instance();
    if (!audio) return;
    audio->SetDefaultMusicLowpassFilter();
    audio->SetAmbianceDefaultVolume();
    audio->SetMusicDefaultVolume();
}
