#pragma once
#include <string>
#include <vector>

struct Note {
    float start, length; ///< counted in steps of the melody: see `SoundPart::step`
    float pitch;         ///< Hz
    float volume = 1;    ///< 0 to 1
};

/// Reads the lines of `SoundPart::notes`. Throws when a word is misspelt.
std::vector<Note> ReadMelody(const std::vector<std::string>& lines);
