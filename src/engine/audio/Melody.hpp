#pragma once
#include <string>
#include <vector>

struct Note {
    float start, length; ///< counted in steps of the melody: see `SoundTone::step`
    float pitch;         ///< Hz
};

/// Reads the lines of `SoundTone::notes`. Throws when a note is misspelt.
std::vector<Note> ReadMelody(const std::vector<std::string>& lines);
