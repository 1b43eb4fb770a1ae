/*
 * Orbits and zooms the main camera by writing the two offsets of its follower. Waking records the
 * offsets that the follower starts with, and `OnValueChanged` works from those records each time,
 * so moving the sliders back and forth does not add up errors. Enabling applies the current slider
 * values at once and relies on waking having filled the records.
 */
#include "camera/CameraHandler.hpp"
#include "camera/TransformFollower.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/Slider.hpp"
#include "kernel/utilities/InvariantNumber.hpp"

/// Two sliders that turn the camera round the player and bring it nearer. Nothing is saved.
class UiDebugCamera final : public Component {
public:
    DESCRIBED(UiDebugCamera);
    static constexpr int order = 10;

protected:
    void OnWake() override
    {
        _cameraFollower = CameraHandler::GetInstance().mainCameraFollower;
        _startPositionOffset = _cameraFollower->positionOffset;
        _startRotationOffset = _cameraFollower->eulerOffset;
        const float distance = _startPositionOffset.Length();
        // With a starting offset 10 long, the slider runs from 3 to 20 and stands at 10.
        _zoomSlider->SetRange(0.3f * distance, 2 * distance);
        _zoomSlider->ShowValue(distance);
        _rotateSlider->SetRange(0, 360);
        for (const Ref<Slider>& slider : {_zoomSlider, _rotateSlider})
            slider->onValueChanged.Add(this, [this](float) { OnValueChanged(); });
    }
    void OnEnabled() override { OnValueChanged(); }

private:
    void OnValueChanged()
    {
        const Quaternion turn = Quaternion::Euler({0, _rotateSlider->GetValue(), 0});
        // Normalizing keeps only the direction, so the zoom value is the distance itself. An
        // offset of (0, 3, -4) zoomed to 10 has a height of 6 at every angle, as the turn is about
        // the vertical axis.
        _cameraFollower->positionOffset = turn * _startPositionOffset.Normalized() * _zoomSlider->GetValue();
        // The turn stands on the left and so acts after the starting rotation, which keeps the
        // camera's tilt while it swings round.
        _cameraFollower->eulerOffset = (turn * Quaternion::Euler(_startRotationOffset)).ToEuler();
        _cameraFollower->ForceUpdate();
        _zoomValueText->SetText(InvariantNumber::WriteFixed(_zoomSlider->GetValue(), 1));
        _rotateValueText->SetText(InvariantNumber::WriteFixed(_rotateSlider->GetValue(), 1));
    }

    Ref<Slider> _zoomSlider, _rotateSlider;
    Ref<Text> _zoomValueText, _rotateValueText;

    Ref<TransformFollower> _cameraFollower;
    Vector3 _startPositionOffset, _startRotationOffset;
};

DESCRIBE(UiDebugCamera) { FIELDS(_zoomSlider, _rotateSlider, _zoomValueText, _rotateValueText); }
