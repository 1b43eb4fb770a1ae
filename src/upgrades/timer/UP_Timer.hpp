#pragma once
#include "engine/object/Component.hpp"
#include "upgrades/UPEnumType.hpp"

class ProcessTimer;
class UpgradePanel;

/// Starts the countdown of a level that was bought, and holds the level back until the countdown is done. Stands on the
/// panel's own object, to be awake whenever the panel is.
class UP_Timer final : public Component {
public:
    DESCRIBED(UP_Timer);
    float OverrideTimer = 0; ///< seconds, used instead of the level's own time; 0 = not used

    ProcessTimer& processTimer() const { return *_processTimer; }
    bool IsDone() const;
    /// For developers: logs which video skips the wait at panels of this type.
    void DebugPlacement(UPEnumType type);

protected:
    void OnWake() override;

private:
    void HoldLevelsBack();
    void OnUpgradeStart();
    void OnCountdownStart(float remainingTime, bool isSkipLargerTimer);

    Ref<ProcessTimer> _processTimer;
    Ref<UpgradePanel> _upgradePanel;
};
