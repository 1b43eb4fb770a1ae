#pragma once
#include "engine/object/Component.hpp"

class Slider;

/// The screen that covers a trip: a picture, and a bar of two tones.
class LoadingScreenView final : public Component {
public:
    DESCRIBED(LoadingScreenView);

    void Show() const { _content->SetActive(true); }
    void Hide() const { _content->SetActive(false); }
    void SetSliderValue(float percent) const; ///< 0 to 1
    SceneObject& ViewParent() const { return *_viewParent; }

private:
    static constexpr float SliderOffset = 0.03f; ///< by which the bar behind is ahead

    Ref<SceneObject> _content;
    Ref<Slider> _sliderBack, _slider;
    Ref<SceneObject> _viewParent; ///< its first child stays behind each picture
};
