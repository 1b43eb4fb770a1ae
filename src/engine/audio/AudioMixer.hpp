#pragma once
#include "engine/audio/AudioGroup.hpp"

/// Reads and changes the parameters of several groups by name.
class AudioMixer final : public Asset {
public:
    DESCRIBED(AudioMixer);
    std::vector<Ref<AudioGroup>> groups;

    /// 0 for a name that no group knows.
    float GetFloat(std::string_view parameter) const;
    /// Does nothing for a name that no group knows.
    void SetFloat(std::string_view parameter, float value);

private:
    AudioParameter* Find(std::string_view parameter) const;
};
