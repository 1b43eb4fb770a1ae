/*
 * Compares four settings of each mixer group with those of a default-made one, and names those
 * that differ, each followed by a space.
 */
#include "support/Muffled.hpp"
#include "engine/audio/AudioMixer.hpp"
#include "engine/data/Assets.hpp"

std::string FindMuffled()
{
    const AudioGroup clear;
    std::string muffled;
    for (const Ref<AudioGroup>& group : Assets::Require<AudioMixer>("Mixer").groups)
        for (const auto setting :
             {&AudioGroup::volume, &AudioGroup::lowPass, &AudioGroup::highPass, &AudioGroup::distortion})
            if ((*group.*setting).value != (clear.*setting).value) muffled += (*group.*setting).name + " ";
    return muffled;
}
