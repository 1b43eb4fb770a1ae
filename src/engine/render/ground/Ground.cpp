/*
 * Keeps a map of what covers the ground and answers questions about places on it. The first call
 * that needs the map builds it from the authored spots and paths; later painting goes straight
 * into its texels. Each stroke raises strengths but never lowers them, and notes the rectangle it
 * touched in `changes`, from which a reader can tell what to update. Watering and trenches are
 * kept apart from the map.
 */
#include "engine/render/ground/Ground.hpp"
#include "engine/object/Live.hpp"
#include "engine/render/DrawQueue.hpp"
#include "engine/render/models/Model.hpp"
#include "engine/render/models/ModelWarmUp.hpp"

DESCRIBE(Ground::Spot) { FIELDS(cover, center, radius, amount); }
DESCRIBE(Ground::Path) { FIELDS(cover, points, width, amount); }
DESCRIBE(Ground::Trench) { FIELDS(from, to, depth); }
DESCRIBE(Ground::Dune) { FIELDS(center, size, turn); }
DESCRIBE(Ground::Litter) { FIELDS(model, density, green, trodden, isPatchy); }
DESCRIBE(Ground) { FIELDS(_size, _height, _spots, _paths, _trenches, _dunes, _litter); }

void Ground::OnAfterRead() const
{
    for (const Litter& litter : _litter)
        if (litter.model) ModelWarmUp::onModelNamed(*litter.model);
}

void Ground::OnEnabled()
{
    Visual::OnEnabled();
    AllLive<Ground>().push_back(this);
}

void Ground::OnDisabled()
{
    Visual::OnDisabled();
    std::erase(AllLive<Ground>(), this);
}

void Ground::Paint(GroundCover cover, Vector2 center, float radius, float amount)
{
    // The map must exist first: while its width and height are 0, the stroke would be clamped to
    // nothing and lost, as it is not kept in `_spots`.
    GetCoverMap();
    Paint(cover, center, center, radius, amount);
}

const Ground::CoverMap& Ground::GetCoverMap() const
{
    // An empty list means that the map was not made yet. The default 80 by 80 metres give 800 by
    // 800 texels, all of them 0 before painting.
    if (!_map.texels.empty()) return _map;
    _map.width = int(_size.x * texelsPerMetre);
    _map.height = int(_size.y * texelsPerMetre);
    _map.texels.resize(std::size_t(_map.width) * _map.height);
    for (const Spot& spot : _spots) Paint(spot.cover, spot.center, spot.center, spot.radius, spot.amount);
    for (const Path& path : _paths) Paint(path);
    return _map;
}

void Ground::Add(Path path)
{
    // Without a map, storing the path is enough, since `GetCoverMap` paints it later. Painting
    // comes before the move, which takes the points away.
    if (!_map.texels.empty()) Paint(path);
    _paths.push_back(std::move(path));
}

void Ground::Paint(const Path& path) const
{
    // Fewer than two points paint nothing. Neighbouring pieces overlap at their common point,
    // which does not make it stronger.
    for (std::size_t i = 1; i < path.points.size(); ++i)
        Paint(path.cover, path.points[i - 1], path.points[i], path.width / 2, path.amount);
}

void Ground::Paint(GroundCover cover, Vector2 from, Vector2 to, float radius, float amount) const
{
    // With a radius of 5 the softness is 3: full strength up to 2 metres from the line, half at 5,
    // none from 8 on. With a radius of 1 only the line itself gets the full strength.
    const float softness = std::min(radius, 3.0f); // on both sides of the border, where the noise can move it
    const float reach = radius + softness;
    // Places count from the middle of the ground, texels from its corner: in 80 metres, place 0 is
    // texel 400. Clamping cuts off what lies beyond the edge; `count` itself is allowed because
    // the loops stop before the upper end.
    const auto texelAt = [](float place, float size, int count) {
        return std::clamp(int((place + size / 2) * texelsPerMetre), 0, count);
    };
    const int left = texelAt(std::min(from.x, to.x) - reach, _size.x, _map.width);
    const int right = texelAt(std::max(from.x, to.x) + reach, _size.x, _map.width);
    const int low = texelAt(std::min(from.y, to.y) - reach, _size.y, _map.height);
    const int high = texelAt(std::max(from.y, to.y) + reach, _size.y, _map.height);

    const Vector2 line = to - from;
    // Prevents a division by zero when both ends are the same place, as for a spot; the nearest
    // point is then that place, and the stroke becomes a circle.
    const float squaredLength = std::max(line.SquaredLength(), 1e-6f);
    for (int row = low; row < high; ++row)
        for (int column = left; column < right; ++column) {
            // The half leads to the middle of the texel: column 400 of 800 lies at x = 0.05.
            const Vector2 place = Vector2{float(column) + 0.5f, float(row) + 0.5f} / texelsPerMetre - _size / 2;
            const Vector2 nearest = from + line * Clamp01(Dot(place - from, line) / squaredLength);
            const float share = InverseLerp(radius + softness, radius - softness, Distance(place, nearest));
            const float value = amount * share * share * (3 - 2 * share);
            std::uint8_t& texel = _map.texels[std::size_t(row) * _map.width + column].covers[int(cover)];
            // Keeping the larger value makes the result independent of the order of strokes.
            texel = std::max(texel, std::uint8_t(Clamp01(value) * 255));
        }
    _map.changes.push_back({{float(left), float(low)}, {float(right - left), float(high - low)}});
}

void Ground::SetWatering(const Watering& watering)
{
    // Compares with the old watering, so it has to run before the assignment. Later growth adds no
    // change, which keeps the list short although the circles may change in every frame.
    const bool isFirst = _watering.greenRadius <= 0 && watering.greenRadius > 0;
    if (isFirst) _map.changes.push_back({{}, _size * texelsPerMetre}); // from now on its grass is needed
    _watering = watering;
}

float Ground::GetCover(GroundCover cover, Vector2 place) const
{
    const CoverMap& map = GetCoverMap();
    const Vector2 texel = (place + _size / 2) * texelsPerMetre;
    // Tested before the conversion to unsigned indices, which negative numbers would not survive.
    // Outside the ground there is no cover.
    if (texel.x < 0 || texel.y < 0 || texel.x >= float(map.width) || texel.y >= float(map.height)) return 0;
    return float(map.texels[std::size_t(texel.y) * map.width + std::size_t(texel.x)].covers[int(cover)]) / 255;
}

float Ground::GetDepth(Vector2 place) const
{
    // Where trenches overlap, the first in the list decides.
    for (const Trench& trench : _trenches)
        if (place.x > trench.from.x && place.x < trench.to.x && place.y > trench.from.y && place.y < trench.to.y)
            return trench.depth;
    return 0;
}

Bounds Ground::GetLocalBounds() const
{
    constexpr Vector3 desert{120, 10, 120}; // metres around and above the ground
    // The second vector is half the size: 80 by 80 metres give {40, 0, 40}, or {160, 10, 160} with
    // the desert around them.
    return {{}, Vector3{_size.x / 2, 0, _size.y / 2} + (_height > 0 ? desert : Vector3{})};
}

void Ground::AddTo(DrawQueue& queue) const
{
    // Views with another purpose than the picture get nothing from the ground.
    if (queue.GetView().purpose == DrawQueue::Purpose::Picture) queue.Add(*this);
}
