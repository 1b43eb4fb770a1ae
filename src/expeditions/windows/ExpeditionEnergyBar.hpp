#pragma once
#include "ui/UIElement.hpp"

class ExpeditionEnergy;
class Slider;
class Text;

/// The energy on the world map, and the time until the next unit comes back.
class ExpeditionEnergyBar final : public UIElement {
public:
    DESCRIBED(ExpeditionEnergyBar);

protected:
    void OnEnabled() override;
    void OnFrame() override;
    void OnDisabled() override;

private:
    void UpdateEnergy();
    void UpdateEnergyTween();
    void ShowAmount(float amount);

    Ref<ExpeditionEnergy> _energy;
    bool _showMaxEnergy = true;
    Ref<SceneObject> _timerPanel;
    Ref<Slider> _slider; ///< may be missing
    Ref<Text> _energyText, _restoreTimeText;

    int _lastEnergy = 0; ///< the number that the text shows, or to which it is still counting
};
