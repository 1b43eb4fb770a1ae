/*
 * Builds the cheat buttons of the panel, keeps their state in a saved record, and hides or shows
 * the interface and the debug windows. `OnWake` makes the buttons first, as `Load` later writes on
 * them. `Load` passes the saved values through the same setters that the buttons call, so label,
 * game and `_data` change together. `Save` writes `_data` back whenever the preferences are saved.
 * Hiding is one switch held in `_hidden`: while it is `All`, `OnFrame` goes on switching off
 * boards, and `SwitchHidden` brings them back.
 */
#include "hud/debug/UIDebug.hpp"
#include "engine/Engine.hpp"
#include "engine/canvas/Canvas.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/input/Keyboard.hpp"
#include "expeditions/progress/ExpeditionEnergy.hpp"
#include "hud/debug/ButtonData.hpp"
#include "hud/debug/UIDebugUnlimited.hpp"
#include "hud/debug/book/UiDebugBook.hpp"
#include "hud/debug/overlays/AnalyticsLogsData.hpp"
#include "hud/menu/ButtonColorChanger.hpp"
#include "items/equipment/EquipmentItem.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/user/User.hpp"
#include "save/user/UserSession.hpp"
#include "ui/UIElementLoader.hpp"
#include "ui/UIManager.hpp"
#include "ui/presets/UISavePresets.hpp"
#include "ui/screens/UIGame.hpp"
#include "ui/screens/UILocalizationDebug.hpp"

DESCRIBE(UIDebug)
{
    FIELDS(_buttonsPanel, _cameraPanel, _buttonTemplate, _leftLayout, _rightLayout, _objects, _returnButton,
           _resourcesPanel, _expeditionPanel, _unlimitedHover, _unlimitedFlamethrower, _expeditionEnergy,
           _analyticsLogsData, _flameDamageText, _pickaxeDamageText, _hooverForceText, _console);
    OPERATIONS(HideEntireUI, HideUI, ShowButtonsPanel, SwitchConsole, EnableObjects, ChangeDamageButton,
               ChangeVaccumGunForce, SwitchFlamethrowerDamage, AddResources, CompleteNextQuest, Restart);
}
DESCRIBE(UIDebug::SaveData)
{
    FIELDS(enableQuest, forceEnableGetResources, frameRate, isDisableResources, isEnableEpidemicProcess,
           isEpidemicSetTimerEnabled, moveSpeed, skipCondition, hooverUnlimited, hooverForce, pickaxeDamage,
           flameAddDamage, flameUnlimited, isAfkInstestitialDebug);
}

// ---- Its buttons

static constexpr const char *skipConditionsOn = "Skip Conditions Upgrade Panels (ON)",
                            *skipConditionsOff = "Skip Conditions Upgrade Panels (OFF)";

void UIDebug::OnWake()
{
    using enum LayoutSide;
    _buttonsPanel->SetActive(false);
    // Kept in a field because `SetSpeedButton` rewrites the label with the current step; "+(0)"
    // matches the default step of `_data`.
    _changeSpeedButton = &CreateButton(Left, "Move Speed +(0)", &UIDebug::ChangeSpeedButton);
    CreateButton(Left, "", &UIDebug::EquipmMonowheel, GetMonowheel()->DefaultIcon());
    const ButtonData& god = CreateButton(Left, "GOD MODE", &UIDebug::EnableGodMove);
    god.ButtonTemplate().Require<ButtonColorChanger>().SetEnable(true);

    // Both texts name the state itself, unlike the sand switch below, whose text names what the
    // next click does.
    _skipConditionsButton =
        &CreateSwitchButton(Right, skipConditionsOn, skipConditionsOff, &UIDebug::SkipConditionButton);
    // The first label belongs to the switched-on state, in which the sand is hidden. So the button
    // first says "Disable Sand", and "Enable Sand" once the sand is gone.
    CreateSwitchButton(Right, "Enable Sand", "Disable Sand", &UIDebug::SetEnableSand);
    CreateButton(Right, "Save Presets", &UIDebug::SwitchSavePresetsPopup);
    CreateButton(Right, "Language Popup", &UIDebug::ShowLocalizationPopup);
    CreateButton(Right, "Select Expedition", &UIDebug::ShowExpeditionPanel);
    CreateButton(Right, "Show Resource Panel", &UIDebug::ShowResourcesPanel);
    CreateButton(Right, "Add Gems", &UIDebug::AddGems);
    CreateButton(Right, "OTHER CHEATS", &UIDebug::ShowDebugBook);

    Engine::Get().Shared<Keyboard>().onPress.Add(this, [this](Key key) {
        if (key == Key::Q) HideEntireUI();
    });
}

ButtonData& UIDebug::CreateButton(LayoutSide side, const std::string& label, void (UIDebug::*onClick)(),
                                  const Ref<Sprite>& icon)
{
    // `_buttons` owns the button. The returned reference points to the button itself and not to
    // the vector's element, so it stays valid when later buttons make the vector grow.
    return *_buttons.emplace_back(
        ButtonData::CreateButton(*_buttonTemplate, Column(side), label, std::bind_front(onClick, this), icon));
}

ButtonData& UIDebug::CreateSwitchButton(LayoutSide side, const std::string& enabledLabel,
                                        const std::string& disabledLabel, void (UIDebug::*onClick)(bool))
{
    return *_buttons.emplace_back(ButtonData::CreateSwitchButton(*_buttonTemplate, Column(side), enabledLabel,
                                                                 disabledLabel, std::bind_front(onClick, this)));
}

// The look follows `_data.skipCondition` and not the button's own `State`. After a load the record
// may say on while the button was never clicked, so both label and colour are set here by hand.
void UIDebug::UpdateTextSkipConditionButton(bool isOn)
{
    _skipConditionsButton->SetLabel(isOn ? skipConditionsOn : skipConditionsOff);
    _skipConditionsButton->SetColorButton(isOn ? ButtonData::enableColor : ButtonData::disableColor);
}

// ---- Its record

static constexpr std::string_view debugSaveKey = "debug_save_data";

void UIDebug::OnFirstFrame()
{
    // Loading comes before the subscription, so a save raised in the meantime cannot replace the
    // stored record with defaults or half-loaded values.
    Load();
    SaveServicePrefs::onSaveCallback.Add(this, &UIDebug::Save);
}

void UIDebug::Load()
{
    // Read into a local record and not into `_data`, because some setters look at the old value
    // there. With `enableQuest` already false in `_data`, `SetQuestState(true)` would return at
    // once, and with `flameAddDamage` already true, `SwitchFlamethrowerDamage` would turn the
    // bonus off.
    SaveData saved;
    const std::string text = SaveServicePrefs::GetString(debugSaveKey);
    // With no record, or one that cannot be read, `_data` keeps its defaults and no setter runs.
    if (text.empty() || !SaveDamage::Read(debugSaveKey, saved, text)) return;

    _data.isEnableEpidemicProcess = saved.isEnableEpidemicProcess;
    _data.isEpidemicSetTimerEnabled = saved.isEpidemicSetTimerEnabled;
    // Written directly, since `SkipConditionButton` would flip the value and not set it.
    _data.skipCondition = saved.skipCondition;
    UpdateTextSkipConditionButton(saved.skipCondition);
    _unlimitedHover->SetValue(saved.hooverUnlimited);
    _unlimitedFlamethrower->SetValue(saved.flameUnlimited);
    ForceEnableGetResources(saved.forceEnableGetResources);
    if (saved.isDisableResources) SetEnableResources(true);
    if (saved.frameRate == 30) SetFrameRate(true);
    // The argument is reversed: a saved `enableQuest` of true gives `hide` false, which equals the
    // default state, so the setter returns before it can restart the scene.
    SetQuestState(!saved.enableQuest);
    if (saved.flameAddDamage) SwitchFlamethrowerDamage();
    // The saved number is a step and not a bonus: 3 means the fourth entry of the list, +20. Step
    // 0 adds nothing and is skipped, as it is for speed and hoover force.
    if (saved.pickaxeDamage > 0) SetDamageButton(saved.pickaxeDamage);
    if (saved.moveSpeed > 0) SetSpeedButton(saved.moveSpeed);
    if (saved.hooverForce > 0) SetVaccumGunForceButton(saved.hooverForce);
    if (saved.isAfkInstestitialDebug) SwitchAfkTimerDebug(true);
}

void UIDebug::Save()
{
    // These two values live in their own switches, which do not write to `_data`, so they are
    // collected just before the record is written.
    _data.hooverUnlimited = _unlimitedHover->IsUnlimited();
    _data.flameUnlimited = _unlimitedFlamethrower->IsUnlimited();
    SaveServicePrefs::SetString(debugSaveKey, WriteRecord(_data));
}

// ---- Hiding the interface

void UIDebug::HideEntireUI() { SwitchHidden(Hidden::All); }

void UIDebug::HideUI()
{
    // Outside a running session this does nothing, not even bring back what is hidden;
    // `HideEntireUI` has no such condition.
    if (User::GetSession().sessionState == SessionStates::running) SwitchHidden(Hidden::Hud);
}

// Works as a switch: if anything is hidden, the argument is ignored and exactly that is brought
// back. After `HideEntireUI`, for example, a call of `HideUI` restores the whole interface and
// does not hide the HUD as well.
void UIDebug::SwitchHidden(Hidden hidden)
{
    // Tells the state after this call, not before it: true if something is hidden now and is about
    // to return.
    const bool isShown = _hidden != Hidden::Nothing;
    // Parts are made transparent and deaf to input instead of being deactivated, so this panel's
    // object stays active and `OnFrame` can go on hiding boards.
    const auto set = [isShown](const Component& part) {
        part.Require<Group>().SetAlpha(isShown ? 1 : 0);
        part.Require<Group>().SetInteractive(isShown);
    };
    // When bringing back, the remembered kind decides, so the same groups are restored that were
    // hidden.
    if ((isShown ? _hidden : hidden) == Hidden::All) {
        set(*UIManager::GetInstance());
    } else {
        set(*UIManager::GetModule<UIGame>());
        set(*this);
    }
    // The list is emptied as it is read, so the next hiding starts afresh. A board may have been
    // destroyed in the meantime, hence the test. When hiding begins the list is empty and the loop
    // does nothing.
    for (const Ref<Canvas>& board : std::exchange(_hiddenBoards, {}))
        if (board) board->SetEnabled(true);
    _returnButton->SetActive(!isShown);
    _hidden = isShown ? Hidden::Nothing : hidden;
}

/// Hides boards in the world one by one in each frame: they come and go, and no group stands above them all.
void UIDebug::OnFrame()
{
    if (_hidden != Hidden::All) return;
    for (Canvas* const board : Canvas::GetShown())
        if (!board->IsOnScreen()) {
            board->SetEnabled(false);
            // Only boards noted here are switched on again by `SwitchHidden`; the others keep the
            // state their owners gave them.
            _hiddenBoards.push_back(board);
        }
}

// ---- Its windows

static void SwitchDebugObject(SceneObject& object) { object.SetActive(!object.IsActive()); }
static void SwitchDebugPopup(UIElement& popup) { popup.Owner().IsActive() ? popup.Hide() : popup.Show(); }

// Each panel flips its own state, so they appear together only if they start alike. `OnWake` sets
// the state of the buttons' panel alone.
void UIDebug::ShowButtonsPanel()
{
    SwitchDebugObject(*_buttonsPanel);
    SwitchDebugObject(*_cameraPanel);
}

void UIDebug::SwitchConsole() { SwitchDebugObject(*_console); }
void UIDebug::EnableObjects() { SwitchDebugObject(*_objects); }
void UIDebug::SetActiveAnalyticsConsole() { _analyticsLogsData->SetActive(); }
void UIDebug::SwitchTapticDebugPopup() { SwitchDebugPopup(*UIManager::GetModule<UIElement>("Taptic Debug")); }
void UIDebug::SwitchSavePresetsPopup() { SwitchDebugPopup(*UIManager::GetModule<UISavePresets>()); }
void UIDebug::ShowLocalizationPopup() { UIManager::GetModule<UILocalizationDebug>()->Show(); }
void UIDebug::ShowExpeditionPanel() { _expeditionPanel->Show(); }
// Each call makes a new copy of the template under this panel.
void UIDebug::ShowResourcesPanel() { _resourcesPanel->Copy(&Owner()); }
void UIDebug::ShowDebugBook() { DiNodeExternal::Get<UIElementLoader>()->Load<UiDebugBook>(); }
