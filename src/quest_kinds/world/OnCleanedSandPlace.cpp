#include "engine/platform/Log.hpp"
#include "obstacles/sand/SandPlaneGameplay.hpp"
#include "quests/conditions/Condition.hpp"

/// Waits until a patch of sand is cleaned. One that is gone counts as cleaned. `OnSandCleaned` also has progress and a
/// hint.
class OnCleanedSandPlace final : public Condition {
public:
    DESCRIBED(OnCleanedSandPlace);

    void InitCondition(SceneObject&) override
    {
        if (!_sandPlane || _sandPlane->IsCleaned) return CompleteCondition();
        _sandPlane->OnCleaned.Add(this, &Condition::CompleteCondition);
    }

private:
    void OnAfterRead() const
    {
        if (!_sandPlane) Log::Error("not set sand plane", this);
    }

    Ref<SandPlaneGameplay> _sandPlane;
};
DESCRIBE(OnCleanedSandPlace) { FIELDS(_sandPlane); }
