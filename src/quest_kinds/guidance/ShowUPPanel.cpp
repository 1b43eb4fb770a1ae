#include "engine/time/Tween.hpp"
#include "kernel/world/KeyReferenceObject.hpp"
#include "quests/actions/GameAction.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

/// Opens an upgrade panel for a moment, wherever the player is.
class ShowUPPanel final : public GameAction {
public:
    DESCRIBED(ShowUPPanel);

    void OnStartAction(SceneObject&) override
    {
        if (!_onFire) Show();
    }
    void FireAction() override
    {
        if (_onFire) Show();
    }

private:
    void Show()
    {
        Tween::Call(*this, _startDelay, [this] {
            if (const Ref panel = _useKey ? _upgradePanelKey.Reference() : _upPanel.Get()) panel->ShowDelay(_delay);
        }).Unscaled();
    }

    Ref<UpgradePanel> _upPanel;
    bool _useKey = false; ///< takes the panel from `_upgradePanelKey`, not from `_upPanel`
    KeyReferenceObject<UpgradePanel> _upgradePanelKey;
    float _startDelay = 0, _delay = 0; ///< unscaled seconds until it opens, and until it closes again
    bool _onFire = false;              ///< acts when the step is passed; false: when it begins
};
DESCRIBE(ShowUPPanel) { FIELDS(_upPanel, _useKey, _upgradePanelKey, _startDelay, _delay, _onFire); }
