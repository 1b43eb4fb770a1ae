#include "kernel/world/KeyReferenceObject.hpp"
#include "quest_kinds/shared/SeekingCondition.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

/// Waits until the player buys anything at an upgrade panel, or until it has a certain level. Passes at once if nothing
/// is left to buy.
class OnUPPanelUpgraded final : public SeekingCondition, public IConditionTutorial {
public:
    DESCRIBED(OnUPPanelUpgraded);

    void ShowTutorial() override
    {
        CameraStaticService::ShowTutorCamera(_upgradePanel ? &_upgradePanel->Owner() : nullptr);
    }

private:
    bool Seek() override
    {
        if (_useKey && _panelKey.Reference()) _upgradePanel = _panelKey.Reference();
        if (_upgradePanel) _upgradePanel->WhenInit(this, [this] { Start(); });
        return bool(_upgradePanel);
    }

    void Start()
    {
        if (!_lvlCheck) _upgradePanel->onUpgradeStartAction.Add(this, &Condition::CompleteCondition);
        _upgradePanel->OnLoad.Add(this, &OnUPPanelUpgraded::CheckLevel);
        _upgradePanel->onUpgradeEndAction.Add(this, &OnUPPanelUpgraded::CheckLevel);
        CheckLevel();
    }

    void CheckLevel()
    {
        const bool hasLevel = _lvlCheck && _upgradePanel->CurrentLevel() >= _lvl;
        if (hasLevel || _upgradePanel->IsMaxLevel()) CompleteCondition();
    }

    Ref<UpgradePanel> _upgradePanel;
    bool _useKey = false; ///< takes the panel from `_panelKey`, if the scene has it
    KeyReferenceObject<UpgradePanel> _panelKey;
    bool _lvlCheck = false; ///< waits until the panel has `_lvl` finished levels; false: until he buys anything there
    int _lvl = 0;
};

DESCRIBE(OnUPPanelUpgraded) { FIELDS(_upgradePanel, _useKey, _panelKey, _lvlCheck, _lvl); }
