#pragma once
#include "engine/object/Ref.hpp"
#include "kernel/services/Behaviour.hpp"

class Animator;
class EventBus;

/// Plays the throwing animation of the player's arms while he pours items into something, portion by portion.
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
    float _dropTimer = 0; ///< seconds until the animation stops
};
