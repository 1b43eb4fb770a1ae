#pragma once
#include "kernel/services/IService.hpp"
#include "villagers/needs/IVillagerState.hpp"

/// Gives villagers one kind of need, such as sickness.
class IModule : public Object {
public:
    virtual StateType GetStateType() const = 0;
    virtual void OnInit() {}
    virtual void OnStart() = 0;
    virtual void OnUpdate() = 0;
    virtual void OnDisable() = 0;
    virtual void SetEnable(bool enable) = 0;
    /// Gives the need to the next villagers now, even if the module is disabled. The timer is not changed.
    virtual void InstantActivate() = 0;
    virtual void InstantUpdateUI() = 0;
};

/// For the developer's panel.
class ITimerControl {
public:
    virtual ~ITimerControl() = default;
    virtual void SetNewActivateTime(int time) = 0; ///< seconds until the need is given to villagers again
    virtual void SetActivateTimeToDefault() = 0;
    /// Starts the current interval again from its beginning.
    virtual void ResetTimer() = 0;
};

/// Lets some villagers fall ill from time to time, or get another need. There is a module for each need.
class VillagersStateService final : public IService,
                                    public IServiceInit,
                                    public IServiceEvents,
                                    public IServiceDisable {
public:
    DESCRIBED(VillagersStateService);

    // These log an error when there is no module for the need.
    void InstantActivate(StateType stateType) const;
    void SetEnable(StateType stateType, bool enable) const;
    void InstantUpdateUI(StateType stateType) const;
    template <class T> T* GetModuleInterface(StateType stateType) const
    {
        for (const auto& module : _modules)
            if (T* const fitting = dynamic_cast<T*>(module.get()); fitting && module->GetStateType() == stateType)
                return fitting;
        ReportMissing(stateType);
        return nullptr;
    }

    void Init() override;
    void Start() override;
    void Update() override;
    void OnDisable() override;

private:
    static void ReportMissing(StateType stateType);

    std::vector<std::shared_ptr<IModule>> _modules;
};
