#pragma once
#include "ui/UIElement.hpp"

class AnalyticsLogsData;
class ButtonData;
class Canvas;
class EquipmentItem;
class ExpeditionEnergy;
class Sprite;
class Text;
class UIDebugUnlimited;

/// The developer's panel of cheats. It stands switched off in every game scene. `AppInit` shows it in a game with
/// `Settings::isDebug`.
class UIDebug final : public UIElement {
public:
    DESCRIBED(UIDebug);
    static constexpr int order = 10;
    struct SaveData {
        bool enableQuest = true; ///< whether quests are shown
        bool forceEnableGetResources = false;
        int frameRate = 60;
        bool isDisableResources = false;
        /// Loading these only makes their buttons look switched on: no epidemic starts.
        bool isEnableEpidemicProcess = false, isEpidemicSetTimerEnabled = false;
        int moveSpeed = 0; ///< which entry of the list of speeds is chosen
        bool skipCondition = false, hooverUnlimited = false;
        int hooverForce = 0, pickaxeDamage = 0; ///< which entries of their lists are chosen
        bool flameAddDamage = false, flameUnlimited = false, isAfkInstestitialDebug = false;
        DESCRIBED(SaveData);
    };
    const SaveData& GetSaveData() const { return _data; }
    Ref<SceneObject> Console() const { return _console; }

    // ---- What is seen: UIDebug.cpp
    /// Hides the whole interface, or brings back what is hidden. The key Q does the same.
    void HideEntireUI();
    void HideUI(); ///< hides the HUD and this panel, or brings back what is hidden
    void ShowButtonsPanel();
    void SwitchConsole();
    void EnableObjects();
    void SetActiveAnalyticsConsole();
    void SwitchTapticDebugPopup();
    void SwitchSavePresetsPopup();
    void ShowLocalizationPopup();
    void ShowExpeditionPanel();
    void ShowResourcesPanel();
    void ShowDebugBook();

    // ---- The player: UIDebugPlayer.cpp. Buttons that step through a list start again after the last entry.
    void SetSpeedButton(int id);
    void SetDamageButton(int id);
    void SetVaccumGunForceButton(int id);
    void ChangeSpeedButton() { SetSpeedButton(_data.moveSpeed + 1); }
    void ChangeDamageButton() { SetDamageButton(_data.pickaxeDamage + 1); }
    void ChangeVaccumGunForce() { SetVaccumGunForceButton(_data.hooverForce + 1); }
    void SetSpeedMax() { SetSpeedButton(-1); }
    void SetDamageMax() { SetDamageButton(-1); }
    void SetVaccumGunForceMax() { SetVaccumGunForceButton(-1); }
    void SwitchFlamethrowerDamage();
    void AddResources();
    void AddGems();
    void EquipmMonowheel(); ///< gives the player a monowheel, or takes it away
    static EquipmentItem* GetMonowheel();
    void EnableGodMove();

    // ---- The world: UIDebugWorld.cpp. True always switches the cheat on: `SetQuestState(true)` hides the quests.
    void CompleteNextQuest();
    void SetQuestState(bool hide);
    void SkipConditionButton(bool); ///< switches the conditions of upgrades off or on again; ignores the argument
    void ForceEnableGetResources(bool state);
    void SetEnableResources(bool areOff);
    void SetEnableSand(bool isOff);
    void SetFrameRate(bool isHalved);
    void Restart();
    void SetRwDuration(); ///< takes all lent tools back in ten seconds
    void SetRwCooldown(); ///< lets the player borrow each tool again in ten seconds
    static inline Event<> onRwDurationUpdated;
    void RestoreEnergy();
    void SpendEnergy();
    void SwitchEpidemicActivate(bool state);
    void RunEpidemic();
    void SwitchEpidemicTime(bool isShort);
    void SwitchAfkTimerDebug(bool isShort);

protected:
    void OnWake() override;
    void OnFirstFrame() override;
    void OnFrame() override;

private:
    enum class LayoutSide : int { Left, Right };
    SceneObject& Column(LayoutSide side) const { return side == LayoutSide::Left ? *_leftLayout : *_rightLayout; }
    ButtonData& CreateButton(LayoutSide side, const std::string& label, void (UIDebug::*onClick)(),
                             const Ref<Sprite>& icon = nullptr);
    ButtonData& CreateSwitchButton(LayoutSide side, const std::string& enabledLabel, const std::string& disabledLabel,
                                   void (UIDebug::*onClick)(bool));
    void UpdateTextSkipConditionButton(bool isOn);
    enum class Hidden { Nothing, Hud, All };
    void SwitchHidden(Hidden hidden);
    void Load();
    void Save();

    Ref<SceneObject> _buttonsPanel, _cameraPanel;
    Ref<SceneObject> _buttonTemplate, _leftLayout, _rightLayout;
    Ref<SceneObject> _objects; ///< `EnableObjects` shows or hides it
    /// An invisible button that brings the interface back on phones, which have no key Q.
    Ref<SceneObject> _returnButton;
    Ref<SceneObject> _resourcesPanel; ///< a template
    Ref<UIElement> _expeditionPanel;
    Ref<UIDebugUnlimited> _unlimitedHover, _unlimitedFlamethrower;
    Ref<ExpeditionEnergy> _expeditionEnergy;
    Ref<AnalyticsLogsData> _analyticsLogsData;
    Ref<Text> _flameDamageText, _pickaxeDamageText, _hooverForceText;
    Ref<SceneObject> _console;

    SaveData _data;
    std::vector<std::shared_ptr<ButtonData>> _buttons;
    Ref<ButtonData> _changeSpeedButton, _skipConditionsButton;
    Hidden _hidden = Hidden::Nothing;
    std::vector<Ref<Canvas>> _hiddenBoards; ///< canvases in the world that this panel has hidden
};
