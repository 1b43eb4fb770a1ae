/*
 * The game's thread claims a voice in `Play` and steers it through atomics, while `Mix` works in
 * blocks on the other thread. For each block, sounding voices are added to their group's block,
 * each group applies its effects and is added to its parent, and group 0 goes through the limiter
 * to the output. A voice can be taken again only when the game has let go of it and the mixing
 * thread no longer sounds it.
 */
#include "engine/audio/Mixdown.hpp"
#include <stdexcept>

Mixdown::Voice* Mixdown::Play(std::shared_ptr<const Samples> samples, double seconds, bool isLooping, int group,
                              Stereo volume, float pitch)
{
    if (_groups[0].volume == 0) return nullptr;
    // Such a sound starts at volume 0 and rises to its own within the first block.
    const bool beginsWithin = isLooping || seconds > 0; // a wave that is cut clicks
    for (Voice& voice : _voices) {
        if (voice._isHeld || voice._state == Voice::State::Sounding) continue;
        // This has to come before `samples` is moved from.
        voice._place = seconds * samples->rate;
        voice._time = seconds;
        voice._samples = std::move(samples);
        voice._isLooping = isLooping;
        voice._group = group;
        voice._volume = beginsWithin ? Stereo() : volume;
        voice._isHeld = true;
        voice._isStopping = false;
        voice.Set(volume, pitch);
        // This comes last: the mixing thread skips the voice until it sees this state, and the
        // plain fields must be complete by then.
        voice._state = Voice::State::Sounding;
        return &voice;
    }
    return nullptr;
}

void Mixdown::Voice::Set(Stereo volume, float pitch)
{
    _left = volume.left;
    _right = volume.right;
    _pitch = pitch;
}

int Mixdown::AddGroup(int parent)
{
    const int group = _groupCount;
    if (group == int(_groups.size())) throw std::length_error("Too many groups of sounds");
    _groups[group].parent = parent;
    // Raised only after the parent is set, as the mixing thread visits every group below this
    // count.
    _groupCount = group + 1;
    return group;
}

void Mixdown::SetEffects(int group, const Effects& effects)
{
    _groups[group].volume = effects.volume;
    _groups[group].lowPass = effects.lowPass;
    _groups[group].highPass = effects.highPass;
    _groups[group].distortion = effects.distortion;
}

// ---- The mixing thread

/// Louder moments than the output can hold are pressed together instead of cut off.
static float Limit(float sample)
{
    // Up to 0.8 nothing changes, and beyond it the result approaches 1. A sample of 1.0 has an
    // excess of 0.2 and becomes 0.8 + 0.2 * tanh(1), about 0.95.
    static constexpr float untouched = 0.8f;
    const float excess = std::abs(sample) - untouched;
    if (excess <= 0) return sample;
    return std::copysign(untouched + (1 - untouched) * std::tanh(excess / (1 - untouched)), sample);
}

void Mixdown::Mix(std::span<Stereo> output)
{
    while (!output.empty()) {
        Group& all = _groups[0];
        // Once the fade-out has ended, voices are not advanced, so they go on from the same place
        // later.
        if (all.volume == 0 && all.volumeNow == 0) {
            std::ranges::fill(output, Stereo());
            return;
        }

        const std::size_t count = std::min(output.size(), _groups[0].block.size());
        const int groupCount = _groupCount;
        const auto blockOf = [&](int group) { return std::span(_groups[group].block).first(count); };
        for (int i = 0; i < groupCount; ++i) std::ranges::fill(blockOf(i), Stereo());
        for (Voice& voice : _voices)
            if (voice._state == Voice::State::Sounding) voice.Add(blockOf(voice._group));
        // Parents have lower numbers, so going backwards gives each group all of its children's
        // sound before its own effects are applied.
        for (int i = groupCount - 1; i > 0; --i) {
            const std::span<Stereo> block = blockOf(i), parent = blockOf(_groups[i].parent);
            _groups[i].Apply(block);
            for (std::size_t k = 0; k < count; ++k) {
                parent[k].left += block[k].left;
                parent[k].right += block[k].right;
            }
        }
        all.Apply(blockOf(0));
        std::ranges::transform(blockOf(0), output.begin(),
                               [](Stereo frame) { return Stereo{Limit(frame.left), Limit(frame.right)}; });
        output = output.subspan(count);
    }
}

void Mixdown::Voice::Add(std::span<Stereo> block)
{
    const std::vector<Samples::Frame>& frames = _samples->frames;
    // Samples at 24000 a second and pitch 1 advance by half a frame per output frame.
    const double length = double(frames.size()), step = _pitch * _samples->rate / rate;
    // Read once, so that a stop arriving during the block waits for the next one, and the voice
    // ends only after a full fade to 0.
    const bool isStopping = _isStopping;
    const Stereo target = isStopping ? Stereo() : Stereo{_left, _right};
    const float share = 1 / float(block.size());
    const Stereo change{(target.left - _volume.left) * share, (target.right - _volume.right) * share};
    bool isOver = isStopping;
    for (Stereo& out : block) {
        if (_place >= length) {
            if (!_isLooping) {
                isOver = true;
                break;
            }
            _place = std::fmod(_place, length);
        }
        const auto index = std::size_t(_place);
        const float next = float(_place - double(index));
        // Between two frames the sound is interpolated. After the last frame comes the first one
        // in a loop, otherwise the last one again, so the index stays in range.
        const Samples::Frame a = frames[index], b = frames[index + 1 < frames.size() ? index + 1
                                                           : _isLooping              ? 0
                                                                                     : index];
        _volume.left += change.left;
        _volume.right += change.right;
        out.left += (float(a.left) + float(b.left - a.left) * next) * _volume.left / 32768;
        out.right += (float(a.right) + float(b.right - a.right) * next) * _volume.right / 32768;
        _place += step;
    }
    _time = _place / _samples->rate;
    if (isOver) _state = State::Over;
}

void Mixdown::Group::Apply(std::span<Stereo> block)
{
    static constexpr float highestHeard = 20000, lowestHeard = 20;
    // Read once per block, so that a change by the game cannot switch a filter on or off between
    // two samples.
    const float lowPassNow = lowPass, highPassNow = highPass, drive = distortion;
    const float target = volume, change = (target - volumeNow) / float(block.size());
    for (Filter& filter : low) filter.Set(lowPassNow, rate);
    for (Filter& filter : high) filter.Set(highPassNow, rate);
    for (Stereo& frame : block) {
        // Spreading the change over the block avoids a jump in volume, which would click.
        volumeNow += change;
        float* const ears[] = {&frame.left, &frame.right};
        for (int ear = 0; ear < 2; ++ear) {
            float sample = *ears[ear];
            if (lowPassNow < highestHeard) sample = low[ear].Below(sample);
            if (highPassNow > lowestHeard) sample = high[ear].Above(sample);
            if (drive > 0) sample = std::lerp(sample, std::tanh(sample * 8), drive);
            *ears[ear] = sample * volumeNow;
        }
    }
    // Removes the rounding error of the many small steps. `Mix` compares this with exactly 0 to
    // notice that a pause has faded out.
    volumeNow = target;
}
