#include "expeditions/windows/UIExpedition.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quest_kinds/shared/StartOrCompleteAction.hpp"
#include "ui/UIManager.hpp"
#include "ui/loading/LoadingScreenModel.hpp"

/// Shows or hides the map button until the scene ends.
class SetEnableMapButton final : public StartOrCompleteAction {
public:
    DESCRIBED(SetEnableMapButton);

protected:
    void Work() override
    {
        if (const Ref hud = UIManager::GetModule<UIExpedition>()) hud->SetEnableButton(_isEnable);
    }

private:
    bool _isEnable = true; ///< shows the button; false: hides it
};
DESCRIBE(SetEnableMapButton) { FIELDS(_isEnable); }

/// Chooses the picture of the next loading screens.
class SetLoadingScreenConfigAction final : public StartOrCompleteAction {
public:
    DESCRIBED(SetLoadingScreenConfigAction);

protected:
    void Work() override
    {
        if (const Ref screen = DiNodeExternal::Get<LoadingScreenModel>())
            screen->SetConfig(_config.Get(), _needSaveConfig);
    }

private:
    bool _needSaveConfig = true; ///< keeps the picture for all later scenes; false: only until this scene ends
    Ref<LoadingScreenViewConfig> _config;
};
DESCRIBE(SetLoadingScreenConfigAction) { FIELDS(_needSaveConfig, _config); }
