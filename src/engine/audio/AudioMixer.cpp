/*
 * Finds parameters by searching the groups in list order, so reading and writing by name always
 * reach the same one: the first match.
 */
#include "engine/audio/AudioMixer.hpp"

DESCRIBE(AudioParameter) { FIELDS(name, value); }
DESCRIBE(AudioGroup) { FIELDS(parent, volume, lowPass, highPass, distortion); }
DESCRIBE(AudioMixer) { FIELDS(groups); }

float AudioMixer::GetFloat(std::string_view parameter) const
{
    const AudioParameter* found = Find(parameter);
    return found ? found->value : 0;
}

void AudioMixer::SetFloat(std::string_view parameter, float value)
{
    if (AudioParameter* found = Find(parameter)) found->value = value;
}

AudioParameter* AudioMixer::Find(std::string_view parameter) const
{
    // Unnamed parameters have empty names, so without the check an empty request would find the
    // first of them.
    for (const auto& group : groups)
        for (AudioParameter* own : {&group->volume, &group->lowPass, &group->highPass, &group->distortion})
            if (!parameter.empty() && own->name == parameter) return own;
    return nullptr;
}
