#include "engine/object/SceneObject.hpp"
#include "quests/conditions/Condition.hpp"
#include "resources/sites/CraftableObject.hpp"
#include "resources/sites/PlaceableItem.hpp"

/// Waits until an object is switched on, such as the look of something that has been built.
class IsActiveSceneObject final : public Condition {
public:
    DESCRIBED(IsActiveSceneObject);

    void InitCondition(SceneObject&) override
    {
        if (_ignoreProgress) SetIgnoreProgressInArray();
        Update();
    }

    void Update() override
    {
        if (_sceneObject && _sceneObject->IsActive()) CompleteCondition();
    }

    void ForceCompleteCondition() override
    {
        if (_sceneObject) _sceneObject->SetActive(true);
    }

    void OverrideTargetsSavesAsComplete() override
    {
        const auto* const item = _sceneObject ? _sceneObject->GetComponentInParent<PlaceableItem>() : nullptr;
        if (item && item->GraphicRoot() == _sceneObject.Get() && item->GetCraftableObject())
            item->GetCraftableObject()->OverrideSaveAsComplete();
    }

private:
    Ref<SceneObject> _sceneObject;
    bool _ignoreProgress = false; ///< for what follows by itself, such as a film
};
DESCRIBE(IsActiveSceneObject) { FIELDS(_sceneObject, _ignoreProgress); }
