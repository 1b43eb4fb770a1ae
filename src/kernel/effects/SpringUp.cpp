#include "engine/object/Component.hpp"
#include "engine/object/SceneObject.hpp"
#include "engine/time/Tween.hpp"

/// Lets its object spring up when it is switched on, so that it isn't there all of a sudden.
class SpringUp final : public Component {
public:
    DESCRIBED(SpringUp);

protected:
    void OnWake() override { _size = Owner().GetLocalScale(); }
    void OnEnabled() override { Tween::Scale(Owner(), _size, 0.2f).From(_size * 0.05f).Ease(OutBack); }

private:
    Vector3 _size;
};
DESCRIBE(SpringUp) {}
