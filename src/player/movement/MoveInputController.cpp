/*
 * Passes the joystick's direction on to the `MovementEngine` in each frame while the input is on.
 */
#include "player/movement/MoveInputController.hpp"
#include "camera/CameraHandler.hpp"
#include "kernel/services/IDiNode.hpp"
#include "player/movement/MovementEngine.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"

DESCRIBE(MoveInputController) { FIELDS(_minClampSqrMagnitude); }

void MoveInputController::OnWake()
{
    _engine = IDiNode::Of(Owner()).Get<MovementEngine>();
    _input = &User::GetInput();
    _input->onHeld.Add(_engine.Get(), &MovementEngine::Stop);
}

void MoveInputController::OnFrame()
{
    if (!_input->IsOn()) return;
    Vector3 direction = _input->GetJoystickWorldDirection(*CameraHandler::GetInstance().mainCamera);
    // Raises light pushes to a minimum. With 0.2, a half push has a squared length of 0.25 and
    // gives 0.2 + 0.8 * 0.25 = 0.4 of full speed.
    if (_minClampSqrMagnitude > 0)
        direction = direction.Normalized() * Lerp(_minClampSqrMagnitude, 1, Clamp01(direction.SquaredLength()));
    _engine->SetInput(direction);
}
