#include "engine/physics/Collider.hpp"

/// Says whether a collider that was authored for the navigation mesh is switched on in play.
class NavMeshCollider final : public Component {
public:
    DESCRIBED(NavMeshCollider);
    static constexpr int order = -200;
    bool IsEnableCollider() const { return _collider->IsEnabled(); }

protected:
    void OnWake() override
    {
        if (!_collider) _collider = GetComponent<Collider>();
        _collider->SetEnabled(_enable);
    }

private:
    bool _enable = false;
    Ref<Collider> _collider; ///< none = that of its object
};
DESCRIBE(NavMeshCollider) { FIELDS(_enable, _collider); }
