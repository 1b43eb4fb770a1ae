#include "engine/platform/Log.hpp"
#include "kernel/utilities/KeyText.hpp"
#include "quests/conditions/Condition.hpp"
#include "upgrades/UpgradePanelFinder.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

namespace QuestKinds {

/// Is met when the panel of a kind that was best as the step began shows a level.
class CheckUpgradePanelLevel final : public Condition {
public:
    DESCRIBED(CheckUpgradePanelLevel);

    void InitCondition(SceneObject&) override
    {
        const auto panels = UpgradePanelFinder::GetPanels(_type);
        if (panels.empty()) return Log::Error("Не найдена панель с ключом " + TextOfKey(_type));
        _panel = panels.front();
    }

    void Update() override
    {
        if (_panel && _panel->CurrentLevel() + _panel->LevelInfoAdd() >= _level) CompleteCondition();
    }

private:
    UPEnumType _type = UPEnumType::None;
    int _level = 0;
    Ref<UpgradePanel> _panel;
};

} // namespace QuestKinds

DESCRIBE(QuestKinds::CheckUpgradePanelLevel) { FIELDS(_type, _level); }
