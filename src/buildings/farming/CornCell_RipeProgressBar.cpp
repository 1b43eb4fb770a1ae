/*
 * Follows the state of a crop cell and turns its growth into a bar that fills smoothly. `Follow`
 * runs once when the component is enabled and then at each state change. It starts a single tween
 * for the whole remaining time instead of updating every frame.
 */
#include "buildings/farming/PlantCell.hpp"
#include "engine/canvas/Image.hpp"
#include "ui/UIElement.hpp"

/// Shows the element below it while its crop cell grows, and fills an image as far as that has come.
class CornCell_RipeProgressBar final : public Component {
public:
    DESCRIBED(CornCell_RipeProgressBar);

protected:
    void OnWake() override
    {
        _plantCell = Owner().GetComponentInParent<PlantCell>();
        _uiElement = Owner().GetComponentInChildren<UIElement>(SceneObject::Search::All);
        _uiElement->Owner().SetActive(false);
    }

    void OnEnabled() override
    {
        _isShowedUI = false;
        // The event reports only later changes, so the current state is taken here.
        Follow(_plantCell->GetState());
        _plantCell->onStateChanged.Add(this, &CornCell_RipeProgressBar::Follow);
    }

    void OnDisabled() override { _plantCell->onStateChanged.Remove(this, &CornCell_RipeProgressBar::Follow); }

private:
    void Follow(PlantCell::State state)
    {
        const bool isGrowing = state == PlantCell::State::Growth;
        // Acts only when growth begins or ends, so a repeated state doesn't restart the bar.
        if (std::exchange(_isShowedUI, isGrowing) == isGrowing) return;
        Tween::KillAllOf(*_progressBarImage);
        if (!isGrowing) return _uiElement->Hide();
        _uiElement->Show();
        // A cell that is 0.4 ripe with 6 seconds left fills from 0.4 to 1 in 6 seconds. A negative
        // rest counts as 0.
        Tween::Fill(*_progressBarImage, 1, std::max(_plantCell->ReminedRipeTime(), 0.0f))
            .From(Clamp01(_plantCell->RipeProgressNormalized()))
            .Ease(Linear);
    }

    Ref<Image> _progressBarImage;

    Ref<PlantCell> _plantCell;
    Ref<UIElement> _uiElement;
    bool _isShowedUI = false;
};
DESCRIBE(CornCell_RipeProgressBar) { FIELDS(_progressBarImage); }
