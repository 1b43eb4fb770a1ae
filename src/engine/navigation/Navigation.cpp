#include "engine/navigation/Navigation.hpp"
#include "engine/navigation/NavigationSurface.hpp"

float NavigationPath::Length() const
{
    float length = 0;
    for (std::size_t i = 1; i < corners.size(); ++i) length += Distance(corners[i - 1], corners[i]);
    return length;
}

std::optional<Vector3> Navigation::NearestPoint(Vector3 point, float maxDistance)
{
    NavigationSurface* surface = NavigationSurface::GetCurrent();
    return surface ? surface->NearestPoint(point, maxDistance) : std::nullopt;
}

NavigationPath Navigation::FindPath(Vector3 from, Vector3 to)
{
    NavigationSurface* surface = NavigationSurface::GetCurrent();
    return surface ? surface->FindPath(from, to) : NavigationPath{};
}
