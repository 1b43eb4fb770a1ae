#pragma once
#include "engine/data/Json.hpp"

struct Gradient;

/// What several subsystems share and no class of theirs owns.
class Utilities {
public:
    /// What is different in `model`; null when nothing is. A changed value is { "+": current, "-": model }, and one of
    /// the two is missing where only one has a value. Lists differ by their elements, not by their order.
    static Json JsonFindDiff(const Json& current, const Json& model);

    /// The first value of a key wins.
    template <class Map, class... Maps> static Map MergeDictionaries(Map first, const Maps&... others)
    {
        (first.insert(others.begin(), others.end()), ...);
        return first;
    }
    /// Elements that lie within both the old and the new size stay.
    template <class T> static void ResizeTwoDimArrayWithElements(std::vector<std::vector<T>>& grid, int rows, int cols)
    {
        grid.resize(rows);
        for (auto& row : grid) row.resize(cols);
    }
    /// Has a key wherever one of the two has; `noAlpha` and `noColor` leave the times of those keys out.
    static Gradient LerpGradient(const Gradient& a, const Gradient& b, float t, bool noAlpha = false,
                                 bool noColor = false);
};
