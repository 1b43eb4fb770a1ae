#include "kernel/services/DiNodeExternal.hpp"
#include "obstacles/vacuum/Player_DiggingSand.hpp"
#include "quests/conditions/Condition.hpp"

/// Fires the actions of its step each time the vacuum gun is full or overheated, or each time it works again. It never
/// passes the step.
class OnFullSandCapacity final : public Condition {
public:
    DESCRIBED(OnFullSandCapacity);

    void InitCondition(SceneObject&) override
    {
        if (const Ref gun = DiNodeExternal::Get<Player_DiggingSand>())
            gun->onOverheated.Add(this, [this](bool isFull) {
                if (isFull == _completeOnFull && !IsDone()) CompleteConditionWithoutDone();
            });
    }

private:
    bool _completeOnFull = false; ///< fires when the gun is full or overheated; false: when it works again
};
DESCRIBE(OnFullSandCapacity) { FIELDS(_completeOnFull); }
