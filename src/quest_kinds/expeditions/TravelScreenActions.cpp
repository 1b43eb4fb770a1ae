#include "expeditions/travel/LoadingScreenModel.hpp"
#include "expeditions/windows/UIExpedition.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/actions/GameAction.hpp"
#include "ui/UIManager.hpp"

/// Acts once: when its step begins, or when that is passed.
class TravelScreenAction : public GameAction {
public:
    DESCRIBED(TravelScreenAction);
    enum class TypeAction : int { OnStart, OnComplete };

    void OnStartAction(SceneObject&) final
    {
        if (_typeAction == TypeAction::OnStart) Act();
    }

    void FireAction() final
    {
        if (_typeAction == TypeAction::OnComplete) Act();
    }

private:
    virtual void Act() const = 0;

    TypeAction _typeAction = TypeAction::OnStart;
};
ENUM_NAMES(TravelScreenAction::TypeAction, OnStart, OnComplete)
DESCRIBE(TravelScreenAction) { FIELDS(_typeAction); }

/// Shows or hides the map button until the scene ends.
class SetEnableMapButton final : public TravelScreenAction {
public:
    DESCRIBED(SetEnableMapButton);

private:
    void Act() const override
    {
        if (auto* const hud = UIManager::GetModule<UIExpedition>()) hud->SetEnableButton(_isEnable);
    }

    bool _isEnable = true;
};
DESCRIBE(SetEnableMapButton) { FIELDS(_isEnable); }

/// Chooses the picture of the next loading screens.
class SetLoadingScreenConfigAction final : public TravelScreenAction {
public:
    DESCRIBED(SetLoadingScreenConfigAction);

private:
    void Act() const override
    {
        if (const Ref screen = DiNodeExternal::Get<LoadingScreenModel>())
            screen->SetConfig(_config.Get(), _needSaveConfig);
    }

    bool _needSaveConfig = true; ///< otherwise only of those in this scene
    Ref<LoadingScreenViewConfig> _config;
};
DESCRIBE(SetLoadingScreenConfigAction) { FIELDS(_needSaveConfig, _config); }
