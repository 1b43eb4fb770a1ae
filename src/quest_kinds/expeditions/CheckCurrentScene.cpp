#include "kernel/world/KeyReferenceObject.hpp"
#include "quests/conditions/Condition.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "resources/pickups/ExpeditionTreasureType.hpp"
#include "save/scenes/SceneReference.hpp"

/// Is met if, as the step begins, the player is in `_scene` or already has what he would go there for.
class CheckCurrentScene final : public Condition, public IConditionTutorial {
public:
    DESCRIBED(CheckCurrentScene);

    void InitCondition(SceneObject&) override
    {
        if (_useGOKey) _sceneObjectCheck = _sceneObjectKey.Reference();
        const bool isFound = _useTreasureCheck && _treasure && _treasure->IsComplete();
        const bool isGone = _useSceneObjectCheck && _sceneObjectCheck && !_sceneObjectCheck->IsActiveInHierarchy();
        if (isFound || isGone || _scene.IsActive()) CompleteCondition();
    }

    void ShowTutorial() override
    {
        CameraStaticService::ShowTutorCamera(_useTutorKey ? _tutorKey.Reference() : _tutorTarget.Get());
    }

private:
    SceneReference _scene;
    bool _useSceneObjectCheck = false; ///< passes also if `_sceneObjectCheck` is switched off
    bool _useGOKey = false; ///< takes the object to check from `_sceneObjectKey`, not from `_sceneObjectCheck`
    KeyReferenceObject<SceneObject> _sceneObjectKey;
    Ref<SceneObject> _sceneObjectCheck;
    bool _useTreasureCheck = false; ///< passes also if `_treasure` has been found
    Ref<ExpeditionTreasureType> _treasure;
    bool _useTutorKey = false; ///< shows the object of `_tutorKey` as hint, not `_tutorTarget`
    KeyReferenceObject<SceneObject> _tutorKey;
    Ref<SceneObject> _tutorTarget;
};
DESCRIBE(CheckCurrentScene)
{
    FIELDS(_scene, _useSceneObjectCheck, _useGOKey, _sceneObjectKey, _sceneObjectCheck, _useTreasureCheck, _treasure,
           _useTutorKey, _tutorKey, _tutorTarget);
}
