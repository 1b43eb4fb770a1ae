#include "obstacles/flamethrower/FlamethrowerFuel.hpp"
#include "obstacles/flamethrower/FlamethrowerFuelUI.hpp"
#include "player/PlayerRoot.hpp"

/// A place that fills the flamethrower's tank for nothing, when its scene says so.
class FlamethrowerRefuilling final : public Component {
public:
    DESCRIBED(FlamethrowerRefuilling);

private:
    void Refuilling()
    {
        PlayerRoot::FindPart<FlamethrowerFuel>()->Refuel();
        PlayerRoot::FindPart<FlamethrowerFuelUI>()->SetValue(1);
    }
};
DESCRIBE(FlamethrowerRefuilling) { OPERATIONS(Refuilling); }
