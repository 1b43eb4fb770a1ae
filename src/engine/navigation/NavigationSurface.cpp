#include "engine/navigation/NavigationSurface.hpp"
#include "engine/Engine.hpp"
#include "engine/navigation/NavigationMesh.hpp"

DESCRIBE(NavigationSurface)
{
    FIELDS(_layers, _agentRadius, _agentHeight, _maxClimb, _maxSlope, _cellSize);
    OPERATIONS(Build, BuildInBackground);
}

struct LiveSurfaces {
    std::vector<NavigationSurface*> inOrder;
    static std::vector<NavigationSurface*>& Get() { return Engine::Get().Shared<LiveSurfaces>().inOrder; }
};

NavigationSurface::NavigationSurface() = default;
NavigationSurface::~NavigationSurface() = default;

NavigationSurface* NavigationSurface::GetCurrent()
{
    return LiveSurfaces::Get().empty() ? nullptr : LiveSurfaces::Get().back();
}

void NavigationSurface::OnEnabled() { LiveSurfaces::Get().push_back(this); }
void NavigationSurface::OnDisabled() { std::erase(LiveSurfaces::Get(), this); }

// ---- Building

void NavigationSurface::Build()
{
    BuildInBackground();
    _isOutdated = true;
}

void NavigationSurface::BuildInBackground()
{
    const NavigationMesh::Settings settings{_agentRadius, _agentHeight, _maxClimb, _cellSize, _maxSlope};
    _nextMesh = Jobs::Start([settings, terrain = Terrain::Collect(_layers)]() -> Mesh {
        return std::make_unique<const NavigationMesh>(settings, terrain);
    });
}

const NavigationMesh* NavigationSurface::GetMesh()
{
    if (_nextMesh && (_isOutdated || _nextMesh->IsDone())) {
        _isOutdated = false;
        _mesh = std::exchange(_nextMesh, std::nullopt)->Wait();
    }
    return _mesh.get();
}

// ---- Questions

std::optional<Vector3> NavigationSurface::NearestPoint(Vector3 point, float maxDistance)
{
    const NavigationMesh* mesh = GetMesh();
    const auto nearest = mesh ? mesh->NearestPoint(point, maxDistance) : std::nullopt;
    return nearest ? std::optional(SetDown(*nearest)) : std::nullopt;
}

NavigationPath NavigationSurface::FindPath(Vector3 from, Vector3 to)
{
    const NavigationMesh* mesh = GetMesh();
    NavigationPath path = mesh ? mesh->FindPath(from, to) : NavigationPath{};
    for (Vector3& corner : path.corners) corner = SetDown(corner);
    return path;
}

Vector3 NavigationSurface::Walk(Vector3 from, Vector3 to)
{
    const NavigationMesh* mesh = GetMesh();
    return mesh ? SetDown(mesh->Walk(from, to)) : from;
}

Vector3 NavigationSurface::SetDown(Vector3 point) const { return Terrain::SetDown(point, _layers); }
