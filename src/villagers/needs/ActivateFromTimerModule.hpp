#pragma once
#include "engine/time/Tween.hpp"
#include "kernel/time/Timestamps.hpp"
#include "save/scenes/SceneReference.hpp"
#include "villagers/needs/VillagersStateService.hpp"

class ActivateFromTimerModuleConfig;
class IconSlotWindow;

/// Gives its need to the next villagers of a queue whenever its timer has run out, also for the time away, and shows
/// how many have it.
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
    /// Seconds until the next turn; -1 before the first one is set.
    float LostTime() const;
    bool IsEndTimer() const { return LostTime() <= 0; }

private:
    using Villager = Ref<IVillagerStateRoot>;
    bool IsOnScene() const;
    void Begin();
    void FindIVillagerState();
    std::vector<IVillagerState*> GetNeeds(const Villager& villager) const;
    int CountCarriers() const;
    float GetInterval() const; ///< seconds between two turns
    void Activate();
    void OnNeedChanged(bool isActive);
    void UpdateUI();

    std::string GetSaveKey() const;
    void Save();
    void Load();
    void CatchUp();

    // Authored
    bool _isEnable = false;
    bool _isUpdateUI = false;
    std::string _uiKey; ///< under which the locator knows the window
    Ref<ActivateFromTimerModuleConfig> _config;
    std::vector<SceneReference> _enableOnScenes;

    double _timestamp = -1; ///< of the next turn; -1 = never set
    int _overrideTimer = 0; ///< seconds; 0 = those of the configuration
    std::vector<Villager> _villagerStateRootList;
    Ref<IconSlotWindow> _ui;
    Tween _pending;
    bool _hasBegun = false;
    std::optional<bool> _earlySwitch; ///< asked for before the record was read
};
