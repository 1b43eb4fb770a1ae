#include "quests/actions/GameAction.hpp"
#include "quests/panel/UIQuestInfo.hpp"
#include "ui/UIManager.hpp"

/// While its step is open, the hint button of the quest panel fires another action.
class SetCustomSmhAction final : public GameAction {
public:
    DESCRIBED(SetCustomSmhAction);

    void OnStartAction(SceneObject& owner) override
    {
        if (!_customSmhAction) return;
        _questInfoUI = UIManager::GetModule<UIQuestInfo>();
        _customSmhAction->OnStartAction(owner);
        if (_questInfoUI) _questInfoUI->SetCustomTutorial(*this, [this] { _customSmhAction->FireAction(); });
    }

    void FireAction() override
    {
        if (_questInfoUI) _questInfoUI->ClearCustomTutorial();
    }
    bool EndsWithStep() const override { return true; }

private:
    std::shared_ptr<GameAction> _customSmhAction; ///< an action that works without a step of its own

    Ref<UIQuestInfo> _questInfoUI;
};
DESCRIBE(SetCustomSmhAction) { FIELDS(_customSmhAction); }
