#include "engine/behaviour/Task.hpp"
#include "player/arrow/NavMeshArrowActivator.hpp"

/// Leads the player to `target` with his path arrow, or switches the arrow off.
class SetNavMeshArrowActivate final : public ActionTask<> {
public:
    DESCRIBED(SetNavMeshArrowActivate);

protected:
    void OnExecute() override
    {
        navMeshArrowActivator->SetActivate(enable.Get(), target.Get());
        EndAction(true);
    }

private:
    Parameter<bool> enable;
    Parameter<Ref<SceneObject>> target;
    Required<Ref<NavMeshArrowActivator>> navMeshArrowActivator;
};
DESCRIBE(SetNavMeshArrowActivate) { FIELDS(enable, target, navMeshArrowActivator); }
