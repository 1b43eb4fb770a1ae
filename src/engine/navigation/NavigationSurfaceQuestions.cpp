#include "engine/navigation/NavigationSurface.hpp"

std::optional<NavigationMesh::Place> NavigationSurface::FindPlace(Vector3 point, float maxDistance,
                                                                  NavigationFilter filter)
{
    constexpr float farthest = 4000; // metres
    if (!IsLive() || !GetExtent()) return {};
    const float beyondAll = Distance(point, _extent->center) + _extent->extents.Length();
    maxDistance = std::min({maxDistance, beyondAll, farthest});
    for (float reach = 1;; reach *= 4) { // most points lie on the mesh
        reach = std::min(reach, maxDistance);
        Require(point, reach);
        const auto place = GetMesh().FindPlace(point, reach, filter);
        if (place || reach >= maxDistance) return place;
    }
}

std::optional<Vector3> NavigationSurface::NearestPoint(Vector3 point, float maxDistance, NavigationFilter filter)
{
    const auto place = FindPlace(point, maxDistance, filter);
    return place ? std::optional(SetDown(place->point)) : std::nullopt;
}

NavigationPath NavigationSurface::FindPath(Vector3 from, Vector3 to, NavigationFilter filter)
{
    constexpr float reach = 10; // metres that an end may lie beside the mesh, as things to walk up to do
    const auto start = FindPlace(from, reach, filter), goal = FindPlace(to, reach, filter);
    if (!start || !goal) return {};

    // No shorter way can lead farther from the middle than half the length of the one that was found.
    const Vector3 middle = Lerp(start->point, goal->point, 0.5f);
    Require(middle, Distance(start->point, middle));
    NavigationPath path;
    do path = GetMesh().FindPath(*start, *goal, filter);
    while (Require(middle, path.isPartial ? INFINITY : path.Length() / 2));

    for (Vector3& corner : path.corners) corner = SetDown(corner);
    return path;
}

static constexpr float besideTheMesh = 2; ///< metres from which a straight way may start

bool NavigationSurface::MeetsEdge(Vector3 from, Vector3 to, NavigationFilter filter)
{
    const auto start = FindPlace(from, besideTheMesh, filter);
    if (!start) return true;
    Require(start->point, Distance(start->point, to));
    return GetMesh().MeetsEdge(*start, to, filter);
}

Vector3 NavigationSurface::Walk(Vector3 from, Vector3 to, NavigationFilter filter)
{
    const auto start = FindPlace(from, besideTheMesh, filter);
    if (!start) return from;
    Require(start->point, Distance(start->point, to));
    return SetDown(GetMesh().Walk(*start, to, filter));
}
