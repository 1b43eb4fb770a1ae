#pragma once
#include "engine/object/Component.hpp"

/// Searches the physics world in each step, or at an interval, and reports what it has found. Derived classes choose
/// the shape.
class QueryHandler : public Component {
public:
    DESCRIBED(QueryHandler);
    LayerMask layers;
    bool useNonAlloc = false; ///< true: each list of results has `maxCapacity` entries; the last ones may be empty
    bool returnNull = false;  ///< when nothing is found: true = reports an empty list, false = no report
    int maxCapacity = 0;

protected:
    /// `query` fills a buffer and returns the number of results. `told` receives the results to report. False if there
    /// is nothing to report, or the next search is not due yet.
    template <class T, class Query>
    bool Run(float interval, std::vector<T>& buffer, std::span<const T>& told, Query query)
    {
        if (!IsDue(interval)) return false;
        if (useNonAlloc) buffer.resize(std::size_t(std::max(maxCapacity, 0)));
        std::size_t count = std::size_t(query(std::span(buffer)));
        while (!useNonAlloc && count == buffer.size()) { // the buffer is full: there may be more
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

    double lastCastTimestamp = 0; ///< despite its name, the time after which the next search is due
};
