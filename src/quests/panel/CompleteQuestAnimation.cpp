/*
 * Fades in a tick and bounces the card with tweens, which Stop can cut off midway to put both back
 * at rest.
 */
#include "quests/panel/CompleteQuestAnimation.hpp"
#include "engine/canvas/Image.hpp"
#include "ui/motion/TweeningExtensions.hpp"

DESCRIBE(CompleteQuestAnimation) { FIELDS(_parent, _completeImage); }

void CompleteQuestAnimation::Play() const
{
    constexpr float fadeTime = 0.15f, bounceTime = 0.35f, bounceScale = 1.15f;
    // A second call in mid-animation thus starts afresh, with the tick at alpha 0 and the card at
    // scale 1.
    Stop();
    _completeImage->Owner().SetActive(true);
    Tween::Alpha(*_completeImage, 1, fadeTime);
    TweeningExtensions::DOBounce(_parent->Owner(), bounceScale, 1, bounceTime, OutSine, InSine);
}

void CompleteQuestAnimation::Stop() const
{
    Tween::KillAllOf(*_completeImage);
    _completeImage->SetColor({1, 1, 1, 0});
    _completeImage->Owner().SetActive(false);
    Tween::KillAllOf(_parent->Owner());
    _parent->Owner().SetLocalScale(Vector3::one);
}
