/*
 * Animates four corner marks with two tweens on different objects: `_showTween` scales the owner
 * between 0 and 1, while `_loop` makes `_graphic` below it breathe. The owner's scale is also the
 * state: exactly one means shown, exactly zero means hidden, and `Show()` and `Hide()` return
 * early on it. The loop starts when the corners have appeared and stops when they have gone.
 */
#include "ui/widgets/AnimatedEdges.hpp"
#include "engine/render/Visual.hpp"

DESCRIBE(AnimatedEdges)
{
    FIELDS(_isDisable, _allTimeShow, _size, _scale, _bounceScale, _isFade, _colorStart, _colorEnd, _graphic, _rightUp,
           _rightDown, _leftDown, _leftUp);
    OPERATIONS(Show, Hide, SetDisable, SetVisible);
}

void AnimatedEdges::OnWake()
{
    UpdateSize();
    UpdateScale();
    // The corners start out visible at their set-up scale and shrink away within 0.15 s.
    if (!_allTimeShow) return Hide(false);
    _showTween.Kill();
    Owner().SetLocalScale(Vector3::one);
    PlayBounceLoopAnimation();
}

std::array<Visual*, 4> AnimatedEdges::Corners() const { return {&*_rightUp, &*_rightDown, &*_leftDown, &*_leftUp}; }

void AnimatedEdges::UpdateSize()
{
    constexpr float metresPerUnit = 0.3f, height = 0.1f;
    // A size of 2 puts the corners 2 * 0.3 = 0.6 m from the middle, so the square is 1.2 m wide.
    // Sizes below 1 count as 1, which gives 0.3 m.
    const float x = std::max(_size.x, 1.f) * metresPerUnit, z = std::max(_size.y, 1.f) * metresPerUnit;
    _rightUp->Owner().SetLocalPosition({x, height, z});
    _rightDown->Owner().SetLocalPosition({x, height, -z});
    _leftDown->Owner().SetLocalPosition({-x, height, -z});
    _leftUp->Owner().SetLocalPosition({-x, height, z});
}

void AnimatedEdges::UpdateScale()
{
    // The lower limit keeps a scale of zero or less from collapsing or mirroring the marks.
    for (Visual* corner : Corners()) corner->Owner().SetLocalScale(Vector3::one * std::max(_scale, 0.01f));
}

// ---- Coming and going

void AnimatedEdges::Show()
{
    if (_isDisable || Owner().GetLocalScale() == Vector3::one || _showTween.IsRunning()) return;
    _showTween = Tween::Scale(Owner(), 1, 0.25f).From(0).Ease(OutBack).EndWith(*this).OnComplete([this] {
        PlayBounceLoopAnimation();
    });
}

void AnimatedEdges::Hide(bool setDisable)
{
    if (_allTimeShow) return;
    if (setDisable) {
        _isDisable = true;
        // Ends a running show animation at scale 1, so that the test below doesn't return and the
        // hiding can start. A running hide ends at 0, and the test returns.
        _showTween.Complete(); // at once, as nobody hides it a second time
    }
    if (Owner().GetLocalScale() == Vector3() || _showTween.IsRunning()) return;
    _showTween = Tween::Scale(Owner(), 0, 0.15f).From(1).Ease(Linear).EndWith(*this).OnComplete([this] {
        StopBounceLoopAnimation();
    });
}

void AnimatedEdges::SetVisible(bool value)
{
    // Leaves the owner's scale alone, so `Show()` and `Hide()` still see the same state.
    for (Visual* corner : Corners()) corner->Owner().SetActive(value);
}

// ---- Breathing

void AnimatedEdges::PlayBounceLoopAnimation()
{
    if (_loop.IsRunning()) return;
    _loop = Tween::Value(*this, 0, 1, 0.8f, [this](float share) { Breathe(share); }).Ease(Linear).BackAndForth();
}

void AnimatedEdges::StopBounceLoopAnimation() { _loop.Kill(); }

void AnimatedEdges::Breathe(float share)
{
    // Halfway, at a share of 0.5, a `_bounceScale` of 1.05 gives a width of 1.025. The height
    // stays 1. With `_isFade`, the alpha of both colours is replaced by one that falls from 1 to
    // 0.
    const float width = Lerp(1.f, _bounceScale, share);
    _graphic->SetLocalScale({width, 1, width});
    Color color = Lerp(_colorStart, _colorEnd, share);
    if (_isFade) color.a = 1 - share;
    for (Visual* corner : Corners()) corner->material.Set("_Color", color);
}
