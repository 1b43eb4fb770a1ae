#pragma once
#include "engine/math/Random.hpp"
#include "kernel/collections/SeededRandom.hpp"
#include <algorithm>
#include <vector>

/// For lists of any kind.
class CollectionsExtensions {
public:
    /// Shuffles the list itself.
    template <class List> static List& Shuffle(List& list)
    {
        return ShuffleWith(list, [](int count) { return Random::Range(0, count); });
    }
    /// The same seed always gives the same order.
    template <class List> static List& Shuffle(List& list, int seed)
    {
        SeededRandom random(seed);
        return ShuffleWith(list, [&random](int count) { return random.Next(count); });
    }
    template <class List> static List ShuffleCopy(List list) { return std::move(Shuffle(list)); }
    /// None when the list is empty.
    template <class List> static auto* PickRandom(List& list)
    {
        return std::empty(list) ? nullptr : &list[Random::Range(0, int(std::size(list)))];
    }
    /// -1 when there is none.
    template <class List, class T> static int IndexOf(const List& list, const T& item)
    {
        const auto found = std::find(std::begin(list), std::end(list), item);
        return found == std::end(list) ? -1 : int(std::distance(std::begin(list), found));
    }

    template <class T> using Grid = std::vector<std::vector<std::vector<T>>>;
    /// Resizes the grid, and keeps all elements that fit into the new size.
    template <class T> static void ResizeThreeDimArrayWithElements(Grid<T>& grid, int xMax, int yMax, int zMax)
    {
        grid.resize(xMax);
        for (auto& plane : grid) {
            plane.resize(yMax);
            for (auto& row : plane) row.resize(zMax);
        }
    }

private:
    template <class List, class Draw> static List& ShuffleWith(List& list, const Draw& draw)
    {
        for (int count = int(std::size(list)); count > 1; --count) std::swap(list[draw(count)], list[count - 1]);
        return list;
    }
};
