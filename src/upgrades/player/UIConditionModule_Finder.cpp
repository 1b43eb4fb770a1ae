#include "upgrades/conditions/UIConditionModule.hpp"
#include "upgrades/player/NearbyFinder.hpp"

/// Opens the nearest condition window within whose reach the player stands.
class UIConditionModule_Finder final : public NearbyFinder<UIConditionModule> {
public:
    DESCRIBED(UIConditionModule_Finder);

protected:
    bool Opens(UIConditionModule& window) const override
    {
        return !window.IsDone() && DistanceTo(window) <= window.DistanceActivate();
    }
};

DESCRIBE(UIConditionModule_Finder) { FIELDS(_delayUpdate, _findRadius, _layerMask); }
