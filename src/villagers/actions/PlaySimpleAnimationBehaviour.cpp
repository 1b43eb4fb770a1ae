/*
 * Swaps the villager's tool for props, starts an animation and chooses by `_playType` what ends
 * the action. Enter stores the tool's slot and takes steering away from the navigation agent; Exit
 * gives both back, so the two have to stay in balance. PlayOnce ends with the animation's loop
 * event and Duration with a tween, while Loop sets up no end of its own.
 */
#include "engine/animation/Animator.hpp"
#include "engine/math/Random.hpp"
#include "engine/navigation/NavigationAgent.hpp"
#include "engine/time/Tween.hpp"
#include "items/equipment/Props.hpp"
#include "kernel/animation/AnimationGenericRandomPlay.hpp"
#include "kernel/services/IDiNode.hpp"
#include "spots/SmartActionObjectBehaviour.hpp"

/// Plays an animation, with props in place of his tool: for a time, once, or until he is interrupted.
class PlaySimpleAnimationBehaviour final : public SmartActionObjectBehaviour {
public:
    DESCRIBED(PlaySimpleAnimationBehaviour);
    enum class PlayType : int { Duration, PlayOnce, Loop };

protected:
    void Enter(SceneObject&, IDiNode& container) override
    {
        _animator = container.Get<Animator>();
        _agent = container.TryGet<NavigationAgent>();
        _equipment = container.Get<CharacterEquipment>();
        SetAgentInCharge(false);
        // The slot is remembered before the tool is removed, because Exit needs it to put the same
        // tool back. It is null when he carries none, and then nothing is restored.
        _currentToolSlot = _equipment->GetSlot(EquipmentItemType::Tool);
        if (_currentToolSlot) _equipment->RemoveEquipment(_currentToolSlot);
        _props.Wear(*_equipment, _equipments);

        _animation.Play(*_animator);
        if (_playType == PlayType::PlayOnce) _animation.OnEndLoop().Add(this, &PlaySimpleAnimationBehaviour::EndAction);
        // The deviation spreads the end times: a duration of 10 with a deviation of 2 gives
        // between 8 and 12 seconds.
        if (_playType == PlayType::Duration)
            _tween = Tween::Call(*this, _duration + Random::Range(-_durationDeviation, _durationDeviation),
                                 [this] { EndAction(); });
    }

    void Exit(bool) override
    {
        if (_resetOnComplete) _animation.Stop();
        SetAgentInCharge(true);
        _props.TakeOff(*_equipment);
        // After an interruption the tween may still be waiting; left alive, it would call
        // EndAction on an action that is already over.
        _tween.Kill();
        _animation.OnEndLoop().Remove(this, &PlaySimpleAnimationBehaviour::EndAction);
        // The props come off first, so that his hands are free for the tool. The exchange empties
        // the slot, so that the next Enter starts without an old tool.
        if (const auto tool = std::exchange(_currentToolSlot, nullptr)) _equipment->WearEquipment(tool);
        if (_useExitAnimation) _exitAnimation.Play(*_animator);
    }

private:
    void SetAgentInCharge(bool isInCharge) const
    {
        // The agent is optional. Both flags change together, so that it neither moves nor turns
        // him during the animation.
        if (_agent) _agent->movesObject = _agent->turnsToMovement = isInCharge;
    }

    PlayType _playType = PlayType::Duration;
    float _duration = 0, _durationDeviation = 0; ///< seconds, and by how many more or fewer
    Props::Items _equipments;
    bool _resetOnComplete = true;
    AnimationGenericRandomPlay _animation;
    bool _useExitAnimation = false;
    AnimationGenericRandomPlay _exitAnimation;

    Ref<Animator> _animator;
    Ref<NavigationAgent> _agent;
    Ref<CharacterEquipment> _equipment;
    CharacterEquipment::Slot _currentToolSlot;
    Props _props;
    Tween _tween;
};
ENUM_NAMES(PlaySimpleAnimationBehaviour::PlayType, Duration, PlayOnce, Loop)
DESCRIBE(PlaySimpleAnimationBehaviour)
{
    FIELDS(_playType, _duration, _durationDeviation, _equipments, _resetOnComplete, _animation, _useExitAnimation,
           _exitAnimation);
}
