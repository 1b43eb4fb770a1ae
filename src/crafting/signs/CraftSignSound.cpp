/*
 * Maps the state of a sign to two sounds, and leaves a sound that already plays to run on instead
 * of starting it afresh.
 */
#include "crafting/signs/CraftSignSound.hpp"
#include "engine/audio/AudioSource.hpp"

DESCRIBE(CraftSignSound) { FIELDS(_progressSound, _completeSound); }
DESCRIBE(UICraftTableProcessSound) {}

void CraftSignSound::Play(CraftSign::State state, const SceneObject& sign) const
{
    using enum CraftSign::State;
    constexpr float sameScale = 1e-5f;
    const bool isShown = sign.IsActiveInHierarchy() && Distance(sign.GetLocalScale(), Vector3::one) < sameScale;
    if ((state == Complete || state == ProcessAndComplete) && isShown && _completeSound && !_completeSound->IsPlaying())
        _completeSound->Play();

    if (state == Process) StartProgress();
    // `ProcessAndComplete` is absent here and above, so work noise that already runs goes on
    // beside the chime.
    if ((state == Afk || state == Complete) && _progressSound) _progressSound->Stop();
}

void CraftSignSound::StartProgress() const
{
    if (_progressSound && !_progressSound->IsPlaying()) _progressSound->Play();
}
