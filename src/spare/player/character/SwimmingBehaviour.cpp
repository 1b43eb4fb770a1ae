#include "camera/CameraHandler.hpp"
#include "engine/animation/Animator.hpp"
#include "kernel/services/Behaviour.hpp"
#include "kernel/services/IDiNode.hpp"
#include "player/movement/MovementEngine.hpp"
#include "player/movement/modificators/EnableFlyMovement.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"
#include "spare/player/movement/LimitMovementToPlaneXZ.hpp"

/// Marks a character who can swim.
class SwimmingInfo final : public Component {
public:
    DESCRIBED(SwimmingInfo);
};
DESCRIBE(SwimmingInfo) {}

/// While it is enabled the player swims: at one height, at a pace of its own, with no need for ground.
class SwimmingBehaviour final : public Behaviour {
public:
    DESCRIBED(SwimmingBehaviour);

    void Awake(Ref<IDiNode> injector) override
    {
        _animator = injector->Get<Animator>();
        _mover = injector->Get<MovementEngine>();
        _info = injector->TryGet<SwimmingInfo>();
    }

    void Enter() override
    {
        constexpr float fade = 0.25f; // seconds
        _animator->CrossFade("swimming", fade);
        _animator->SetFloat("velocity", GetStick().Length());
        _mover->AddModificator<LimitMovementToPlaneXZ>();
        _lendsFlight = !_mover->GetModificator<EnableFlyMovement>(); // one that he has of his own must stay
        if (_lendsFlight) _mover->AddModificator<EnableFlyMovement>();
        _previousSpeed = _mover->CurrentSpeed;
        _mover->SetSpeed(swimSpeed);
    }

    void Update() override
    {
        _mover->SetInput(GetStick());
        _animator->SetFloat("velocity", GetStick().Length());
    }

    void Exit() override
    {
        _mover->SetSpeed(_previousSpeed);
        _mover->RemoveModificator<LimitMovementToPlaneXZ>();
        if (_lendsFlight) _mover->RemoveModificator<EnableFlyMovement>();
    }

private:
    static Vector3 GetStick()
    {
        return User::GetInput().GetJoystickWorldDirection(*CameraHandler::GetInstance().mainCamera);
    }

    float swimSpeed = 0; ///< metres a second

    Ref<Animator> _animator;
    Ref<MovementEngine> _mover;
    Ref<SwimmingInfo> _info;
    float _previousSpeed = 0;
    bool _lendsFlight = false;
};
DESCRIBE(SwimmingBehaviour) { FIELDS(swimSpeed); }
