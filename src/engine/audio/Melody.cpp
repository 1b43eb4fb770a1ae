/*
 * Turns lines of words into notes with a start, a length, a pitch and a volume. One reader goes
 * through all lines, so the time, the loudness and the start of the passage carry over from line
 * to line. Each word either changes that state, repeats the notes since the passage began, or adds
 * notes and moves the time on.
 */
#include "engine/audio/Melody.hpp"
#include <cmath>
#include <sstream>
#include <stdexcept>
#include <string_view>

static float PitchOfNote(const std::string& note)
{
    static const std::string letters = "C D EF G A B"; // a space is a black key
    const std::size_t letter = note.empty() ? letters.npos : letters.find(note[0]);
    const bool isSharp = note.size() == 3 && note[1] == '#', isFlat = note.size() == 3 && note[1] == 'b';
    const char octave = note.empty() ? ' ' : note.back();
    const bool isNote = letter != letters.npos && letters[letter] != ' ' && octave >= '0' && octave <= '9' &&
                        (note.size() == 2 || isSharp || isFlat);
    if (!isNote) throw std::invalid_argument("Not a note: \"" + note + "\"");
    // A letter's index in `letters` is its semitone above C, and A has index 9. "A4" gives 0 and
    // thus 440 Hz; "Bb3" gives 11 - 1 - 9 - 12 = -11, about 233 Hz.
    const int semitonesAboveA4 = int(letter) + isSharp - isFlat - 9 + 12 * (octave - '4');
    return 440 * std::exp2(float(semitonesAboveA4) / 12);
}

/// Returns 0 when the word is no mark of loudness.
static float VolumeOfMark(std::string_view word)
{
    static constexpr std::pair<std::string_view, float> marks[] = {
        {"pp", 0.35f}, {"p", 0.5f}, {"mp", 0.7f}, {"mf", 0.85f}, {"f", 1.0f}};
    for (const auto& [mark, volume] : marks)
        if (mark == word) return volume;
    return 0;
}

namespace {

class MelodyReader {
public:
    void Read(const std::string& line)
    {
        std::istringstream words(line);
        for (std::string word; words >> word;) {
            if (word == "|") continue;
            // No mark has volume 0, so 0 can stand for "some other word" and leads on to the next
            // tests.
            if (const float volume = VolumeOfMark(word))
                _volume = volume;
            else if (word == "|:")
                _passage = {notes.size(), _now};
            else if (word.starts_with(":|"))
                Repeat(word == ":|" ? 2 : std::stoi(word.substr(2)));
            else
                ReadNotes(word);
        }
    }
    std::vector<Note> notes;

private:
    /// Reads a note such as "E4:3", or a chord.
    void ReadNotes(const std::string& word)
    {
        const std::size_t colon = word.find(':');
        const float length = colon == word.npos ? 1 : std::stof(word.substr(colon + 1));
        std::istringstream chord(word.substr(0, colon));
        // Notes joined by "+" share one start. A "." adds no note, but the time still moves on
        // below, which makes it a rest.
        for (std::string note; std::getline(chord, note, '+');)
            if (note != ".") notes.push_back({_now, length, PitchOfNote(note), _volume});
        _now += length;
    }

    /// Plays the passage again, until it has been heard so many times.
    void Repeat(int times)
    {
        // This has to be a copy, as adding to `notes` while reading from it could move its memory.
        const std::vector<Note> passage(notes.begin() + std::ptrdiff_t(_passage.note), notes.end());
        const float length = _now - _passage.time;
        // The passage has been heard once already, so ":|3" adds two copies. With a length of 4
        // steps they start 4 and 8 steps later, and the time moves on by 8.
        for (int i = 1; i < times; ++i, _now += length)
            for (Note note : passage) {
                note.start += length * float(i);
                notes.push_back(note);
            }
        // A later ":|" without its own "|:" repeats only what comes after this one.
        _passage = {notes.size(), _now};
    }

    struct {
        std::size_t note = 0;
        float time = 0;
    } _passage; ///< where the passage begins that the next ":|" repeats
    float _now = 0, _volume = 1;
};

}

std::vector<Note> ReadMelody(const std::vector<std::string>& lines)
{
    MelodyReader reader;
    for (const std::string& line : lines) reader.Read(line);
    return std::move(reader.notes);
}
