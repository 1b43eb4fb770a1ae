#include "cutscenes/bike/BikeArrival.hpp"
#include "obstacles/barriers/StartGates.hpp"
#include "sounds/UISounds.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

/// He rides up the long way, perhaps through a gate that is shut behind him, and gets off.
class PlayerBikeLongEnterCutscene final : public BikeArrival {
public:
    DESCRIBED(PlayerBikeLongEnterCutscene);

    void OnPlay() override
    {
        Begin("Cutscene bike enter");
        UISounds::Instance().PlayLongBikeEnterCutsceneSound();
    }

    void SetEnable(bool enable) override
    {
        enable ? Animate("enter_2", "bike_cutscene_enter_2", 0) : Park(0);
        SetArriving(enable);
        PlayDoorAnimation(false);
        if (enable && _upgradePanel) _upgradePanel->SetLockActivate(true);
    }

    void PlayDoorAnimation(bool isOpen)
    {
        if (_startGates) isOpen ? _startGates->OpenGates() : _startGates->InstaCloseGate();
    }

private:
    Ref<StartGates> _startGates;     ///< may be missing
    Ref<UpgradePanel> _upgradePanel; ///< stays locked afterwards; may be missing
};
DESCRIBE(PlayerBikeLongEnterCutscene)
{
    FIELDS(_startGates, _upgradePanel);
    OPERATIONS(PlayDoorAnimation);
}
