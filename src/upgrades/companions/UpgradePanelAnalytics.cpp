#include "analytics/CustomEventsService.hpp"
#include "engine/platform/Log.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

/// Reports each level that is bought at a panel, under the name of the building that it belongs to.
class UpgradePanelAnalytics final : public Component {
public:
    DESCRIBED(UpgradePanelAnalytics);

protected:
    void OnWake() override
    {
        constexpr const char* noPanel = "Не найдена апгрейд панель для аналитки. ";
        constexpr const char* noRoot = "Не найден рут объект для аналитки. ";
        if (!_enable) return SetEnabled(false);
        if (!_upgradePanel) return GiveUp(noPanel, "upgrade panel");
        if (_findRootFromTag.empty()) return GiveUp(noRoot, "tag");
        _rootObj = Owner().GetParent();
        while (_rootObj && _rootObj->tag != _findRootFromTag) _rootObj = _rootObj->GetParent();
        if (!_rootObj) return GiveUp(noRoot, "root obj");
        _upgradePanel->onNotInstantUpgradeEndAction.Add(this, &UpgradePanelAnalytics::TrackAnalytics);
    }

private:
    void GiveUp(const std::string& problem, const char* missing)
    {
        Log::Error(problem + "Возможно аналитика включена там где не нужна. 'UpgradePanelAnalytics' " + missing +
                       " = null",
                   this);
        SetEnabled(false);
    }

    void TrackAnalytics()
    {
        if (_isFirstUpgrade) return CustomEventsService::Track_Open_Building(_rootObj->name);
        CustomEventsService::Track_Upgrade_Building(_rootObj->name,
                                                    _upgradePanel->CurrentLevel() + _upgradePanel->LevelInfoAdd());
    }

    bool _enable = true;
    bool _isFirstUpgrade = false; ///< its panel sells the construction, not levels
    std::string _findRootFromTag; ///< the tag of the building's object, which is above this one
    Ref<UpgradePanel> _upgradePanel;
    Ref<SceneObject> _rootObj;
};

DESCRIBE(UpgradePanelAnalytics) { FIELDS(_enable, _isFirstUpgrade, _findRootFromTag, _upgradePanel); }
