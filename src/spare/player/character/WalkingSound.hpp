#pragma once
#include "engine/object/Component.hpp"
#include <map>

class AudioClip;
class AudioSource;
class MovementEngine;

/// Plays the player's footsteps or swimming strokes at regular intervals, for figures whose animation clips do not
/// trigger them.
class WalkingSound final : public Component {
public:
    DESCRIBED(WalkingSound);
    std::map<std::string, float> DelayLoopValues; ///< seconds by which other components shorten the interval

    /// To be called in every frame.
    void UpdateLoopSound(bool isSwimming);
    void Stop();
    /// Seconds between two steps, at his present pace.
    float calculateDelayLoop() const;

protected:
    void OnWake() override;

private:
    Ref<AudioSource> _source;
    std::vector<Ref<AudioClip>> _clipsWalking, _clipsSwimming; ///< played in turn
    bool _isCalculateMoveDirection = true; ///< true: the further the stick is pushed, the shorter the interval
    float _maxMagnitudeVelocity = 0.15f;   ///< he is silent while the square of his speed is not above this
    float _delayLoop = 0;                  ///< the longest time between two sounds, in seconds

    Ref<MovementEngine> _movementModule;
    float _timerDelayLoop = 0;
    std::size_t _clipNum = 0;
};
