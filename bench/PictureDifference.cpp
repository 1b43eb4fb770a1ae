/*
 * Marks the pixels in which two pictures differ and answers how many lie in a rectangle. The
 * constructor loads the marks, drops lone ones and builds a table of sums, from which CountIn gets
 * its answer with four lookups. Whoever changes _isOff has to see to a Recount before the next
 * count: Forget does it itself, DropSpecks leaves it to the constructor.
 */
#include "PictureDifference.hpp"
#include "engine/data/ColorPng.hpp"
#include "engine/platform/Files.hpp"
#include <algorithm>
#include <utility>

PictureDifference::PictureDifference(const std::filesystem::path& before, const std::filesystem::path& after)
{
    // Equal files leave the size at 0 and the table at its single 0, so Count() is 0.
    if (Files::Read(before) == Files::Read(after)) return;
    Load(before, after);
    DropSpecks();
    Recount();
}

void PictureDifference::Load(const std::filesystem::path& before, const std::filesystem::path& after)
{
    constexpr int visible = 12; // of 255
    constexpr int channels = ColorPng::channels;
    const ColorPng old = ColorPng::Read(before), now = ColorPng::Read(after);
    _width = now.width;
    _height = now.height;
    _isOff.resize(std::size_t(_width) * _height);
    for (std::size_t i = 0; i < _isOff.size() * channels; ++i)
        if (std::abs(old.pixels[i] - now.pixels[i]) > visible) _isOff[i / channels] = true;
}

/// When numbers are added in another order, the edges of things flicker, a pixel here and there.
void PictureDifference::DropSpecks()
{
    constexpr int fewestAround = 3; // itself included
    // The table stays as it is while marks are cleared, so the outcome does not depend on the
    // order of the pixels. Of three in a lone row, the ends count 2 and go, the middle counts 3
    // and stays.
    Recount();
    for (int y = 0; y < _height; ++y)
        for (int x = 0; x < _width; ++x)
            if (CountIn({std::max(x - 1, 0), std::max(y - 1, 0), std::min(x + 2, _width), std::min(y + 2, _height)}) <
                fewestAround)
                _isOff[y * _width + x] = false;
}

bool PictureDifference::IsVisible() const
{
    constexpr int fewest = 25; // a changed digit has 40
    return _counts.back() >= fewest;
}

bool PictureDifference::IsLarge() const { return Count() > _width * _height / 10; }

float PictureDifference::Match(const Place& place) const
{
    const auto [left, top, right, bottom] = Clip(place);
    const int area = (right - left) * (bottom - top);
    const int inside = CountIn({left, top, right, bottom});
    // Shared pixels over those in either: area 100, 80 that differ, 60 of them inside give 60 /
    // (100 + 80 - 60) = 0.5.
    return inside > 0 ? float(inside) / float(area + _counts.back() - inside) : 0;
}

int PictureDifference::CountIn(const Place& place) const
{
    const auto [left, top, right, bottom] = place;
    // Left and top take the upper left corner away twice, so it is added once.
    return CountBefore(right, bottom) - CountBefore(left, bottom) - CountBefore(right, top) + CountBefore(left, top);
}

void PictureDifference::Forget(const Place& place)
{
    constexpr int gap = 8; // pixels that may lie between the parts of one card
    std::vector<Place> reached{place};
    // Spreads from each cleared pixel: 8 around it plus Clip's margin of 3 + 16 / 8 = 5, so 13. It
    // ends because a pixel is cleared only once.
    while (!reached.empty()) {
        const auto [left, top, right, bottom] = Clip(reached.back());
        reached.pop_back();
        for (int y = top; y < bottom; ++y)
            for (int x = left; x < right; ++x)
                if (std::exchange(_isOff[y * _width + x], false))
                    reached.push_back({x - gap, y - gap, x + gap, y + gap});
    }
    Recount();
}

/// With a little around it: its outline, and some of its shadow.
PictureDifference::Place PictureDifference::Clip(const Place& place) const
{
    const int margin = 3 + std::max(place.right - place.left, place.bottom - place.top) / 8;
    const auto clip = [](int value, int most) { return std::clamp(value, 0, most); };
    const Place clipped{clip(place.left - margin, _width), clip(place.top - margin, _height),
                        clip(place.right + margin, _width), clip(place.bottom + margin, _height)};
    // A place outside the picture becomes all zeros: no area and no pixels.
    return clipped.left < clipped.right && clipped.top < clipped.bottom ? clipped : Place{};
}

void PictureDifference::Recount()
{
    _counts.assign(std::size_t(_width + 1) * (_height + 1), 0);
    for (int y = 0; y < _height; ++y)
        for (int x = 0, row = 0; x < _width; ++x) {
            row += _isOff[std::size_t(y) * _width + x];
            _counts[std::size_t(y + 1) * (_width + 1) + x + 1] = CountBefore(x + 1, y) + row;
        }
}
