/*
 * Runs two timers side by side: one ends the watering, the other sends the camera off to look at
 * the tree. Enter takes control from the player and starts both, Update holds his gaze on the
 * tree, and Exit gives everything back. Each timer ends in its own flag, and `IsDone` waits for
 * both unless the camera isn't used. SetTarget has to come before Enter, as the camera may leave
 * within that call.
 */
#include "buildings/tree/WateringTreeBehaviour.hpp"
#include "buildings/farming/WateringCanBehaviour.hpp"
#include "camera/TransformFollower.hpp"
#include "kernel/services/IDiNode.hpp"
#include "player/movement/MovementEngine.hpp"
#include "quests/hints/CameraCutaway.hpp"

DESCRIBE(WateringTreeBehaviour) { FIELDS(_timeWatering, _useCameraLook, _delayStartCamera, _delayEndCamera); }

void WateringTreeBehaviour::Awake(Ref<IDiNode> injector)
{
    _movementEngine = injector->Get<MovementEngine>();
    _wateringCanBehaviour = injector->GetExternal<WateringCanBehaviour>();
}

void WateringTreeBehaviour::SetTarget(SceneObject& tree) { _targetTree = &tree; }

void WateringTreeBehaviour::Enter()
{
    // Cleared on each entry, or a second watering would count as done at once.
    _isCameraTweenComplete = _isDone = false;
    _taken = CameraCutaway::Take({.player = true,
                                  .camera = _useCameraLook,
                                  .hud = _useCameraLook,
                                  .frames = _useCameraLook,
                                  .wayOut = _useCameraLook});
    _wateringCanBehaviour->SetEnable(true);
    _delayTween = Tween::Call(*this, _timeWatering, [this] { PutCanAway(); }).Unscaled();
    if (!_useCameraLook) return;
    if (_delayStartCamera <= 0) return LookAtTree();
    _cameraTween = Tween::Call(*this, _delayStartCamera, [this] { LookAtTree(); }).Unscaled();
}

void WateringTreeBehaviour::Update()
{
    _movementEngine->lookAtTarget = _targetTree;
    // Not before this frame: the panel first ticks off a step that this level passes, or the step would come back with
    // it.
    if (!_questPanel) _questPanel = CameraCutaway::Take({.questPanel = true});
}

void WateringTreeBehaviour::PutCanAway()
{
    _wateringCanBehaviour->SetEnable(false);
    _isDone = true;
}

void WateringTreeBehaviour::LookAtTree()
{
    constexpr float distance = 50; // metres
    const Ref camera = DiNodeExternal::Get<TransformFollower>();
    // The camera can call back when this behaviour is already gone, hence the `Ref` that is tested
    // first.
    const auto onBack = [self = Ref(this)] {
        if (self) self->_isCameraTweenComplete = true;
    };
    const bool flies = camera && _targetTree &&
                       camera->LookAtTween({.targetPoint = _targetTree->GetPosition(),
                                            .distance = distance,
                                            .lookDelay = _delayEndCamera,
                                            .onComplete = onBack});
    // Without a camera, a tree or a flight there is no return to wait for. The flag is then set
    // here, or `IsDone` would stay false.
    _isCameraTweenComplete = !flies;
}

void WateringTreeBehaviour::Exit()
{
    // Completed, not killed, because the end of this timer is what puts the can away. The camera's
    // timer is killed, because its end would start a flight.
    _delayTween.Complete();
    _cameraTween.Kill();
    _taken.reset();
    _questPanel.reset();
    _movementEngine->lookAtTarget = nullptr;
}
