#include "engine/time/Tween.hpp"
#include "kernel/world/KeyReferenceObject.hpp"
#include "quest_kinds/camera/CameraRun.hpp"
#include "quests/actions/GameAction.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

/// A place to which the camera's target jumps, and with which it moves from then on.
struct CameraTargetSettings {
    float switchDelay = 0; ///< unscaled seconds after the previous jump
    Ref<SceneObject> parentTarget;
    bool useParentKey = false; ///< takes the place from `parentKey`, not from `parentTarget`
    KeyReferenceObject<SceneObject> parentKey;
    DESCRIBED(CameraTargetSettings);
};
DESCRIBE(CameraTargetSettings) { FIELDS(switchDelay, parentTarget, useParentKey, parentKey); }

/// The settings of `CameraSetTarget`, for the run that goes on without its step.
struct CameraTargetRun : CameraRun {
    static Routine Run(std::shared_ptr<const CameraTargetRun> run);
    void Look(const CameraCutaway& taken) const;
    void SwitchParents() const;
    void End(std::shared_ptr<const CameraCutaway> taken) const;

    Ref<SceneObject> _target;
    bool _setParentTarget = false; ///< moves `_target` from place to place, as `_cameraTargetSettings` says
    std::vector<CameraTargetSettings> _cameraTargetSettings;
    bool _hideUP = false; ///< keeps `_upgradePanel` closed meanwhile
    Ref<UpgradePanel> _upgradePanel;
    /// Gives camera, bars, HUD and shadows back at the end; false: the next camera action does.
    bool _resetStateAtActionEnd = true;
};

/// The camera follows another object for a while; meanwhile the player stands still.
class CameraSetTarget final : public GameAction, public CameraTargetRun {
public:
    DESCRIBED(CameraSetTarget);

    void OnStartAction(SceneObject& owner) override
    {
        if (IsInstantDone()) return;
        _step = &owner;
        if (IsAtStart(_executeAt) && IsFirstRun()) Play();
    }
    void FireAction() override
    {
        if (_executeAt == GameActionExecuteAt::Complete && !IsInstantDone()) Play();
    }

private:
    void Play()
    {
        if (_useKey) _target = _targerKey.Reference();
        if (_hideUP && _usePanelKey) _upgradePanel = _upgradePanelKey.Reference();
        if (_target && _step) Start(Run(std::make_shared<CameraTargetRun>(*this)));
    }

    /// Take `_target` from `_targerKey`, and `_upgradePanel` from `_upgradePanelKey`.
    bool _useKey = false, _usePanelKey = false;
    KeyReferenceObject<SceneObject> _targerKey;
    KeyReferenceObject<UpgradePanel> _upgradePanelKey;
    /// `Complete`: runs when the step is passed. `Start` and `Awake`: when it begins, but not again after a restart.
    GameActionExecuteAt _executeAt = GameActionExecuteAt::Complete;
};
DESCRIBE(CameraSetTarget)
{
    FIELDS(_target, _useKey, _targerKey, _setParentTarget, _cameraTargetSettings, _startDelay, _lookDelay,
           _disableInputOnStart, _hideQuestUI, _showFrames, _hideUI);
    FIELDS(_hideUP, _upgradePanel, _usePanelKey, _upgradePanelKey, _changeShadowDistance, _shadowsDistance,
           _resetStateAtActionEnd, _executeAt);
}

Routine CameraTargetRun::Run(std::shared_ptr<const CameraTargetRun> run)
{
    std::shared_ptr<const CameraCutaway> taken = co_await Begin(run);
    if (run->_target) {
        run->Look(*taken);
        co_await UnscaledSeconds{run->_lookDelay};
    }
    run->End(std::move(taken));
}

void CameraTargetRun::Look(const CameraCutaway& taken) const
{
    taken.Follow(_target.Get());
    if (_hideUP && _upgradePanel) _upgradePanel->SetLockActivate(true);
    if (_setParentTarget) SwitchParents();
}

void CameraTargetRun::SwitchParents() const
{
    float time = 0;
    for (const CameraTargetSettings& place : _cameraTargetSettings) {
        const Ref<SceneObject> parent = place.useParentKey ? place.parentKey.Reference() : place.parentTarget.Get();
        if (!parent) continue;
        const auto jump = [target = _target, parent] {
            target->SetPosition(parent->GetPosition());
            target->SetParent(parent.Get());
        };
        Tween::Call(*_target, time += place.switchDelay, jump).Unscaled().EndWith(*parent);
    }
}

void CameraTargetRun::End(std::shared_ptr<const CameraCutaway> taken) const
{
    if (_hideUP && _upgradePanel) _upgradePanel->SetLockActivate(false);
    if (_resetStateAtActionEnd) {
        taken->FollowPlayer(returnTime);
    } else {
        const auto rest = CameraCutaway::Take({.camera = true,
                                               .hud = _hideUI,
                                               .frames = _showFrames,
                                               .shadowDistance = _changeShadowDistance ? _shadowsDistance : 0});
        taken.reset();
        CameraCutaway::LeaveToNext(rest);
    }
}
