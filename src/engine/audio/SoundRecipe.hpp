#pragma once
#include "engine/object/Describe.hpp"

/// What the parts of a sound have in common: when and how loud they sound, once or many times.
struct SoundPart {
    float volume = 1;      ///< relative to the other parts
    float pan = 0;         ///< -1 left, 1 right
    float start = 0;       ///< seconds
    float attack = 0.002f; ///< seconds until it is at full volume
    float decay = 0.2f;    ///< seconds until it has died away; 0 = it holds as long as it lasts
    float length = 0;      ///< seconds that it holds
    float release = 0.1f;  ///< seconds in which it ends after that
    float bend = 1;        ///< its pitch at the end, as a factor
    float width = 0;       ///< above 0 two sound, left and right, this share out of tune: 0.003 is soft and wide
    int count = 1;         ///< sounds so many times ...
    float spread = 0;      ///< ... scattered over so many seconds
    float scatter = 0;     ///< each time pitch and volume differ by up to this share
    DESCRIBED(SoundPart);
};

/// Sounds together with a tone: a share of its volume and decay, a multiple of its pitch.
struct SoundOvertone {
    float ratio = 2;
    float volume = 0.5f;
    float decay = 1;
    DESCRIBED(SoundOvertone);
};

/// A pure tone with its overtones: a string, a bell, a knock on wood. It may play a melody.
struct SoundTone : SoundPart {
    float pitch = 440; ///< Hz
    std::vector<SoundOvertone> overtones;
    /// Lines of notes, one step each: "C4", "F#3+A3" together, "E4:3" for three steps, "." for silence; "|" is nothing.
    std::vector<std::string> notes;
    float step = 0.25f; ///< seconds
    DESCRIBED(SoundTone);
    void OnAfterRead() const; ///< a misspelt note stops the start
};

/// Air, sand, splinters: noise between two pitches.
struct SoundNoise : SoundPart {
    float lowest = 20; ///< Hz
    float highest = 20000;
    DESCRIBED(SoundNoise);
};

/// All that is needed to make a sound.
struct SoundRecipe {
    float length = 1;        ///< seconds
    bool isSeamless = false; ///< for loops: what rings on at the end sounds on at the start
    float room = 0.1f;       ///< share of echo from the surroundings
    float peak = 0.5f;       ///< of its loudest moment, 0 to 1
    int rate = 44100;        ///< samples a second; half of it is enough for calm music
    std::vector<SoundTone> tones;
    std::vector<SoundNoise> noises;
    DESCRIBED(SoundRecipe);
};
