/*
 * Sorts the bounds of colliders into lists, one for each square of ground, with a separate list
 * for large colliders. `Place` stores a copy of the bounds together with the squares used, and
 * `Remove` needs those squares to find the entries again. Searches compare the copies, so a
 * collider must be placed again when its shape changes. `FindAlong` cuts a ray into short boxes
 * and gives each to `FindNear`.
 */
#include "engine/physics/ColliderGrid.hpp"
#include <algorithm>
#include <utility>

template <class Visit> void ColliderGrid::VisitCells(const GridCells& cells, const Visit& visit)
{
    // Six by six squares are 36, which is over the limit. The product needs 64 bits, as
    // far-reaching bounds can span millions of squares each way.
    if (std::int64_t(cells.right - cells.left + 1) * (cells.far - cells.near + 1) > maxCells) return visit(_large);
    for (int z = cells.near; z <= cells.far; ++z)
        for (int x = cells.left; x <= cells.right; ++x) visit(_cells[IndexOf(x, z)]);
}

void ColliderGrid::Place(PlacedCollider& collider)
{
    const Bounds bounds = collider.shape.GetBounds();
    const Entry entry{bounds.Min(), bounds.Max(), &collider};
    const GridCells cells{CellOf(entry.min.x), CellOf(entry.max.x), CellOf(entry.min.z), CellOf(entry.max.z)};
    _reach.Encapsulate(bounds);
    // In the same squares the entry is overwritten where it is, which saves taking it out and
    // adding it again.
    if (cells == collider.cells) {
        VisitCells(cells, [&](Cell& cell) {
            *std::find_if(cell.begin(), cell.end(), [&](const Entry& old) { return old.collider == &collider; }) =
                entry;
        });
        return;
    }
    Remove(collider);
    collider.cells = cells;
    VisitCells(cells, [&](Cell& cell) { cell.push_back(entry); });
}

void ColliderGrid::Remove(PlacedCollider& collider)
{
    // Uses the squares from the last `Place`, not the present shape, which may have moved on
    // already.
    VisitCells(std::exchange(collider.cells, {}), [&](Cell& cell) {
        std::erase_if(cell, [&](const Entry& entry) { return entry.collider == &collider; });
    });
}

void ColliderGrid::FindNear(const Bounds& bounds, Found& found) const
{
    const Vector3 min = bounds.Min(), max = bounds.Max();
    const auto touches = [&](const Entry& entry) {
        return entry.min.x <= max.x && entry.max.x >= min.x && entry.min.z <= max.z && entry.max.z >= min.z &&
               entry.min.y <= max.y && entry.max.y >= min.y;
    };
    for (const Entry& entry : _large)
        if (touches(entry)) found.push_back(entry.collider);

    // After 64 squares the lists repeat, so going further would visit the same ones twice.
    const int left = CellOf(min.x), right = std::min(CellOf(max.x), left + side - 1);
    const int near = CellOf(min.z), far = std::min(CellOf(max.z), near + side - 1);
    for (int z = near; z <= far; ++z)
        for (int x = left; x <= right; ++x)
            for (const Entry& entry : _cells[IndexOf(x, z)]) {
                if (!touches(entry)) continue;
                // What covers several squares counts in the first one only.
                const int firstX = std::max(left, CellOf(entry.min.x)), firstZ = std::max(near, CellOf(entry.min.z));
                // Compares lists, not squares: in a search from square 0, a collider that begins
                // at square 70 is found in the list of square 6.
                if (IndexOf(x, z) == IndexOf(firstX, firstZ)) found.push_back(entry.collider);
            }
}

void ColliderGrid::FindAlong(const Ray& ray, float radius, float maxDistance, Found& found) const
{
    // Nothing in the grid lies beyond this length, so even an endless ray becomes finite.
    const float length = std::min(maxDistance, Distance(ray.origin, _reach.center) + _reach.extents.Length() + radius);
    const float way = length * Vector3{ray.direction.x, 0, ray.direction.z}.Length();
    // About one part for each square's width: 40 metres over the ground make 11 parts. Small boxes
    // along a slanting ray take in far fewer near misses than a single big one.
    const int parts = 1 + int(std::min(way / cellSize, 200.0f));
    for (int part = 0; part < parts; ++part) {
        Bounds bounds{ray.At(length * float(part) / float(parts)), {}};
        bounds.Encapsulate(ray.At(length * float(part + 1) / float(parts)));
        bounds.extents += Vector3::one * radius;
        FindNear(bounds, found);
    }
    if (parts == 1) return;
    // Neighbouring parts find the same colliders, so doubles are removed. This sorts all of
    // `found` by address, including what the caller had in it before.
    std::sort(found.begin(), found.end());
    found.erase(std::unique(found.begin(), found.end()), found.end());
}
