#pragma once
#include "engine/object/Component.hpp"

class NavigationSurface;

/// Has the navigation meshes of a scene built whole, such as after a location has been generated in it.
class NavmeshRuntimeUpdateService final : public Component {
public:
    DESCRIBED(NavmeshRuntimeUpdateService);
    static constexpr int order = -50; ///< after the surfaces

    /// `async`: on other threads, and nobody waits for it.
    void UpdateNavmesh(bool async);

protected:
    void OnWake() override;
    void OnDestroyed() override;

private:
    bool _updateOnAwake = false;
    std::vector<Ref<NavigationSurface>> _surfaces; ///< empty = those of its object
    bool _cacheSources = false;                    ///< the meshes stay as the first update makes them
};
