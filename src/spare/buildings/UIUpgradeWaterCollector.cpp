/*
 * Shows a water collector's present and next limits in two texts, refreshed by the collector's
 * events and whenever the panel is enabled.
 */
#include "buildings/water/WaterCollector.hpp"
#include "engine/canvas/Text.hpp"

/// Tells on the collector's panel what it holds now, and at its next level.
class UIUpgradeWaterCollector final : public Component {
public:
    DESCRIBED(UIUpgradeWaterCollector);

protected:
    void OnWake() override
    {
        // Both events lead to the same full refresh, so neither handler needs to know what has
        // changed.
        _waterCollector->OnAddWater.Add(this, &UIUpgradeWaterCollector::UpdateValues);
        _waterCollector->OnLevelUp.Add(this, &UIUpgradeWaterCollector::UpdateValues);
    }
    // Fills the texts at once, before any event has come.
    void OnEnabled() override { UpdateValues(); }

private:
    void UpdateValues()
    {
        _oldValue->SetText(std::to_string(_waterCollector->GetCurrentLevelLimit()));
        _newValue->SetText(std::to_string(_waterCollector->GetNextLevelLimit()));
    }

    Ref<WaterCollector> _waterCollector;
    Ref<Text> _oldValue, _newValue;
};
DESCRIBE(UIUpgradeWaterCollector) { FIELDS(_waterCollector, _oldValue, _newValue); }
