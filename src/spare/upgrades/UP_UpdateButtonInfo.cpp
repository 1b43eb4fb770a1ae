#include "engine/canvas/Text.hpp"
#include "upgrades/UpgradeHelpers.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

/// Gives a button of a panel another caption at each level.
class UP_UpdateButtonInfo final : public Component {
public:
    DESCRIBED(UP_UpdateButtonInfo);
    void UpdateButtonText()
    {
        if (!_levelButtonNames.empty()) _buttonText->SetText(AtLevel(_levelButtonNames, _upgradePanel->CurrentLevel()));
    }

protected:
    void OnWake() override { _upgradePanel->onUpdateContent.Add(this, &UP_UpdateButtonInfo::UpdateButtonText); }

private:
    std::vector<std::string> _levelButtonNames; ///< the last one holds on
    Ref<UpgradePanel> _upgradePanel;
    Ref<Text> _buttonText;
};

DESCRIBE(UP_UpdateButtonInfo) { FIELDS(_levelButtonNames, _upgradePanel, _buttonText); }
