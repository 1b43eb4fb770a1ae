#pragma once
#include "engine/object/Describe.hpp"

class AudioSource;
class CommonItem;

/// How a stockpile sounds when something is thrown onto it.
class CargoAddSound {
public:
    DESCRIBED(CargoAddSound);
    /// Plays one of the item's throw sounds, at most once in `_cooldown` seconds.
    void Play(const CommonItem& item, bool isInView);

private:
    // Authored
    Ref<AudioSource> _audioSource;
    float _minVolume = 0.8f, _maxVolume = 1;
    float _minPitch = 0.9f, _maxPitch = 1.1f;
    float _cooldown = 0.1f; ///< seconds

    double _nextDropTime = 0.1; ///< nothing sounds before this game time, so the first 0.1 s of the game are silent
};
