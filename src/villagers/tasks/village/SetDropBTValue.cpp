#include "engine/behaviour/Task.hpp"
#include "villagers/people/VillagerState.hpp"

/// Lets him drop what he is doing, or says that he has dropped it.
class SetDropBTValue final : public ActionTask<VillagerState> {
public:
    DESCRIBED(SetDropBTValue);

protected:
    void OnExecute() override
    {
        Agent().SetIsDropBT(IsEnable);
        EndAction(true);
    }

private:
    bool IsEnable = false;
};
DESCRIBE(SetDropBTValue) { FIELDS(IsEnable); }
