#include "engine/object/SceneObject.hpp"
#include "quests/conditions/Condition.hpp"

/// Waits until an object is switched off, or gone. It never looks in `InitCondition`: films that nobody may miss rely
/// on that, as a step that passes at once shows none.
class IsSceneObjectDisabled final : public Condition {
public:
    DESCRIBED(IsSceneObjectDisabled);

    void Update() override
    {
        if (!_sceneObject || !_sceneObject->IsActive()) CompleteCondition();
    }

    void ForceCompleteCondition() override
    {
        if (_sceneObject) _sceneObject->SetActive(false);
    }

private:
    Ref<SceneObject> _sceneObject;
};
DESCRIBE(IsSceneObjectDisabled) { FIELDS(_sceneObject); }
