#pragma once
#include "engine/data/Json.hpp"

struct Gradient;

/// Compares documents, joins maps, and mixes gradients.
class Utilities {
public:
    /// The differences between `current` and `model`; null when they are equal. A changed value is { "+": current, "-":
    /// model }; a value that only one of them has is { "+": current } or { "-": model }. The order of a list's elements
    /// does not matter.
    static Json JsonFindDiff(const Json& current, const Json& model);

    /// When several maps have the same key, the value of the first of these maps is taken.
    template <class Map, class... Maps> static Map MergeDictionaries(Map first, const Maps&... others)
    {
        (first.insert(others.begin(), others.end()), ...);
        return first;
    }
    /// Resizes the grid, and keeps all elements that fit into the new size.
    template <class T> static void ResizeTwoDimArrayWithElements(std::vector<std::vector<T>>& grid, int rows, int cols)
    {
        grid.resize(rows);
        for (auto& row : grid) row.resize(cols);
    }
    /// Mixes two gradients. The result has a colour key and an alpha key at each time at which one of the two has a
    /// key. With `noAlpha`, only the times of their colour keys count; with `noColor`, only those of their alpha keys.
    static Gradient LerpGradient(const Gradient& a, const Gradient& b, float t, bool noAlpha = false,
                                 bool noColor = false);
};
