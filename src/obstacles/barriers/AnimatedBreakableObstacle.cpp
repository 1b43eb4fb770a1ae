/*
 * Tells the player why he cannot pass while the obstacle stands, and carries out its fall when
 * BreakObstacle is called. Breaking sets _isBreaked, which ends the refusals, and switches off the
 * collider. With the animation, the event bar then listens to the break state; the insta path
 * returns before that.
 */
#include "obstacles/barriers/AnimatedBreakableObstacle.hpp"
#include "camera/CameraHandler.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/physics/Collider.hpp"
#include "kernel/effects/FxService.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "sounds/AudioHandler.hpp"
#include "upgrades/UpgradeHelpers.hpp"

DESCRIBE(AnimatedBreakableObstacle::FxSettings) { FIELDS(name, points, scale); }
DESCRIBE(AnimatedBreakableObstacle)
{
    FIELDS(_breakAnimation, _breakedAnimation, _animator, _collider, _soundTrigger, _killSoundDelay, _disableOnLoad,
           _animationEventBar);
    FIELDS(_useLockMessage, _lockMessage, _lockLocalizationKey, _lockIcon, _duration, _fxSettings);
    OPERATIONS(BreakObstacle, SetUseLockMessage, PlayFX, PlayCameraShake);
}

// ---- While it stands

bool AnimatedBreakableObstacle::Refuses(const Collider& other) const
{
    return !_isBreaked && _useLockMessage && other.Owner().tag == "Player";
}

void AnimatedBreakableObstacle::OnTriggerEnter(Collider& other)
{
    if (Refuses(other)) AudioHandler::PlayClip("refusal");
    // Shows the message on the first contact, without waiting for the next stay call.
    OnTriggerStay(other);
}

void AnimatedBreakableObstacle::OnTriggerStay(Collider& other)
{
    if (Refuses(other)) ShowLockMessage(other.Owner().GetPosition());
}

void AnimatedBreakableObstacle::ShowLockMessage(Vector3 position)
{
    // Stay calls keep coming, so this keeps them from restarting a message. Once it is gone, a
    // player who still stands here gets it again.
    if (_lockPopup.IsShown()) return;
    const std::string text = Localized(_lockLocalizationKey, _lockMessage);
    // Raised only when the popup reports that it was shown, not on each stay call.
    if (_lockPopup.Show({.text = text, .icon = _lockIcon}, position + Vector3::up * 2, _duration)) onLockMsgShow();
}

// ---- Its fall

void AnimatedBreakableObstacle::BreakObstacle(bool insta)
{
    constexpr float fade = 0.2f;
    _isBreaked = true;
    _collider->SetEnabled(false);
    _animator->CrossFade(insta ? _breakedAnimation : _breakAnimation, fade);
    // Broken at once, the obstacle plays no sound or effect from here, and its sound object is
    // left as it is.
    if (insta) {
        if (_disableOnLoad) Owner().SetActive(false);
        return;
    }
    _animationEventBar.ListenEventsFromAnimatorState(*_animator, _breakAnimation);
    if (_soundTrigger) _soundTrigger->DestroyAfter(_killSoundDelay);
}

void AnimatedBreakableObstacle::PlayFX(int id)
{
    // An id outside the list throws; a negative one becomes a huge index and throws as well.
    const FxSettings& settings = _fxSettings.at(std::size_t(id));
    if (const Ref effects = DiNodeExternal::Get<FxService>())
        for (const Ref<SceneObject>& point : settings.points)
            effects->PlayPooled(point->GetPosition(), settings.name, nullptr, settings.scale);
    if (_soundTrigger) _soundTrigger->SetActive(true);
}

void AnimatedBreakableObstacle::PlayCameraShake(float strength)
{
    CameraHandler::GetInstance().mainCameraFollower->Shake(strength, 0.1f, 5);
}
