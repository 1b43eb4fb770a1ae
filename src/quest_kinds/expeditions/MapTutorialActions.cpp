#include "engine/canvas/Element.hpp"
#include "engine/data/Scenes.hpp"
#include "expeditions/map/ExpeditionMapService.hpp"
#include "expeditions/map/ExpeditionTutorialService.hpp"
#include "expeditions/windows/UIExpedition.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/actions/GameAction.hpp"
#include "quests/tutorials/PanelTutorialWindow.hpp"
#include "ui/UIElementLoader.hpp"
#include "ui/UIManager.hpp"

/// Shows a hand, or a dark screen, at the map button. The window lies behind its siblings: among the loaded windows, or
/// in the button itself. Returns it, or none if the scene lacks such windows.
static PanelTutorialWindow* PointAtMapButton(PanelTutorialModel model, bool isInButton)
{
    const Ref loader = DiNodeExternal::Get<UIElementLoader>();
    const Ref hud = DiNodeExternal::Get<UIExpedition>();
    auto* const window = loader && hud ? loader->Load<PanelTutorialWindow>({}, false) : nullptr;
    if (!window) return nullptr;
    if (isInButton) window->Owner().SetParent(&hud->CenterButton().Owner(), SceneObject::Keep::LocalPose);
    window->Owner().SetSiblingIndex(0);
    model.timeShowPanel = 0.5f;
    model.handTarget = &hud->CenterButton();
    window->ShowWindow(model);
    return window;
}

/// Opens places on the world map and says how it is to present them. At home a hand may point at the map button.
class SetExpeditionTutorial final : public GameAction {
public:
    DESCRIBED(SetExpeditionTutorial);

    void OnStartAction(SceneObject&) override
    {
        if (!_onFire) Apply();
    }

    void FireAction() override
    {
        if (_onFire) Apply();
    }

private:
    void Apply() const
    {
        const Ref map = DiNodeExternal::Get<ExpeditionMapService>();
        const Ref tutorial = DiNodeExternal::Get<ExpeditionTutorialService>();
        if (!map || !tutorial) return;
        tutorial->SetPreset(_preset);
        map->AddOpenLocations(_preset.GetLocations());

        if (const Ref earlier = UIManager::GetModule<PanelTutorialWindow>()) earlier->Unload(/*hide*/ false);
        const bool isPointedAt = _preset.enable && (_preset.showFingerOnButton || _preset.enableFadePanel);
        if (!isPointedAt || Scenes::GetActive() != "World_2") return;
        PointAtMapButton({.showHandAnimation = _preset.showFingerOnButton,
                          .showPanel = _preset.enableFadePanel,
                          .delayShowPanel = _preset.fadePanelShowDelay},
                         /*isInButton*/ false);
    }

    ExpeditionTutorialPreset _preset;
    bool _onFire = false; ///< acts when the step is passed; false: when it begins
};
DESCRIBE(SetExpeditionTutorial) { FIELDS(_preset, _onFire); }

/// While the step is open, a hand points at the map button.
class SetMapButtonTutorial final : public GameAction {
public:
    DESCRIBED(SetMapButtonTutorial);

    void OnStartAction(SceneObject&) override
    {
        if (_checkScene && _targetScene.IsActive()) return;
        _hand = PointAtMapButton({.showHandAnimation = true, .delayShowPanel = _showDelay}, /*isInButton*/ true);
    }

    void FireAction() override
    {
        if (_hand) _hand->Unload(/*hide*/ true);
    }
    bool EndsWithStep() const override { return true; }

private:
    bool _checkScene = false; ///< does nothing while the player is in `_targetScene`
    float _showDelay = 0;     ///< seconds until the hand comes
    SceneReference _targetScene;

    Ref<PanelTutorialWindow> _hand;
};
DESCRIBE(SetMapButtonTutorial) { FIELDS(_checkScene, _showDelay, _targetScene); }
