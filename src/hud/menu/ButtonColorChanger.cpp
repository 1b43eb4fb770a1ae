/*
 * Cycles the image's colour while enabled, and puts the earlier colour back when switched off.
 */
#include "hud/menu/ButtonColorChanger.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/math/Random.hpp"
#include "engine/time/Time.hpp"
#include <algorithm>
#include <cmath>

DESCRIBE(ButtonColorChanger)
{
    FIELDS(_changeSpeed, _enable);
    OPERATIONS(SetEnable);
}

void ButtonColorChanger::SetEnable(bool enable)
{
    _enable = enable;
    if (!enable && _startColor) Require<Image>().SetColor(*_startColor);
}

void ButtonColorChanger::OnFrame()
{
    if (!_enable) return;
    Image& image = Require<Image>();
    // Taken on the first enabled frame, so switching off before then leaves the image alone.
    if (!_startColor) _startColor = image.GetColor();
    _hue = std::fmod(_hue + Time::Delta() * _changeSpeed, 1.0f);
    const auto channel = [this](float sixths) {
        // At hue 0 the channels give (1, 0, 0), red; at a third they give (0, 1, 0), green.
        return std::clamp(std::abs(std::fmod(_hue * 6 + sixths, 6.0f) - 3) - 1, 0.0f, 1.0f);
    };
    image.SetColor({channel(0), channel(4), channel(2), 1});
}

Color ButtonColorChanger::GetRandomColor()
{
    return {Random::Range(0.0f, 1.0f), Random::Range(0.0f, 1.0f), Random::Range(0.0f, 1.0f), 1};
}
