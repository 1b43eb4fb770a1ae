#include "kernel/world/KeyReferenceObject.hpp"
#include "quests/conditions/Condition.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "ui/loading/AsyncLoadScene.hpp"

/// Waits until the player opens the world map. Passes before he leaves the scene.
class OnMapOpened final : public Condition, public IConditionTutorial {
public:
    DESCRIBED(OnMapOpened);

    void InitCondition(SceneObject&) override { AsyncLoadScene::onMapOpen.Add(this, &Condition::CompleteCondition); }

    void OnDisable() override { AsyncLoadScene::onMapOpen.Remove(this, &Condition::CompleteCondition); }
    void ShowTutorial() override
    {
        CameraStaticService::ShowTutorCamera(_useTargetKey ? _targetKey.Reference() : _target.Get());
    }

private:
    Ref<SceneObject> _target;   ///< what the hint shows
    bool _useTargetKey = false; ///< shows the object of `_targetKey` as hint, not `_target`
    KeyReferenceObject<SceneObject> _targetKey;
};
DESCRIBE(OnMapOpened) { FIELDS(_target, _useTargetKey, _targetKey); }
