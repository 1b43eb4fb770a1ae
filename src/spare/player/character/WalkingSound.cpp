/*
 * While the character moves, UpdateLoopSound adds up the time since the last sound and starts the
 * next clip once that time reaches the interval. The interval is worked out anew on each call, so
 * a change of pace counts at once.
 */
#include "spare/player/character/WalkingSound.hpp"
#include "engine/audio/AudioClip.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/time/Time.hpp"
#include "player/PlayerRoot.hpp"
#include "player/movement/MovementEngine.hpp"

DESCRIBE(WalkingSound)
{
    FIELDS(_source, _clipsWalking, _clipsSwimming, _isCalculateMoveDirection, _maxMagnitudeVelocity, _delayLoop);
    OPERATIONS(UpdateLoopSound, Stop);
}

void WalkingSound::OnWake()
{
    _movementModule = PlayerRoot::FindPart<MovementEngine>();
    // The timer starts full, so the first step need not wait for a whole interval.
    _timerDelayLoop = calculateDelayLoop();
    if (!_clipsWalking.empty()) _source->clip = _clipsWalking.front();
}

float WalkingSound::calculateDelayLoop() const
{
    // The length of MoveDirection is taken off as seconds: with a _delayLoop of 1.2, a length of
    // 0.8 and one entry of 0.1, 0.3 s remain.
    float delay = _delayLoop - (_isCalculateMoveDirection ? _movementModule->MoveDirection.Length() : 0);
    for (const auto& [reason, seconds] : DelayLoopValues) delay -= seconds;
    return std::max(delay, 0.0f);
}

void WalkingSound::UpdateLoopSound(bool isSwimming)
{
    if (_movementModule->MoveDirection.Normalized() == Vector3::zero) return Stop();
    // Both sides are squares: 0.15 stands for about 0.39 metres a second.
    if (_movementModule->GetDesiredVelocity().SquaredLength() <= _maxMagnitudeVelocity) return;
    _timerDelayLoop += Time::Delta();
    const auto& clips = isSwimming ? _clipsSwimming : _clipsWalking;
    if (_timerDelayLoop < calculateDelayLoop() || _source->IsPlaying() || clips.empty()) return;
    if (_clipNum >= clips.size()) _clipNum = 0; // the other list may be longer
    _source->clip = clips[_clipNum];
    _source->Play();
    _timerDelayLoop = 0;
    _clipNum = (_clipNum + 1) % clips.size();
}

void WalkingSound::Stop() { _source->Stop(); }
