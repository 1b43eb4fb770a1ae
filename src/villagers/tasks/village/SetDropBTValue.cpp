#include "engine/behaviour/Task.hpp"
#include "villagers/people/VillagerState.hpp"

/// Asks him to drop what he is doing, or takes that back.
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
    bool IsEnable = false; ///< asks him to drop it; false: takes that back
};
DESCRIBE(SetDropBTValue) { FIELDS(IsEnable); }
