#pragma once
#include "engine/object/Component.hpp"

/// Asks the physics world in each step, or at an interval, and tells what it has found. The kinds bring the shape.
class QueryHandler : public Component {
public:
    DESCRIBED(QueryHandler);
    LayerMask layers;
    bool useNonAlloc = false; ///< listeners get a whole buffer of `maxCapacity`, whose unused entries are empty
    bool returnNull = false;  ///< they also hear, with an empty list, when nothing is found
    int maxCapacity = 0;

protected:
    /// `query` fills a buffer and tells how much of it. False when it is not yet time, or there is nothing to tell.
    template <class T, class Query>
    bool Run(float interval, std::vector<T>& buffer, std::span<const T>& told, Query query)
    {
        if (!IsDue(interval)) return false;
        if (useNonAlloc) buffer.resize(std::size_t(std::max(maxCapacity, 0)));
        std::size_t count = std::size_t(query(std::span(buffer)));
        while (!useNonAlloc && count == buffer.size()) { // there may be more
            buffer.resize(2 * count + 8);
            count = std::size_t(query(std::span(buffer)));
        }
        if (count == 0 && !returnNull) return false;
        std::fill(buffer.begin() + std::ptrdiff_t(count), buffer.end(), T{});
        told = std::span(buffer).first(useNonAlloc && count > 0 ? buffer.size() : count);
        return true;
    }

private:
    bool IsDue(float interval);

    double lastCastTimestamp = 0; ///< the next query comes after it
};
