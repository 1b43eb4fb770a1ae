/*
 * Compares the place's progress with `_isWorking` in each frame and switches animation, props and
 * events when the two differ. Enter holds the actor through the base class and starts idling if
 * there is no work; if there is, the first Update makes the switch, as `_isWorking` is still
 * false. Props may appear after a delay, so one tween, `_equipTween`, is shared by work and
 * idling. Exit goes through SwitchToIdle as well, which brings back the tool and leaves
 * `_isWorking` false for the next Enter.
 */
#include "engine/animation/Animator.hpp"
#include "engine/time/Tween.hpp"
#include "kernel/services/IDiNode.hpp"
#include "spots/IActorWorkPlace.hpp"
#include "villagers/actions/WorkPlaceBehaviour.hpp"
#include "villagers/people/Emotions.hpp"

/// Works at a place while that is in progress, and idles there in between.
class WorkAtPlaceCharacter final : public WorkPlaceBehaviour {
public:
    DESCRIBED(WorkAtPlaceCharacter);

protected:
    void Enter(SceneObject& actor, IDiNode& container) override
    {
        _emotions = container.TryGet<Emotions>();
        // HoldActor comes first because it fills the actor, animator and equipment that the calls
        // below use.
        HoldActor(actor, container);
        AttachActor();
        Follow(_animationEvents, _animationKey);
        if (_useIdleAnimation) Follow(_animationIdleEvents, _animationIdleKey);
        if (!WorkPlace->InProgress()) BeginIdling();
        _enterEvent(&actor);
    }

    void Update() override
    {
        if (TakeFirstIdle()) SwitchToIdle(false);
        if (WorkPlace->InProgress() != _isWorking) _isWorking ? SwitchToIdle(false) : SwitchToWork();
        ShowLack(_useEmotionIfNotBuilded && !WorkPlace->IsBuilded());
        EndIfComplete();
    }

    void Exit(bool) override
    {
        DetachActor();
        // This stops the routine behind Update, so no later frame can switch him back to work.
        ReleaseActor();
        // With true, the trigger and the idle props are left out: he is leaving and must not be
        // given new things to hold.
        SwitchToIdle(true);
        _animationEvents.StopListen();
        _animationIdleEvents.StopListen();
        _exitEvent();
        FadeTo(_animationExitKey);
        SetIdleBool(false);
        ShowLack(false);
    }

private:
    void SwitchToWork()
    {
        _isWorking = true;
        TakeOffProps();
        PutToolAway();
        FadeTo(_animationKey);
        FireSwitchTrigger();
        SetIdleBool(false);
        _onWorkEvent();
        WearAfter(_showEquipDelay, _equips);
    }

    void SwitchToIdle(bool isExit)
    {
        // Props that are still waiting for their delay would otherwise appear in his hands after
        // the switch.
        _equipTween.Kill();
        TakeOffProps();
        TakeToolBack();
        FadeTo(_useIdleAnimation ? _animationIdleKey : "Movement");
        if (!isExit) {
            FireSwitchTrigger();
            BeginIdling();
        }
        _onNotWorkEvent();
        _isWorking = false;
    }

    void BeginIdling()
    {
        SetIdleBool(true);
        WearAfter(_showIdleEquipDelay, _idleEquips);
    }

    void WearAfter(float seconds, const Props::Items& items)
    {
        _equipTween.Kill();
        // Zero still goes through the tween; a negative delay does not. The tween keeps a
        // reference to `items`, so the list has to outlive it, as the members `_equips` and
        // `_idleEquips` do.
        if (seconds < 0) return Wear(items);
        _equipTween = Tween::Call(*this, seconds, [this, &items] { Wear(items); }).Unscaled();
    }

    /// The emotion that tells that there is no house yet.
    void ShowLack(bool isLacking)
    {
        if (!_emotions) return;
        if (isLacking)
            _emotions->SetEmotion(_emotionType);
        else if (_isLackShown && _emotions->Emotion == _emotionType)
            _emotions->SetEmotion(EmotionType::None);
        _isLackShown = isLacking;
    }

    void FireSwitchTrigger() const
    {
        if (!_animationSwitchTrigger.empty()) _animator->SetTrigger(_animationSwitchTrigger);
    }

    void SetIdleBool(bool isIdle) const
    {
        if (!_animationIdleKeyBool.empty()) _animator->SetBool(_animationIdleKeyBool, isIdle);
    }

    Props::Items _idleEquips;
    float _showEquipDelay = 0, _showIdleEquipDelay = 0; ///< unscaled seconds; below 0 = at once
    bool _useEmotionIfNotBuilded = false;
    EmotionType _emotionType = EmotionType::None;
    std::string _animationIdleKeyBool;   ///< a parameter that holds while he idles
    std::string _animationSwitchTrigger; ///< set at each change between work and idling
    std::string _animationExitKey;       ///< the state in which he leaves

    Ref<Emotions> _emotions;
    bool _isLackShown = false;
    Tween _equipTween;
};
DESCRIBE(WorkAtPlaceCharacter)
{
    FIELDS(_showEquipDelay, _idleEquips, _showIdleEquipDelay, _useEmotionIfNotBuilded, _emotionType,
           _animationIdleKeyBool, _animationSwitchTrigger, _animationExitKey);
}
