#include "engine/time/Time.hpp"
#include "kernel/services/Behaviour.hpp"
#include "kernel/services/IDiNode.hpp"
#include "kernel/space/Flat.hpp"
#include "player/movement/Endurance.hpp"
#include "player/movement/MovementEngine.hpp"
#include "save/data/DataContainer.hpp"
#include "save/user/UserInput.hpp"

/// Who has walked for a while runs, as long as his endurance lasts. It comes back while he rests.
class SprintBehaviour final : public Behaviour {
public:
    DESCRIBED(SprintBehaviour);
    void Awake(Ref<IDiNode> injector) override
    {
        const Ref<DataContainer> data = injector->Get<DataContainer>();
        _endurance = &data->Ensure<Endurance>();
    }
    void Update() override
    {
        const float pace = Flat(_movementModule->MoveDirection).Length();
        const bool hasBreath = _endurance->GetFillAmount() > 0;
        if (hasBreath && pace > 0) return Walk(pace);
        if (hasBreath && UserInput::TouchRunning()) return; // the finger only passes the middle of the stick

        _sprintTimer = 0;
        _movementModule->SpeedFactor = 1;
        // Breath that came back on the way would be spent again in a jerk, once a second.
        if (pace == 0) _endurance->ApplyIdleReplenish(Time::Delta());
    }

private:
    void Walk(float pace)
    {
        constexpr float tiringPace = 0.5f;
        _sprintTimer += Time::Delta();
        if (_sprintTimer < _sprintStartDelay) return;
        _movementModule->SpeedFactor = _sprintSpeedFactor;
        if (pace > tiringPace) _endurance->ApplySprintExpense(Time::Delta());
    }

    float _sprintStartDelay = 1; ///< seconds
    float _sprintSpeedFactor = 1;
    Ref<MovementEngine> _movementModule;

    Ref<Endurance> _endurance;
    float _sprintTimer = 0;
};
DESCRIBE(SprintBehaviour) { FIELDS(_sprintStartDelay, _sprintSpeedFactor, _movementModule); }
