#pragma once
#include "engine/object/Component.hpp"
#include "kernel/services/IService.hpp"

/// Holds services, registers them and passes the engine's callbacks on to them, in the order of its list.
class ServiceContainer final : public Component {
public:
    DESCRIBED(ServiceContainer);
    static constexpr int order = -890;
    struct SerializedService {
        bool EnabledEvents = false;
        bool AddToExternal = false; ///< makes the service known to `DiNodeExternal`
        std::string ExternalKey = "default-name";
        std::shared_ptr<IService> Service;
        DESCRIBED(SerializedService);
    };

    /// Adds a service that gets all callbacks from now on, except `Init`. `DiNodeExternal` does not know the service.
    void AddService(std::shared_ptr<IService> service);

protected:
    void OnWake() override;
    void OnFirstFrame() override;
    void OnFrame() override;
    void OnPhysicsStep() override;
    void OnAfterFrame() override;
    void OnDisabled() override;
    void OnDestroyed() override;

private:
    template <class Interface> void CallAll(void (Interface::*callback)());

    std::vector<SerializedService> _services;
    /// Keeps the container when its scene ends. A second container with the same name then destroys itself as it wakes.
    bool _dontDestroyOnLoad = false;
};
