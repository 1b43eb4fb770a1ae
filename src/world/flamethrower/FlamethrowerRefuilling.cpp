/*
 * Finds the player's fuel tank and its display once, on waking, and keeps both for the operation
 * `Refuilling`.
 */
#include "kernel/services/DiNodeExternal.hpp"
#include "player/PlayerRoot.hpp"
#include "world/flamethrower/FlamethrowerFuel.hpp"
#include "world/flamethrower/FlamethrowerFuelUI.hpp"

/// A place that fills the flamethrower's tank for nothing, when its scene says so.
class FlamethrowerRefuilling final : public Component {
public:
    DESCRIBED(FlamethrowerRefuilling);

protected:
    void OnWake() override
    {
        // `PlayerRoot` must be registered before this wakes, as the result is used unchecked. The
        // search takes in objects that are switched off.
        const SceneObject& player = DiNodeExternal::Get<PlayerRoot>()->Owner();
        _flamethrowerFuel = player.GetComponentInChildren<FlamethrowerFuel>(SceneObject::Search::All);
        _flamethrowerFuelUI = player.GetComponentInChildren<FlamethrowerFuelUI>(SceneObject::Search::All);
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
// The two references are not listed as fields, since `OnWake` fills them.
DESCRIBE(FlamethrowerRefuilling) { OPERATIONS(Refuilling); }
