/*
 * Makes a ball of radius 1 by splitting an icosahedron and pushing the new points out to the
 * radius. Each finer ball derives from the one before. The first call of `Get` makes all three,
 * and later calls share them.
 */
#include "engine/render/models/Globe.hpp"
#include <map>

namespace {

Globe MakeIcosahedron()
{
    const float golden = std::numbers::phi_v<float>;
    Globe globe;
    for (float side : {-1.0f, 1.0f})
        for (float end : {-golden, golden}) {
            globe.points.push_back(Vector3{0, side, end}.Normalized());
            globe.points.push_back(Vector3{side, end, 0}.Normalized());
            globe.points.push_back(Vector3{end, 0, side}.Normalized());
        }
    // An icosahedron's edge at radius 1 is about 1.051, and the next larger distance between two
    // corners is about 1.70. The margin of 0.01 absorbs rounding without letting a wrong pair
    // through.
    const float edge = 2 / std::sqrt(1 + golden * golden) + 0.01f;
    const auto& points = globe.points;
    for (int a = 0; a < 12; ++a)
        for (int b = a + 1; b < 12; ++b)
            for (int c = b + 1; c < 12; ++c)
                if (Distance(points[a], points[b]) < edge && Distance(points[b], points[c]) < edge &&
                    Distance(points[c], points[a]) < edge)
                    globe.triangles.push_back({a, b, c});
    return globe;
}

Globe MakeFiner(const Globe& coarse)
{
    // The coarse points keep their indices, so the coarse triangles' numbers stay valid here.
    Globe fine{coarse.points, {}};
    std::map<std::pair<int, int>, int> middles;
    const auto middle = [&](int a, int b) {
        // `minmax` gives an edge the same key from both of its triangles, so neighbours share the
        // middle: 12 points and 30 edges make 42 points.
        const auto [known, isNew] = middles.try_emplace(std::minmax(a, b), int(fine.points.size()));
        if (isNew) fine.points.push_back((fine.points[a] + fine.points[b]).Normalized());
        return known->second;
    };
    for (const auto& [a, b, c] : coarse.triangles) {
        const int ab = middle(a, b), bc = middle(b, c), ca = middle(c, a);
        fine.triangles.insert(fine.triangles.end(), {{a, ab, ca}, {b, bc, ab}, {c, ca, bc}, {ab, bc, ca}});
    }
    return fine;
}

}

const Globe& Globe::Get(int fineness)
{
    static const Globe coarse = MakeIcosahedron(), middle = MakeFiner(coarse), fine = MakeFiner(middle);
    // Below 1 also gives the coarsest ball; a small `Ball` in coarse detail asks for 0.
    return fineness <= 1 ? coarse : fineness == 2 ? middle : fine;
}
