/*
 * Corrects the local scale once, at wake, so later changes of the outer scale are not followed.
 */
#include "engine/object/Component.hpp"

/// Keeps its size, however an object above it is scaled.
class FreezeScaleFromParent final : public Component {
public:
    DESCRIBED(FreezeScaleFromParent);
    static constexpr int order = 10;

protected:
    void OnWake() override
    {
        const Vector3 own = Owner().GetLocalScale(), outer = _parent->GetScale();
        // An axis with an outer scale of 0 keeps its own value; otherwise 1 under 2 becomes 0.5.
        const auto divide = [](float scale, float by) { return by == 0 ? scale : scale / by; };
        Owner().SetLocalScale({divide(own.x, outer.x), divide(own.y, outer.y), divide(own.z, outer.z)});
    }

private:
    Ref<SceneObject> _parent;
};
DESCRIBE(FreezeScaleFromParent) { FIELDS(_parent); }
