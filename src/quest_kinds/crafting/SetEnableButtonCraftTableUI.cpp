#include "hud/radio/UICraftTableButton.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/actions/GameAction.hpp"

/// Gives the player the button that lists all places to craft at, or takes it away.
class SetEnableButtonCraftTableUI final : public GameAction {
public:
    DESCRIBED(SetEnableButtonCraftTableUI);

    enum class TypeAction : int { OnStart, OnComplete };

    void OnStartAction(SceneObject&) override
    {
        if (_typeAction == TypeAction::OnStart) Switch();
    }
    void FireAction() override
    {
        if (_typeAction == TypeAction::OnComplete) Switch();
    }

private:
    void Switch() const
    {
        if (const Ref button = DiNodeExternal::Get<UICraftTableButton>())
            button->SetEnable(_isEnable, _useAnimation, /*updateState*/ true, /*useTutorial*/ false);
    }

    bool _isEnable = true, _useAnimation = true;
    TypeAction _typeAction = TypeAction::OnStart;
};
ENUM_NAMES(SetEnableButtonCraftTableUI::TypeAction, OnStart, OnComplete)
DESCRIBE(SetEnableButtonCraftTableUI) { FIELDS(_isEnable, _useAnimation, _typeAction); }
