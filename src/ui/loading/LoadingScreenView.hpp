#pragma once
#include "engine/object/Component.hpp"

class Slider;

/// The screen that is shown while the next scene loads: a picture, and a progress bar of two tones.
class LoadingScreenView final : public Component {
public:
    DESCRIBED(LoadingScreenView);

    void Show() const { _content->SetActive(true); }
    void Hide() const { _content->SetActive(false); }
    void SetSliderValue(float percent) const; ///< 0 to 1
    SceneObject& ViewParent() const { return *_viewParent; }

private:
    static constexpr float SliderOffset = 0.03f; ///< `_sliderBack` is ahead of `_slider` by this share of the bar

    Ref<SceneObject> _content;
    Ref<Slider> _sliderBack, _slider;
    Ref<SceneObject> _viewParent; ///< the picture becomes its second child
};
