#pragma once
#include "engine/object/Ref.hpp"
#include "kernel/services/Behaviour.hpp"

class Animator;
class EventBus;

/// The player's arms throw for as long as portions keep leaving him.
class DropCubesAnimBehaviour final : public Behaviour {
public:
    DESCRIBED(DropCubesAnimBehaviour);
    static constexpr const char* signal = "drop_cube"; ///< sent on the player's event bus with each portion
    enum class State : int { None, Drop, Idle };

    void Awake(Ref<IDiNode> injector) override;
    void Enter() override;
    void Update() override;
    void Exit() override;

    void OnDropCube();
    State CurrentState() const { return _state; }
    bool isDropping() const { return _state == State::Drop; }

private:
    void SetDropping(bool value);

    Ref<Animator> _animator;
    Ref<EventBus> _bus;
    State _state = State::None;
    float _dropTimer = 0; ///< seconds until the arms sink
};
