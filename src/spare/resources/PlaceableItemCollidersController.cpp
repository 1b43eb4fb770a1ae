#include "engine/physics/Collider.hpp"

/// Lets the events of a placeable item switch all colliders of this object and of those below it.
class PlaceableItemCollidersController final : public Component {
public:
    DESCRIBED(PlaceableItemCollidersController);
    static constexpr int order = -1; ///< before the item's `onInit`

    void EnableColliders(bool enabled)
    {
        for (const Ref<Collider>& collider : _colliders)
            if (collider) collider->SetEnabled(enabled);
    }

protected:
    void OnWake() override
    {
        const auto found = Owner().GetComponentsInChildren<Collider>(SceneObject::Search::ActiveOnly);
        _colliders.assign(found.begin(), found.end());
        if (_colliders.empty()) SetEnabled(false);
    }

private:
    std::vector<Ref<Collider>> _colliders;
};
DESCRIBE(PlaceableItemCollidersController) { OPERATIONS(EnableColliders); }
