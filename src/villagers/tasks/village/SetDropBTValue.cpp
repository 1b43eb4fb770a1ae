#include "engine/behaviour/Task.hpp"
#include "villagers/people/VillagerState.hpp"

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
