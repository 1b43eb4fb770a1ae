#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"

class Visual;

/// Four corner marks on the ground, around a place where the player can do something. They pop up when he comes near,
/// and then keep growing and shrinking a little. They need a collider on the same object, by which
/// `AnimatedEdges_Interact` finds them.
class AnimatedEdges final : public Component {
public:
    DESCRIBED(AnimatedEdges);
    // While the corners are still appearing or disappearing, `Show()` and `Hide(false)` do nothing.
    void Show();
    void Hide(bool setDisable); ///< with `setDisable`, the corners stay hidden until `SetDisable(false)`
    void SetDisable(bool value) { _isDisable = value; }
    bool IsDisable() const { return _isDisable; }
    /// Switches the corners on or off, without an animation.
    void SetVisible(bool value);
    void PlayBounceLoopAnimation();
    void StopBounceLoopAnimation();
    void UpdateSize();
    void UpdateScale();

protected:
    void OnWake() override;

private:
    std::array<Visual*, 4> Corners() const;
    void Breathe(float share);

    bool _isDisable = false;
    bool _allTimeShow = false;
    Vector2 _size{2, 2};  ///< distance from the middle to the corners, in units of 0.3 m
    float _scale = 0.25f; ///< scale of each corner mark
    float _bounceScale = 1.05f;
    bool _isFade = false;
    Color _colorStart, _colorEnd;
    Ref<SceneObject> _graphic; ///< holds the corners
    Ref<Visual> _rightUp, _rightDown, _leftDown, _leftUp;

    Tween _showTween, _loop;
};
