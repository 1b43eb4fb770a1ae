#include "ui/loading/LoadingScreenView.hpp"
#include "engine/canvas/controls/Slider.hpp"

DESCRIBE(LoadingScreenView) { FIELDS(_content, _sliderBack, _slider, _viewParent); }

void LoadingScreenView::SetSliderValue(float percent) const
{
    _sliderBack->ShowValue(percent);
    _slider->ShowValue(percent >= 1 ? percent : percent - SliderOffset);
}
