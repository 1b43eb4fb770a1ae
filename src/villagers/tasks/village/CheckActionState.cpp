#include "engine/behaviour/Task.hpp"
#include "villagers/people/VillagerState.hpp"

/// Asks whether he is in a certain phase of his life, such as `FollowPlayer`.
class CheckActionState final : public ConditionTask<VillagerState> {
public:
    DESCRIBED(CheckActionState);

protected:
    bool OnCheck() override { return Agent().Action() == NeededActionType.Get(); }

private:
    Required<VillagerState::ActionType> NeededActionType;
};
DESCRIBE(CheckActionState) { FIELDS(NeededActionType); }
