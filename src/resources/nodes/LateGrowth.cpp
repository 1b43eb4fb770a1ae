#include "engine/object/Component.hpp"
#include "engine/object/SceneObject.hpp"
#include "engine/time/Tween.hpp"

/// A part of a node that grows back after the rest, as a crown after its trunk. The node's `OnReset` calls `Grow`.
class LateGrowth final : public Component {
public:
    DESCRIBED(LateGrowth);
    void Grow() { Tween::Scale(Owner(), 1, _growTime).From(0.0f).Delay(_delay).Ease(OutBack); }

private:
    float _delay = 1, _growTime = 0.5f; ///< seconds
};
DESCRIBE(LateGrowth)
{
    FIELDS(_delay, _growTime);
    OPERATIONS(Grow);
}
