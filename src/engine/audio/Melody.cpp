#include "engine/audio/Melody.hpp"
#include <cmath>
#include <sstream>
#include <stdexcept>

static float PitchOfNote(const std::string& note)
{
    static const std::string letters = "C D EF G A B"; // a space is a black key
    const std::size_t letter = note.empty() ? letters.npos : letters.find(note[0]);
    const bool isSharp = note.size() == 3 && note[1] == '#', isFlat = note.size() == 3 && note[1] == 'b';
    const char octave = note.empty() ? ' ' : note.back();
    const bool isNote = letter != letters.npos && letters[letter] != ' ' && octave >= '0' && octave <= '9' &&
                        (note.size() == 2 || isSharp || isFlat);
    if (!isNote) throw std::runtime_error("Not a note: \"" + note + "\"");
    const int semitonesAboveA4 = int(letter) + isSharp - isFlat - 9 + 12 * (octave - '4');
    return 440 * std::exp2(float(semitonesAboveA4) / 12);
}

std::vector<Note> ReadMelody(const std::vector<std::string>& lines)
{
    std::vector<Note> notes;
    float now = 0;
    for (const std::string& line : lines) {
        std::istringstream words(line);
        for (std::string word; words >> word;) {
            if (word == "|") continue;
            const std::size_t colon = word.find(':');
            const float length = colon == word.npos ? 1 : std::stof(word.substr(colon + 1));
            std::istringstream chord(word.substr(0, colon));
            for (std::string note; std::getline(chord, note, '+');)
                if (note != ".") notes.push_back({now, length, PitchOfNote(note)});
            now += length;
        }
    }
    return notes;
}
