#include "engine/platform/Log.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "upgrades/timer/ProcessTimer.hpp"

/// Tells the timer beside it that it needs no ad placement, when its panel's recipe is free.
class CheckIsFreeRecipeProcessTimer final : public Component {
public:
    DESCRIBED(CheckIsFreeRecipeProcessTimer);

protected:
    void OnEnabled() override
    {
        if (_isSet) return;
        if (!_upgradePanel) return Log::Error("CheckIsFreeRecipeProcessTimer: Upgrade Panel = null", this);
        _isSet = true;
        _upgradePanel->WhenInit(this, [this] {
            Require<ProcessTimer>().IsAdPlacementEmpty = _useOverrideSetFree || _upgradePanel->GetRecipe()->IsFree();
        });
    }

private:
    Ref<UpgradePanel> _upgradePanel;
    bool _useOverrideSetFree = false; ///< counts as free, whatever the recipe says
    bool _isSet = false;
};

DESCRIBE(CheckIsFreeRecipeProcessTimer) { FIELDS(_upgradePanel, _useOverrideSetFree); }
