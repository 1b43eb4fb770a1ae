#include "engine/behaviour/Task.hpp"
#include "villagers/people/VillagerState.hpp"

/// Lets him enter a phase of his life, such as `FollowPlayer`.
class SetActionState final : public ActionTask<VillagerState> {
public:
    DESCRIBED(SetActionState);

protected:
    void OnExecute() override
    {
        Agent().SetActionType(ActionType.Get());
        EndAction(true);
    }

private:
    Required<VillagerState::ActionType> ActionType;
};
DESCRIBE(SetActionState) { FIELDS(ActionType); }
