#include "buildings/farming/PlantCell.hpp"
#include "buildings/farming/PlantCell_Plant.hpp"
#include "engine/render/Visual.hpp"
#include "engine/time/Tween.hpp"

/// On a stage of a crop: while that is shown, its plants swell and take on their second colour.
class RipeningPlantAnimation final : public Component {
public:
    DESCRIBED(RipeningPlantAnimation);

protected:
    void OnWake() override
    {
        if (!_plants.empty()) _startScale = _plants.front()->Owner().GetLocalScale().x;
    }

    void OnEnabled() override
    {
        const float seconds = Owner().RequireInParent<PlantCell>().GetRipeDuration() /
                              float(Owner().RequireInParent<PlantCell_Plant>().LevelCount());
        _tween = Tween::Value(*this, 0, 1, seconds, [this](float ripeness) { Show(ripeness); }).Ease(Linear);
    }

    void OnDisabled() override
    {
        _tween.Kill();
        Show(0);
    }

private:
    void Show(float ripeness) const
    {
        for (const Ref<Visual>& plant : _plants) {
            plant->Owner().SetLocalScale(Vector3::one * Lerp(_startScale, _scale, ripeness));
            plant->material.Set("_SecondTexWeight", ripeness);
        }
    }

    float _scale = 1; ///< the size of a ripe plant
    std::vector<Ref<Visual>> _plants;

    float _startScale = 1;
    Tween _tween;
};
DESCRIBE(RipeningPlantAnimation) { FIELDS(_scale, _plants); }
