#include "engine/behaviour/Task.hpp"
#include "villagers/people/VillagerState.hpp"

/// Tells those who watch him that he is ill, or well. It makes him neither.
class OnSickStateChangedInvoke final : public ActionTask<> {
public:
    DESCRIBED(OnSickStateChangedInvoke);

protected:
    void OnExecute() override
    {
        if (VillagerState) VillagerState->OnSickStateChangedInvoke(IsEnable);
        EndAction(bool(VillagerState));
    }

private:
    bool IsEnable = false; ///< tells that he is ill; false: well
    Required<Ref<::VillagerState>> VillagerState;
};
DESCRIBE(OnSickStateChangedInvoke) { FIELDS(IsEnable, VillagerState); }
