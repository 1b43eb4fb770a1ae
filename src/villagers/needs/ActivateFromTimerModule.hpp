#pragma once
#include "engine/time/Tween.hpp"
#include "kernel/time/Timestamps.hpp"
#include "save/scenes/SceneReference.hpp"
#include "villagers/needs/VillagersStateService.hpp"

class ActivateFromTimerModuleConfig;
class IconSlotWindow;

/// Gives a need, such as sickness, to the next villagers of a queue each time that a timer runs out. The timer also
/// runs while the game is closed. A window shows how many villagers have the need.
class ActivateFromTimerModule final : public IModule, public ITimerControl {
public:
    DESCRIBED(ActivateFromTimerModule);
    struct SaveData {
        bool IsEnable = false;
        double Timestamp = -1;
        std::vector<std::string> VillagerNamesQueue;
        bool IsSound() const { return Timestamp == -1 || Timestamps::IsSound(Timestamp); }
        DESCRIBED(SaveData);
    };

    StateType GetStateType() const override;
    void OnStart() override;
    void OnUpdate() override;
    void OnDisable() override;
    void SetEnable(bool enable) override;
    void InstantActivate() override;
    void InstantUpdateUI() override { UpdateUI(); }

    void SetNewActivateTime(int time) override { _overrideTimer = time; }
    void SetActivateTimeToDefault() override { _overrideTimer = 0; }
    void ResetTimer() override;
    /// Despite the name, the time that is left: seconds until the timer runs out, or -1 if it was never set.
    float LostTime() const;
    bool IsEndTimer() const { return LostTime() <= 0; }

private:
    using Villager = Ref<IVillagerStateRoot>;
    bool IsOnScene() const;
    void Begin();
    void FindIVillagerState();
    void HearNewcomers();
    std::vector<IVillagerState*> GetNeeds(const Villager& villager) const;
    int CountCarriers() const;
    float GetInterval() const; ///< seconds for which the timer runs
    void Activate();
    static bool Give(IVillagerStateRoot& villager, IVillagerState& need);
    void OnNeedChanged(bool isActive);
    void UpdateUI();

    std::string GetSaveKey() const;
    void Save();
    void Load();
    void CatchUp();

    // Authored
    bool _isEnable = false;
    bool _isUpdateUI = false;
    std::string _uiKey;     ///< the key with which `DiNodeExternal` finds the window
    std::string _uiWordKey; ///< of the word behind the number; may be empty
    Ref<ActivateFromTimerModuleConfig> _config;
    std::vector<SceneReference> _enableOnScenes;

    double _timestamp = -1; ///< when the timer runs out; -1 = never set
    int _overrideTimer = 0; ///< seconds, used in place of the interval of `_config`; 0 = not set
    std::vector<Villager> _villagerStateRootList;
    std::vector<Villager> _heard; ///< those whose changes of state reach `OnNeedChanged`
    Ref<IconSlotWindow> _ui;
    Tween _pending;
    bool _hasBegun = false;
    std::optional<bool> _earlySwitch; ///< what `SetEnable` got before the save was read; it is applied afterwards
};
