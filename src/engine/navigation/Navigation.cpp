/*
 * Hands each question about the mesh to one surface, chosen by the first point and the agent type,
 * and gives a fixed answer when there is none.
 */
#include "engine/navigation/Navigation.hpp"
#include "engine/navigation/NavigationSurface.hpp"

float NavigationPath::Length() const
{
    float length = 0;
    // Starts at the second corner, so a path with one corner or none has length 0.
    for (std::size_t i = 1; i < corners.size(); ++i) length += Distance(corners[i - 1], corners[i]);
    return length;
}

std::optional<Vector3> Navigation::NearestPoint(Vector3 point, float maxDistance, NavigationFilter filter)
{
    NavigationSurface* surface = NavigationSurface::Find(point, filter.agentType);
    return surface ? surface->NearestPoint(point, maxDistance, filter) : std::nullopt;
}

NavigationPath Navigation::FindPath(Vector3 from, Vector3 to, NavigationFilter filter)
{
    // The start alone picks the surface; `to` has no say in it.
    NavigationSurface* surface = NavigationSurface::Find(from, filter.agentType);
    return surface ? surface->FindPath(from, to, filter) : NavigationPath{};
}

bool Navigation::MeetsEdge(Vector3 from, Vector3 to, NavigationFilter filter)
{
    NavigationSurface* surface = NavigationSurface::Find(from, filter.agentType);
    return !surface || surface->MeetsEdge(from, to, filter);
}
