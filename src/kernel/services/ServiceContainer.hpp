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
        bool AddToExternal = false; ///< others find it through `DiNodeExternal`
        std::string ExternalKey = "default-name";
        std::shared_ptr<IService> Service;
        DESCRIBED(SerializedService);
    };

    /// From now on it takes part in all callbacks. It is neither registered nor initialised.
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
    /// It outlives its scene, and is there only once: of a second one with the same name nothing wakes.
    bool _dontDestroyOnLoad = false;
};
