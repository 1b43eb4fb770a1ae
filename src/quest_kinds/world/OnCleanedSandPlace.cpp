#include "engine/platform/Log.hpp"
#include "obstacles/sand/SandPlaneGameplay.hpp"
#include "quests/conditions/Condition.hpp"

/// Waits for the moment at which a patch of sand is cleaned; `OnSandCleaned` also knows one that was before.
class OnCleanedSandPlace final : public Condition {
public:
    DESCRIBED(OnCleanedSandPlace);

    void InitCondition(SceneObject& owner) override
    {
        if (!_sandPlane) return Log::Error("not set sand plane", &owner);
        _sandPlane->OnCleaned.Add(this, &Condition::CompleteCondition);
    }

private:
    Ref<SandPlaneGameplay> _sandPlane;
};
DESCRIBE(OnCleanedSandPlace) { FIELDS(_sandPlane); }
