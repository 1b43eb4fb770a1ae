#include "engine/platform/Log.hpp"
#include "hud/coming_soon/ComingSoonWindow.hpp"
#include "quests/actions/GameAction.hpp"

/// Announces something that can't be played yet.
class ShowComingSoonPopup final : public GameAction {
public:
    DESCRIBED(ShowComingSoonPopup);

    void OnStartAction(SceneObject&) override
    {
        if (_executeAt == GameActionExecuteAt::Start || _executeAt == GameActionExecuteAt::Awake) Show();
    }
    void FireAction() override
    {
        if (_executeAt == GameActionExecuteAt::Complete) Show();
    }

private:
    void Show() const
    {
        const bool hasBegunBefore = _executeAt != GameActionExecuteAt::Complete && !IsFirstRun();
        if (_showClaimButton && (IsRepeated() || hasBegunBefore)) return; // he has the gifts
        if (_getDataFromConfig && !_config) return Log::Error("No config for Coming Soon Popup!");
        ComingSoonData data = _getDataFromConfig ? _config->Data() : _data;
        data.showClaim = _showClaimButton;
        ComingSoonWindow::LoadAndShow(data);
    }

    bool _getDataFromConfig = false; ///< takes picture and texts from `_config`, not from `_data`
    ComingSoonData _data;
    Ref<ComingSoonConfig> _config;
    bool _showClaimButton = false; ///< shows the gifts, and "Claim" in place of "OK"; comes only once
    /// `Complete`: comes when the step is passed; `Start` and `Awake`: when it begins.
    GameActionExecuteAt _executeAt = GameActionExecuteAt::Complete;
};
DESCRIBE(ShowComingSoonPopup) { FIELDS(_getDataFromConfig, _data, _config, _showClaimButton, _executeAt); }
