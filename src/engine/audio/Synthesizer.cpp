/*
 * Turns a recipe into 16-bit stereo frames. The constructor of Synthesis sizes two float buffers,
 * one for each ear, and mixes every part into them: Play splits a melody into notes, Repeat makes
 * the voices, Add makes the raw wave and Write lays it down with its loudness and pan. The echo
 * follows once all parts are in, and Finish then folds, fades and scales the result. Noises,
 * spread and scatter draw from one random sequence with a fixed seed, so changing the order of the
 * calls changes the sound.
 */
#include "engine/audio/Synthesizer.hpp"
#include "engine/audio/Echo.hpp"
#include "engine/audio/Filter.hpp"
#include "engine/audio/Melody.hpp"
#include <array>
#include <complex>

DESCRIBE(SoundPart)
{
    FIELDS(volume, pan, start, attack, decay, length, release, bend, width, count, spread, scatter, notes, step);
}
DESCRIBE(SoundOvertone) { FIELDS(ratio, volume, decay); }
DESCRIBE(SoundTone) { FIELDS(pitch, overtones); }
DESCRIBE(SoundNoise) { FIELDS(lowest, highest); }
DESCRIBE(SoundRecipe) { FIELDS(length, isSeamless, room, peak, rate, tones, noises); }

// Reads the melody only for the error it may throw; Play reads it again for the notes.
void SoundPart::OnAfterRead() const { ReadMelody(notes); }

void SoundNoise::OnAfterRead() const
{
    // This method hides that of the base, so the notes must be checked from here.
    SoundPart::OnAfterRead();
    // Add divides by the distance between the two and takes a root of the result, so it must be
    // above 0.
    if (lowest >= highest) throw std::invalid_argument("The lowest pitch of a noise must be below its highest");
}

void SoundRecipe::OnAfterRead() const
{
    // A peak above 1 would scale the loudest sample beyond what 16 bits hold.
    if (length <= 0 || rate <= 0 || peak > 1)
        throw std::invalid_argument("A sound has a length and a rate above 0, and a peak of 1 at most");
}

namespace {

class Synthesis {
public:
    explicit Synthesis(const SoundRecipe& recipe);
    Samples Finish();

private:
    static constexpr float ringsOn = 4; ///< seconds behind the end of a seamless sound
    /// One sounding of a part.
    struct Voice {
        float start;
        float volume;
        float pan;
        float pitch; ///< as a factor
    };
    template <class Part> void Play(const Part& part);
    template <class Part> void Repeat(const Part& part);
    void Add(const SoundTone& tone, const Voice& voice);
    void Add(const SoundNoise& noise, const Voice& voice);
    using Block = std::array<float, 32>;
    template <class Fill> void Write(const SoundPart& part, const Voice& voice, float decay, const Fill& fill);
    void AddRoom();
    /// -1 to 1
    float Random();

    // Only a reference: the recipe must live until Finish has returned.
    const SoundRecipe& _recipe;
    const float _rate;
    std::vector<float> _left, _right;
    std::uint32_t _random = 0x2545F491;
};

Synthesis::Synthesis(const SoundRecipe& recipe) : _recipe(recipe), _rate(float(recipe.rate))
{
    const auto count = std::size_t((recipe.length + (recipe.isSeamless ? ringsOn : 0)) * _rate);
    _left.resize(count);
    _right.resize(count);
    for (const SoundNoise& noise : recipe.noises) Play(noise);
    for (const SoundTone& tone : recipe.tones) Play(tone);
    AddRoom();
}

// Start and volume are worked out from the untouched part for each note, so nothing adds up from
// note to note.
template <class Part> void Synthesis::Play(const Part& part)
{
    if (part.notes.empty()) return Repeat(part);
    Part played = part;
    for (const Note& note : ReadMelody(part.notes)) {
        played.start = part.start + note.start * part.step;
        played.volume = part.volume * note.volume;
        if constexpr (std::is_same_v<Part, SoundTone>) played.pitch = note.pitch;
        // A part that does not die away is held as long as its note: 3 steps of 0.25 s give 0.75
        // s, and the release follows. Other parts keep their own length and decay.
        if (part.decay == 0) played.length = note.length * part.step;
        Repeat(played);
    }
}

template <class Part> void Synthesis::Repeat(const Part& part)
{
    for (int i = 0; i < part.count; ++i) {
        // Braces evaluate their contents from left to right, which fixes the order of the random
        // draws: start, volume, pitch. The start is only ever moved later, by 0 to `spread`
        // seconds.
        const Voice voice{part.start + part.spread * (Random() + 1) / 2, part.volume * (1 + part.scatter * Random()),
                          part.pan, 1 + part.scatter * Random()};
        if (part.width == 0) {
            Add(part, voice);
            continue;
        }
        // With a width of 0.01 the two pitches are 0.995 and 1.005 times the voice's. The pan may
        // pass -1 or 1 here, as Write clamps it.
        Add(part, {voice.start, voice.volume, part.pan - 0.7f, voice.pitch * (1 - part.width / 2)});
        Add(part, {voice.start, voice.volume, part.pan + 0.7f, voice.pitch * (1 + part.width / 2)});
    }
}

void Synthesis::Add(const SoundTone& tone, const Voice& voice)
{
    const auto add = [&](const SoundOvertone& overtone) {
        const float pitch = tone.pitch * voice.pitch * overtone.ratio;
        // Tones close to half the rate are left out, since above that half they would come back as
        // false lower ones. At 44100 the limit is 19845 Hz.
        if (pitch > 0.45f * _rate) return;
        const float turn = 2 * std::numbers::pi_v<float> * pitch / _rate;
        std::complex<float> hand = 1; // turns round like that of a clock; its height is the tone
        Voice sounding = voice;
        sounding.volume *= overtone.volume;
        Write(tone, sounding, tone.decay * overtone.decay, [&](Block& block, float bend) {
            // Four hands, one sample apart, are moved at a time.
            float x[4], y[4];
            for (int i = 0; i < 4; ++i) {
                // The lanes are set up anew from `hand` in each block, so the pitch can bend
                // without a jump in the wave.
                const std::complex<float> lane = hand * std::polar(1.0f, turn * bend * float(i));
                x[i] = lane.real();
                y[i] = lane.imag();
            }
            const std::complex<float> step = std::polar(1.0f, turn * bend * 4);
            const float stepX = step.real(), stepY = step.imag();
            for (std::size_t sample = 0; sample < block.size(); sample += 4)
                for (int i = 0; i < 4; ++i) {
                    block[sample + i] = y[i];
                    const float turned = x[i] * stepX - y[i] * stepY;
                    y[i] = x[i] * stepY + y[i] * stepX;
                    x[i] = turned;
                }
            // After 32 samples lane 0 stands at the first sample of the next block.
            hand = {x[0], y[0]};
        });
    };
    add({1, 1, 1});
    for (const SoundOvertone& overtone : tone.overtones) add(overtone);
}

void Synthesis::Add(const SoundNoise& noise, const Voice& voice)
{
    Filter lowEnd, highEnd;
    Voice sounding = voice; // a narrow band is as loud as a wide one
    // At a rate of 44100, a band 5512.5 Hz wide is a quarter of the 22050 Hz there are, so its
    // volume is doubled.
    sounding.volume *= std::sqrt(_rate / 2 / (noise.highest - noise.lowest));
    Write(noise, sounding, noise.decay, [&](Block& block, float bend) {
        lowEnd.Set(noise.lowest * voice.pitch * bend, _rate);
        highEnd.Set(noise.highest * voice.pitch * bend, _rate);
        for (float& sample : block) sample = highEnd.Below(lowEnd.Above(Random()));
    });
}

/// Puts the blocks that `fill(block, bend)` makes into their place, as loud as the part is at each moment.
template <class Fill> void Synthesis::Write(const SoundPart& part, const Voice& voice, float decay, const Fill& fill)
{
    // A length cuts the part off even while it decays; without one, only the decay sets the end.
    const bool isHeld = decay == 0 || part.length > 0;
    const float total = (isHeld ? part.length + part.release : decay) * _rate;
    const float rise = 1 / std::max(part.attack * _rate, 1.0f);
    const float end = 1 / (isHeld ? std::max(part.release * _rate, 1.0f) : 1.0f);
    // Makes the volume fall to a thousandth in `decay` seconds.
    const float fall = decay == 0 ? 0 : std::log(0.001f) / (decay * _rate);
    const auto gainAt = [&](float sample) {
        return voice.volume * std::exp(fall * sample) * Clamp01(sample * rise) * Clamp01((total - sample) * end);
    };
    // The squares of the two add up to 1, so a part keeps its power wherever it is placed; in the
    // middle both are about 0.71.
    const float left = std::sqrt(Clamp01((1 - voice.pan) / 2)), right = std::sqrt(Clamp01((1 + voice.pan) / 2));

    Block block;
    float gain = gainAt(0);
    auto place = std::size_t(voice.start * _rate);
    // What would lie behind the end of the buffers is dropped. The last block may reach past
    // `total`, where the gain is 0.
    for (float now = 0; now < total && place < _left.size(); now += float(block.size())) {
        fill(block, part.bend == 1 ? 1 : std::pow(part.bend, now / total));
        // The exact gain is worked out only at the block's borders and runs straight between them,
        // which spares an exp for each sample.
        const float step = (gainAt(now + float(block.size())) - gain) / float(block.size());
        const std::size_t count = std::min(block.size(), _left.size() - place);
        for (std::size_t i = 0; i < count; ++i, ++place, gain += step) {
            _left[place] += block[i] * gain * left;
            _right[place] += block[i] * gain * right;
        }
    }
}

// Runs before Finish, so the echo counts towards the peak and its tail is folded into a seamless
// sound.
void Synthesis::AddRoom()
{
    if (_recipe.room == 0) return;
    for (std::vector<float>* ear : {&_left, &_right}) {
        Echo echo(_rate, ear == &_right);
        for (float& sample : *ear) sample += echo.Hear(sample) * _recipe.room;
    }
}

// Changes the buffers in place, so it may be called only once.
Samples Synthesis::Finish()
{
    const auto count = std::size_t(_recipe.length * _rate);
    const float fade = 0.01f * _rate;
    float loudest = 1e-6f;
    for (std::vector<float>* ear : {&_left, &_right}) {
        // Only a seamless sound has samples here. The remainder lets a tail longer than the loop
        // go round several times: a loop of 1 s takes in its 4 s in four turns.
        for (std::size_t i = count; i < ear->size(); ++i) (*ear)[i % count] += (*ear)[i];
        ear->resize(count);
        for (std::size_t i = 0; i < count; ++i) {
            // Fades out the last 10 ms, 441 samples at 44100, so that the cut does not click.
            if (!_recipe.isSeamless) (*ear)[i] *= std::min(float(count - i) / fade, 1.0f);
            loudest = std::max(loudest, std::abs((*ear)[i]));
        }
    }
    Samples samples{_recipe.rate, {}};
    samples.frames.reserve(count);
    // One scale for both ears keeps their balance, and the small first value of `loudest` avoids a
    // division by 0 in silence.
    const float scale = _recipe.peak * 32767 / loudest;
    for (std::size_t i = 0; i < count; ++i)
        samples.frames.push_back({std::int16_t(_left[i] * scale), std::int16_t(_right[i] * scale)});
    return samples;
}

// A xorshift generator: its state must not be 0, or it would stay 0. A state of 0x80000000 gives
// 0.
float Synthesis::Random()
{
    _random ^= _random << 13;
    _random ^= _random >> 17;
    _random ^= _random << 5;
    return float(_random) * 0x1p-31f - 1;
}

}

Samples Synthesize(const SoundRecipe& recipe) { return Synthesis(recipe).Finish(); }
