#include "obstacles/vines/VineGroup.hpp"
#include "ui/widgets/ProgressBarObserver.hpp"
#include <map>

/// Shows a small bar at each vine of a group that is hit, until it has burnt out.
class VineGroupHealthUI final : public Component {
public:
    DESCRIBED(VineGroupHealthUI);

protected:
    void OnWake() override
    {
        _vineGroup->onTakeDamage.Add(this, &VineGroupHealthUI::SetBarValue);
        _vineGroup->EndWhenCleared(Owner());
    }

private:
    void SetBarValue(Vector3 point, float value)
    {
        if (!_canvas) return;
        const std::array place{point.x, point.y, point.z};
        if (value <= 0) {
            if (const auto burnt = _parents.extract(place)) burnt.mapped()->Owner().Destroy();
            return;
        }
        Ref<ProgressBarObserver>& bar = _parents[place];
        if (!bar) bar = _progressBarObserverTemplate->Owner().Copy(_canvas.Get()).GetComponent<ProgressBarObserver>();
        bar->Owner().SetPosition(point);
        bar->SetValue(value);
    }

    Ref<VineGroup> _vineGroup;
    Ref<SceneObject> _canvas; ///< holds the bars, each a board of its own in the world
    Ref<ProgressBarObserver> _progressBarObserverTemplate;

    std::map<std::array<float, 3>, Ref<ProgressBarObserver>> _parents;
};
DESCRIBE(VineGroupHealthUI) { FIELDS(_vineGroup, _canvas, _progressBarObserverTemplate); }
