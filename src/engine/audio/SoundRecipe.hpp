#pragma once
#include "engine/object/Describe.hpp"

/// Base of all parts of a sound: says when and how loud the part plays, and how many times. It may play a melody.
struct SoundPart {
    float volume = 1;      ///< relative to the other parts
    float pan = 0;         ///< -1 left, 1 right
    float start = 0;       ///< seconds
    float attack = 0.002f; ///< seconds from 0 to full volume
    float decay = 0.2f;    ///< seconds in which it dies away; 0 = it keeps its volume
    float length = 0;      ///< seconds until the part is cut off; 0 = only `decay` ends it
    float release = 0.1f;  ///< seconds from the cut to silence
    float bend = 1;        ///< pitch at the part's end, as a multiple of the pitch at its start
    float width = 0;       ///< above 0: plays twice, left and right, with pitches that differ by this share
    int count = 1;         ///< how many times it plays
    float spread = 0;      ///< each time it plays, it starts up to so many seconds late, at random
    float scatter = 0;     ///< each time it plays, pitch and volume change at random, by up to this share
    /// Lines of notes such as "C4", with spaces between them. Each lasts one step, and "E4:3" three steps. "F#3+A3" are
    /// two notes at once, "." is silence, and "|" is ignored. "pp", "p", "mp", "mf" and "f" say how loud the notes
    /// behind them are, and "|: E4 G4 :|3" plays three times what is between the signs. A noise has the rhythm and the
    /// loudness of its notes, but not their pitch.
    std::vector<std::string> notes;
    float step = 0.25f; ///< seconds
    DESCRIBED(SoundPart);
    void OnAfterRead() const; ///< throws when a note is misspelt
};

/// A higher tone that sounds along with a `SoundTone`. The members are factors for the pitch, volume and decay of that
/// tone.
struct SoundOvertone {
    float ratio = 2;
    float volume = 0.5f;
    float decay = 1;
    DESCRIBED(SoundOvertone);
};

/// A pure tone with its overtones: a string, a bell, a knock on wood.
struct SoundTone : SoundPart {
    float pitch = 440; ///< Hz
    std::vector<SoundOvertone> overtones;
    DESCRIBED(SoundTone);
};

/// Air, sand, splinters: noise between two pitches.
struct SoundNoise : SoundPart {
    float lowest = 20; ///< Hz
    float highest = 20000;
    DESCRIBED(SoundNoise);
    void OnAfterRead() const; ///< throws also when there is nothing between the two pitches
};

/// All that is needed to make a sound.
struct SoundRecipe {
    float length = 1;        ///< seconds
    bool isSeamless = false; ///< for loops: what still rings at the end is mixed into the start
    float room = 0.1f;       ///< loudness of the echo, as a share of the sound's own
    float peak = 0.5f;       ///< volume of the loudest moment, 0 to 1
    int rate = 44100;        ///< samples a second; half of it is enough for calm music
    std::vector<SoundTone> tones;
    std::vector<SoundNoise> noises;
    DESCRIBED(SoundRecipe);
    void OnAfterRead() const; ///< throws when the numbers make no sound
};
