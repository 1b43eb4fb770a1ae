#include "obstacles/flamethrower/FlamethrowerFuel.hpp"
#include "obstacles/flamethrower/FlamethrowerFuelUI.hpp"
#include "player/PlayerRoot.hpp"

/// A place that fills the flamethrower's tank for nothing, when its scene says so.
class FlamethrowerRefuilling final : public Component {
public:
    DESCRIBED(FlamethrowerRefuilling);

protected:
    void OnWake() override
    {
        _flamethrowerFuel = PlayerRoot::FindPart<FlamethrowerFuel>();
        _flamethrowerFuelUI = PlayerRoot::FindPart<FlamethrowerFuelUI>();
    }

private:
    void Refuilling()
    {
        _flamethrowerFuel->SetCurrentFuel(0, true);
        _flamethrowerFuelUI->SetValue(1);
    }

    Ref<FlamethrowerFuel> _flamethrowerFuel;
    Ref<FlamethrowerFuelUI> _flamethrowerFuelUI;
};
DESCRIBE(FlamethrowerRefuilling) { OPERATIONS(Refuilling); }
