#include "engine/object/SceneObject.hpp"
#include "quests/conditions/Condition.hpp"

/// Waits until an object is switched on, such as the look of something that has been built.
class IsActiveSceneObject final : public Condition {
public:
    DESCRIBED(IsActiveSceneObject);

    void Update() override
    {
        if (_sceneObject && _sceneObject->IsActive()) CompleteCondition();
    }

    void ForceCompleteCondition() override
    {
        if (_sceneObject) _sceneObject->SetActive(true);
    }

private:
    Ref<SceneObject> _sceneObject;
};
DESCRIBE(IsActiveSceneObject) { FIELDS(_sceneObject); }
