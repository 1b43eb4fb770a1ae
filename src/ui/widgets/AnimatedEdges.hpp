#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"

class Visual;

/// Four corner marks on the ground, around a place where the player can do something. They pop up when he comes near,
/// and breathe. A collider beside them lets `AnimatedEdges_Interact` find them.
class AnimatedEdges final : public Component {
public:
    DESCRIBED(AnimatedEdges);
    // `Show` and `Hide` don't interrupt each other.
    void Show();
    void Hide(bool setDisable); ///< `setDisable`: and they do not come again
    void SetDisable(bool value) { _isDisable = value; }
    bool IsDisable() const { return _isDisable; }
    /// Switches the corners themselves.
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
    Vector2 _size{2, 2};  ///< the corners stand 0.3 m from the middle for each unit
    float _scale = 0.25f; ///< of each corner
    float _bounceScale = 1.05f;
    bool _isFade = false;
    Color _colorStart, _colorEnd;
    Ref<SceneObject> _graphic; ///< holds the corners
    Ref<Visual> _rightUp, _rightDown, _leftDown, _leftUp;

    Tween _showTween, _loop;
};
