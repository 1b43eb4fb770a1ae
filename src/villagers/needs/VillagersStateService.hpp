#pragma once
#include "kernel/services/IService.hpp"
#include "villagers/needs/IVillagerState.hpp"

/// Hands out one kind of need.
class IModule : public Object {
public:
    virtual StateType GetStateType() const = 0;
    virtual void OnInit() {}
    virtual void OnStart() = 0;
    virtual void OnUpdate() = 0;
    virtual void OnDisable() = 0;
    virtual void SetEnable(bool enable) = 0;
    /// Strikes now, also while it is not enabled; its timer goes on as it was.
    virtual void InstantActivate() = 0;
    virtual void InstantUpdateUI() = 0;
};

/// For the developer's panel.
class ITimerControl {
public:
    virtual ~ITimerControl() = default;
    virtual void SetNewActivateTime(int time) = 0; ///< seconds between two turns
    virtual void SetActivateTimeToDefault() = 0;
    /// The next turn comes one interval from now.
    virtual void ResetTimer() = 0;
};

/// Holds the modules that strike villagers with needs from time to time: the epidemic.
class VillagersStateService final : public IService,
                                    public IServiceInit,
                                    public IServiceEvents,
                                    public IServiceDisable {
public:
    DESCRIBED(VillagersStateService);

    // Each logs an error when there is no module of that kind.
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
