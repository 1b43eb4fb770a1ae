#pragma once
#include "engine/object/Component.hpp"

class NavigationSurface;

/// Rebuilds the navigation meshes of a scene, for example after a location was generated in it.
class NavmeshRuntimeUpdateService final : public Component {
public:
    DESCRIBED(NavmeshRuntimeUpdateService);
    static constexpr int order = -50; ///< wakes after the surfaces

    /// `async`: builds on other threads while the game goes on.
    void UpdateNavmesh(bool async);

protected:
    void OnWake() override;
    void OnDestroyed() override;

private:
    bool _updateOnAwake = false;
    std::vector<Ref<NavigationSurface>> _surfaces; ///< empty = the surfaces on this object
    /// True: the meshes change only when `UpdateNavmesh` is called, not when things move.
    bool _cacheSources = false;
};
