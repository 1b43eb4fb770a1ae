#include "engine/platform/Log.hpp"
#include "kernel/utilities/KeyText.hpp"
#include "quests/conditions/Condition.hpp"
#include "upgrades/UpgradePanelFinder.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include <utility>

namespace QuestKinds {

/// Waits until an upgrade panel of a certain kind has a level.
class CheckUpgradePanelLevel final : public Condition {
public:
    DESCRIBED(CheckUpgradePanelLevel);

    void InitCondition(SceneObject&) override
    {
        _hasPanels = !UpgradePanelFinder::GetPanels(_type).empty();
        if (!_hasPanels) Log::Error("Не найдена панель с ключом " + TextOfKey(_type));
    }

    void Update() override
    {
        // Not before: when the scene wakes with the step, the panels get their levels back in its first frame.
        if (std::exchange(_hasPanels, false)) _panel = UpgradePanelFinder::GetPanels(_type).front();
        if (_panel && _panel->CurrentLevel() + _panel->LevelInfoAdd() >= _level) CompleteCondition();
    }

private:
    /// The kind of panel; of several, the one whose level is highest as the step begins.
    UPEnumType _type = UPEnumType::None;
    int _level = 0; ///< the level, as the panel shows it

    bool _hasPanels = false; ///< true until `_panel` is chosen
    Ref<UpgradePanel> _panel;
};

} // namespace QuestKinds

DESCRIBE(QuestKinds::CheckUpgradePanelLevel) { FIELDS(_type, _level); }
