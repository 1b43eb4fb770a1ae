/*
 * Starts and stops the particles, sounds and extra objects of a tool together, with _isPlaying
 * turning repeated calls into no-ops. From the first Play on, the particles take this object's
 * position and rotation each frame and are destroyed along with it. Disabling the component stops
 * the effect as well.
 */
#include "items/equipment/VisualEffect.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/render/particles/ParticleSystem.hpp"
#include "sounds/SoundManager.hpp"

DESCRIBE(VisualEffect)
{
    FIELDS(Instance, _activatedObjectsInPlayMode, startSound, loopSound, stopSound, loopDelay);
    OPERATIONS(Play, Stop);
}

void VisualEffect::Play()
{
    if (std::exchange(_isPlaying, true)) return;
    if (!_instance) _instance = Instance;

    ShowObjects(true);
    // The loop is timed from startSound, so both must be set for either to play here.
    if (startSound && loopSound) {
        PlaySound(*startSound);
        _loopStart = DelayCall(loopDelay, [this] { loopSound->Play(); });
    }
    if (_instance) _instance->Play();
}

void VisualEffect::Stop()
{
    if (!std::exchange(_isPlaying, false)) return;

    ShowObjects(false);
    if (_instance) _instance->Stop();
    // A Stop after 0.2 of the 0.5 seconds of loopDelay would otherwise let the loop begin when the
    // effect has already ended.
    StopRoutine(_loopStart);
    if (loopSound) loopSound->Stop();
    if (loopSound && stopSound) PlaySound(*stopSound);
}

void VisualEffect::ShowObjects(bool isShown) const
{
    for (const auto& object : _activatedObjectsInPlayMode) object->SetActive(isShown);
}

void VisualEffect::PlaySound(AudioSource& source)
{
    if (const Ref sounds = SoundManager::Instance()) sounds->PlaySound(&source);
}

void VisualEffect::OnAfterFrame()
{
    if (!_instance) return;
    _instance->Owner().SetPosition(Owner().GetPosition());
    _instance->Owner().SetRotation(Owner().GetRotation());
}

void VisualEffect::OnDestroyed()
{
    if (_instance) _instance->Owner().Destroy();
}
