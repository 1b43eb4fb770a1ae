#include "upgrades/panel/UpgradePanel.hpp"
#include "upgrades/player/NearbyFinder.hpp"

/// Opens the nearest upgrade panel in whose box the player stands.
class UP_Finder final : public NearbyFinder<UpgradePanel> {
public:
    DESCRIBED(UP_Finder);

protected:
    bool Opens(UpgradePanel& panel) const override
    {
        return panel.IsLive() && panel.IsInit() && !panel.LockActivate() && !panel.IsNeedManuallyActivate() &&
               !panel.HasNothingToShow() && panel.IsEnableCollider() && panel.InBounds(Owner().GetPosition());
    }
};

DESCRIBE(UP_Finder) { FIELDS(_delayUpdate, _findRadius, _layerMask); }
