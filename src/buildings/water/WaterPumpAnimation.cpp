#include "buildings/water/WaterPump.hpp"
#include "engine/animation/Animator.hpp"

/// In a look of the pump: hands the pump above it the animator that has the state "PumpWater".
class WaterPumpAnimation final : public Component {
public:
    DESCRIBED(WaterPumpAnimation);

protected:
    void OnWake() override { Ref(Owner().GetComponentInParent<WaterPump>())->SetWaterPumpAnimation(_animation.Get()); }

private:
    Ref<Animator> _animation;
};
DESCRIBE(WaterPumpAnimation) { FIELDS(_animation); }
