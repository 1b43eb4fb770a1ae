#include "engine/object/Component.hpp"
#include "engine/object/SceneEvent.hpp"
#include "engine/time/Tween.hpp"
#include "resources/pickups/ExpeditionTreasureType.hpp"

/// Lets a scene show that a treasure was found before this wakes.
class ExpeditionTreasureEvent final : public Component {
public:
    DESCRIBED(ExpeditionTreasureEvent);

protected:
    void OnWake() override
    {
        if (_treasure->IsComplete()) Tween::Call(*this, _delay, [this] { _onComplete(); }).Unscaled();
    }

private:
    Ref<ExpeditionTreasureType> _treasure;
    float _delay = 0; ///< unscaled seconds
    SceneEvent<> _onComplete;
};
DESCRIBE(ExpeditionTreasureEvent) { FIELDS(_treasure, _delay, _onComplete); }
