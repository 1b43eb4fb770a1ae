/*
 * Runs an endless attention loop on a button and puts the button back when the loop ends. The base
 * class builds one sequence from the shine, the flash and a movement that the derived class adds
 * in `AddMotion`. `Rest` is the counterpart, where the derived class undoes its movement. Both
 * derived classes can start the loop when they are enabled, and being disabled stops it.
 */
#include "ui/widgets/PerfectButtonAnimation.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/controls/Button.hpp"

DESCRIBE(ButtonAttention)
{
    FIELDS(startDelay, blinkDuration, flashStartTime, flashDuration, delay, flashFade, flare, flash, button);
    OPERATIONS(PlayAnimation, StopAnimation, Restart);
}
DESCRIBE(PerfectButtonAnimation) { FIELDS(scaleStartTime, scaleDuration, scale, defaultScale, playOnAwake); }
DESCRIBE(PerfectButtonRotateAnimation) { FIELDS(rotateCount, rotateAngle, rotateDuration, playOnEnable); }

// ---- The loop

static constexpr float flareOverhang = 50; ///< units beyond the button's edges

void ButtonAttention::PlayAnimation()
{
    if (!IsEnabled() || isPlaying) return;
    isPlaying = true;
    for (const Ref<Image>& part : {flare, flash})
        if (part) part->Owner().SetActive(true);
    if (startDelay > 0)
        _start = Tween::Call(*this, startDelay, [this] { RunSequence(); }); // its window may still be closed
    else
        RunSequence();
}

void ButtonAttention::RunSequence()
{
    sequence = Sequence(*this);
    if (flare) {
        // The shine keeps its height and travels to 50 units past the right-hand size: for a
        // button 200 wide, to x = 250.
        const Vector2 end{Require<Element>().GetSize().x + flareOverhang, flare->GetAnchoredPosition().y};
        sequence.Append(Tween::AnchoredPosition(*flare, end, blinkDuration));
    }
    if (flash) sequence.Insert(flashStartTime, Tween::Alpha(*flash, flashFade, flashDuration).BackAndForth(2));
    AddMotion(sequence);
    sequence.Wait(delay).Repeat().Unscaled();
}

void ButtonAttention::StopAnimation()
{
    if (!std::exchange(isPlaying, false)) return;
    // Either the delayed start or the loop may be pending. A start left alive would run the loop
    // after the stop, and a live loop would overwrite the resting values set below.
    _start.Kill();
    sequence.Kill();
    if (flash) flash->SetColor({1, 1, 1, 0});
    if (flare) flare->SetAnchoredPosition({-flareOverhang, flare->GetAnchoredPosition().y});
    Rest();
}

void ButtonAttention::Restart()
{
    StopAnimation();
    PlayAnimation();
}

// ---- Swelling

void PerfectButtonAnimation::OnEnabled()
{
    if (playOnAwake) PlayAnimation();
}

void PerfectButtonAnimation::AddMotion(Sequence& loop)
{
    // Relative to the present scale: at scale 1 with `scale` 0.15 the punch is 0.15. `Restart`
    // calls `Rest` before this is read again, so the swelling does not build up.
    const Vector3 strength = Owner().GetLocalScale() * scale;
    loop.Insert(scaleStartTime, Tween::PunchScale(Owner(), strength, scaleDuration, 3));
}

void PerfectButtonAnimation::Rest() { Owner().SetLocalScale(defaultScale); }

// ---- Wiggling

void PerfectButtonRotateAnimation::OnEnabled()
{
    if (playOnEnable) PlayAnimation();
}

void PerfectButtonRotateAnimation::AddMotion(Sequence& loop)
{
    for (int i = 0; i <= rotateCount; ++i) {
        // One turn more than `rotateCount`, to end upright: 4 and 30 degrees give -30, 30, -30,
        // 30, 0, so five turns of `rotateDuration` each.
        const float angle = i == rotateCount ? 0 : i % 2 == 0 ? -rotateAngle : rotateAngle;
        const Quaternion turned = Quaternion::Euler({0, 0, angle});
        loop.Append(Tween::LocalRotation(Owner(), turned, rotateDuration).Ease(Linear));
    }
}

void PerfectButtonRotateAnimation::Rest() { Owner().SetLocalRotation({}); }
