/*
 * Sends each sample through six delay lines side by side, averages them, and passes the result
 * through three more in a row. Each line is a ring buffer whose length is its delay, so `Hear` has
 * to be called once per sample at the rate given to the constructor.
 */
#include "engine/audio/Echo.hpp"
#include "engine/audio/Filter.hpp"

Echo::Echo(float rate, bool isRightEar)
{
    // No two have a common rhythm, or the room would ring.
    static constexpr float wallSeconds[] = {0.0253f, 0.0269f, 0.0290f, 0.0307f, 0.0338f, 0.0367f};
    static constexpr float blurSeconds[] = {0.0126f, 0.0100f, 0.0051f};
    // At 48000 samples a second this makes each line of the right ear about 24 samples longer.
    const float delay = isRightEar ? 0.0005f : 0;
    for (std::size_t i = 0; i < _walls.size(); ++i)
        _walls[i].samples.resize(std::size_t((wallSeconds[i] + delay) * rate));
    for (std::size_t i = 0; i < _blurs.size(); ++i)
        _blurs[i].samples.resize(std::size_t((blurSeconds[i] + delay) * rate));
}

float Echo::Hear(float sample)
{
    static constexpr float thrownBack = 0.84f, swallowedHighs = 0.35f, blur = 0.5f;
    sample += inaudible;
    float heard = 0;
    for (Line& wall : _walls) {
        float& place = wall.samples[wall.now];
        heard += place;
        // Keeps 35% of the previous value, so high tones lose more on each round than low ones.
        wall.damped = place + (wall.damped - place) * swallowedHighs;
        place = sample + wall.damped * thrownBack;
        if (++wall.now == wall.samples.size()) wall.now = 0;
    }
    heard /= float(_walls.size());
    for (Line& line : _blurs) {
        float& place = line.samples[line.now];
        const float late = place;
        place = heard + late * blur;
        heard = late - heard * blur;
        if (++line.now == line.samples.size()) line.now = 0;
    }
    return heard;
}
