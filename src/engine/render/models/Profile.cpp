/*
 * Prepares outlines for solid shapes: corners with normals for the sides, triangles for the
 * inside, and a signed distance. `Soften` and `Triangulate` depend on the outline's direction, so
 * one of unknown direction goes through `Anticlockwise` first. `DistanceTo` takes either
 * direction.
 */
#include "engine/render/models/Profile.hpp"
#include <algorithm>

namespace {

// Positive when `b` points to the left of `a`; twice the area of the triangle between them.
float CrossOf(Vector2 a, Vector2 b) { return a.x * b.y - a.y * b.x; }

}

std::vector<ProfileCorner> Soften(const Profile& profile, float bevel, bool isClosed)
{
    const int count = int(profile.size());
    const auto normalAfter = [&](int i) {
        const Vector2 along = (profile[(i + 1) % count] - profile[i]).Normalized();
        // A quarter turn to the right: a side along (1, 0) gets the normal (0, -1), which is
        // outside for an anticlockwise outline.
        return Vector2{along.y, -along.x};
    };

    std::vector<ProfileCorner> corners;
    for (int i = 0; i < count; ++i) {
        const bool isFirst = !isClosed && i == 0, isLast = !isClosed && i == count - 1;
        const int before = (i + count - 1) % count, after = (i + 1) % count;
        // An end of an open profile has one side, whose normal serves as both. The two then agree,
        // and the end is never cut.
        const Vector2 incoming = normalAfter(isFirst ? 0 : before), outgoing = normalAfter(isLast ? before : i);
        // 0.8 is the cosine of about 37 degrees: the 30 degree bends of a regular 12-gon stay
        // single, smooth corners, the 45 degree bends of an octagon are cut.
        if (Dot(incoming, outgoing) > 0.8f) { // hardly a corner
            corners.push_back({profile[i], (incoming + outgoing).Normalized(), i});
            continue;
        }
        const Vector2 back = profile[before] - profile[i], ahead = profile[after] - profile[i];
        // At most 0.45 of a side is cut from each end, so a tenth is left and the cuts can't
        // cross: a bevel of 0.03 beside a side of 0.04 shrinks to 0.018. The lower limit keeps the
        // two corners apart when the bevel is 0.
        const float cut = std::max(1e-5f, std::min({bevel, 0.45f * back.Length(), 0.45f * ahead.Length()}));
        corners.push_back({profile[i] + back.Normalized() * cut, incoming, i});
        corners.push_back({profile[i] + ahead.Normalized() * cut, outgoing, i});
    }
    return corners;
}

float DistanceTo(const Profile& closed, Vector2 point)
{
    float nearest = INFINITY;
    bool isInside = false;
    for (std::size_t i = 0, j = closed.size() - 1; i < closed.size(); j = i++) {
        const Vector2 a = closed[i], side = closed[j] - a, way = point - a;
        // Clamped, so that beyond a side's ends the end itself counts. The lower limit avoids a
        // division by zero when two points coincide.
        const float share = std::clamp(Dot(way, side) / std::max(side.SquaredLength(), 1e-9f), 0.0f, 1.0f);
        nearest = std::min(nearest, (way - side * share).SquaredLength());
        // Counts the sides that a ray towards +x crosses; an odd number means inside. The first
        // test also ensures that `side.y` isn't 0.
        if ((a.y > point.y) != (closed[j].y > point.y) && way.x < side.x * way.y / side.y) isInside = !isInside;
    }
    return isInside ? -std::sqrt(nearest) : std::sqrt(nearest);
}

Profile Anticlockwise(const Profile& closed)
{
    float area = 0;
    for (std::size_t i = 0; i < closed.size(); ++i) area += CrossOf(closed[i], closed[(i + 1) % closed.size()]);
    return area < 0 ? Profile(closed.rbegin(), closed.rend()) : closed;
}

// Cuts off one ear after another, a tip whose triangle holds no other remaining point, until two
// points are left. An outline of n points gives at most n - 2 triangles.
std::vector<std::array<int, 3>> Triangulate(const Profile& closed)
{
    std::vector<int> left(closed.size());
    for (std::size_t i = 0; i < left.size(); ++i) left[i] = int(i);
    const auto isLeftOf = [&](int from, int to, int point) {
        return CrossOf(closed[to] - closed[from], closed[point] - closed[from]) >= 0;
    };
    const auto isEar = [&](int a, int b, int c) {
        // Refuses tips that are flat or bend inwards.
        if (CrossOf(closed[b] - closed[a], closed[c] - closed[a]) <= 1e-9f) return false;
        return std::ranges::none_of(left, [&](int i) {
            return i != a && i != b && i != c && isLeftOf(a, b, i) && isLeftOf(b, c, i) && isLeftOf(c, a, i);
        });
    };

    std::vector<std::array<int, 3>> triangles;
    // `failed` counts refusals in a row. Once each remaining tip has been refused, the loop ends
    // with the triangles found so far.
    for (std::size_t i = 0, failed = 0; left.size() > 2 && failed < left.size();) {
        const std::size_t count = left.size();
        i %= count;
        const int before = left[(i + count - 1) % count], tip = left[i], after = left[(i + 1) % count];
        if (!isEar(before, tip, after)) {
            ++i, ++failed;
            continue;
        }
        triangles.push_back({before, tip, after});
        left.erase(left.begin() + std::ptrdiff_t(i));
        failed = 0;
    }
    return triangles;
}
