/*
 * Gathers navigation surfaces at wake and rebuilds them all on request, at once or in the
 * background. The wake sets the root of each surface and enables it before the first build.
 */
#include "navigation/NavmeshRuntimeUpdateService.hpp"
#include "engine/navigation/NavigationSurface.hpp"

DESCRIBE(NavmeshRuntimeUpdateService)
{
    FIELDS(_updateOnAwake, _surfaces, _cacheSources);
    OPERATIONS(UpdateNavmesh);
}

void NavmeshRuntimeUpdateService::OnWake()
{
    if (_surfaces.empty())
        for (NavigationSurface* own : Owner().GetComponents<NavigationSurface>()) _surfaces.push_back(own);
    for (const auto& surface : _surfaces) {
        // Listed surfaces on other objects get this object as their root too.
        surface->SetRoot(Owner());
        surface->SetEnabled(true);
    }
    if (_updateOnAwake) DelayCall(0, [this] { UpdateNavmesh(false); }); // the colliders wake after it
}

void NavmeshRuntimeUpdateService::UpdateNavmesh(bool async)
{
    for (const auto& surface : _surfaces) {
        if (async)
            surface->BuildInBackground();
        else
            surface->Build();
        if (_cacheSources) surface->StopFollowing();
    }
}

void NavmeshRuntimeUpdateService::OnDestroyed()
{
    // A surface may already be gone when this component is destroyed.
    for (const auto& surface : _surfaces)
        if (surface) surface->SetEnabled(false);
}
