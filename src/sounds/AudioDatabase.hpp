#pragma once
#include "engine/audio/AudioClip.hpp"
#include "kernel/collections/EngineSerializedDictionary.hpp"

/// The music and the sounds that code plays by their keys.
class AudioDatabase final : public Asset {
public:
    DESCRIBED(AudioDatabase);
    EngineSerializedDictionary<std::string, Ref<AudioClip>> music, clips;
};
