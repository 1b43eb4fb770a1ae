#include "engine/render/Visual.hpp"
#include "kernel/objects/TweenUtilities.hpp"
#include "kernel/world/KeyReferenceObject.hpp"
#include "quest_kinds/shared/SeekingCondition.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

/// The base of conditions that wait until the player has walked up to an upgrade panel. They pass at once if that has
/// nothing left to sell.
class PanelVisitCondition : public SeekingCondition, public IConditionTutorial {
public:
    DESCRIBED(PanelVisitCondition);

    void InitCondition(SceneObject& owner) override
    {
        OnComplete.Add(this, &PanelVisitCondition::OnDisable);
        SeekingCondition::InitCondition(owner);
    }

    void OnDisable() override { _blink.Kill(); }
    void ShowTutorial() override
    {
        CameraStaticService::ShowTutorCamera(_target ? _target.Get() : _panel ? &_panel->Owner() : nullptr);
    }

protected:
    /// Returns false if there is nothing to wait for. The condition then passes.
    virtual bool Listen(UpgradePanel& panel) = 0;

    Ref<Visual> _renderer;

private:
    bool Seek() override
    {
        if (_needKey) _panel = _panelKey.Reference();
        if (!_panel) return false;
        if (_panel->IsLoad())
            Watch();
        else
            _panel->OnLoad.Add(this, &PanelVisitCondition::Watch);
        return true;
    }

    void Watch()
    {
        constexpr float value = 0.5f, seconds = 0.5f;
        if (IsDone() || _blink.IsRunning()) return;
        if (_panel->IsMaxLevel() || !Listen(*_panel)) return CompleteCondition();
        if (_useBlinkTutorial && _renderer)
            _blink = TweenUtilities::BlinkMaterials(*_renderer, value, seconds, Tween::endless, Color());
    }

    Ref<UpgradePanel> _panel;
    bool _needKey = false; ///< takes the panel from `_panelKey`, not from `_panel`
    KeyReferenceObject<UpgradePanel> _panelKey;
    bool _useBlinkTutorial = false; ///< lets `_renderer` blink while the step is open
    Ref<SceneObject> _target;       ///< what the hint shows; none = the panel

    Tween _blink;
};
DESCRIBE(PanelVisitCondition) { FIELDS(_panel, _needKey, _panelKey, _useBlinkTutorial, _target, _renderer); }

/// Waits until an upgrade panel opens. Passes at once if it is locked.
class OnPanelShowed final : public PanelVisitCondition {
public:
    DESCRIBED(OnPanelShowed);

    void InitCondition(SceneObject& owner) override
    {
        if (_checkConditionToSkip) CompleteWith(_conditionToSkip.get(), owner);
        if (!IsDone()) PanelVisitCondition::InitCondition(owner);
    }

private:
    bool Listen(UpgradePanel& panel) override
    {
        if (panel.IsLocked()) return false;
        if (_useRendererKey) _renderer = _rendererKey.Reference();
        panel.onShow.Add(this, &Condition::CompleteCondition);
        return true;
    }

    bool _useRendererKey = false; ///< takes what blinks from `_rendererKey`, not from `_renderer`
    KeyReferenceObject<Visual> _rendererKey;
    bool _checkConditionToSkip = false; ///< passes also if `_conditionToSkip` is met
    std::shared_ptr<Condition> _conditionToSkip;
};
DESCRIBE(OnPanelShowed) { FIELDS(_useRendererKey, _rendererKey, _checkConditionToSkip, _conditionToSkip); }

/// Waits until an upgrade panel tells the player why it is locked, or is no longer locked.
class OnLockPanelShowed final : public PanelVisitCondition {
public:
    DESCRIBED(OnLockPanelShowed);

private:
    bool Listen(UpgradePanel& panel) override
    {
        if (!panel.IsLocked()) return false;
        panel.onLockMessgageShow.Add(this, &Condition::CompleteCondition);
        panel.onLockMessgageDisable.Add(this, &Condition::CompleteCondition);
        return true;
    }
};
DESCRIBE(OnLockPanelShowed) {}
