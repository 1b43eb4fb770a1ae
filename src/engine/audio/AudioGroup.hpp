#pragma once
#include "engine/object/Asset.hpp"

/// A setting of a group, such as its volume. An `AudioMixer` finds it by its name.
struct AudioParameter {
    std::string name; ///< empty = the game never changes it
    float value = 0;
    DESCRIBED(AudioParameter);
};

/// Sounds that are made louder, quieter or duller together, such as the music.
class AudioGroup final : public Asset {
public:
    DESCRIBED(AudioGroup);
    Ref<AudioGroup> parent;            ///< a group whose settings also apply to these sounds; may be none
    AudioParameter volume;             ///< decibels: 0 = unchanged, -80 = silent
    AudioParameter lowPass{{}, 22000}; ///< Hz; higher sounds are muffled
    AudioParameter highPass{{}, 10};   ///< Hz; lower sounds are taken away
    AudioParameter distortion;         ///< 0 to 1
};
