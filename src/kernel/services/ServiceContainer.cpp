/*
 * Hands the engine's callbacks to the services that implement the matching interface. Waking first
 * decides whether this container stays, then registers services with DiNodeExternal, and only then
 * runs Init, so an Init can already look up the others. The callbacks pass through CallAll.
 */
#include "kernel/services/ServiceContainer.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/object/Guard.hpp"
#include "kernel/services/DiNodeExternal.hpp"

DESCRIBE(ServiceContainer::SerializedService) { FIELDS(EnabledEvents, AddToExternal, ExternalKey, Service); }
DESCRIBE(ServiceContainer) { FIELDS(_services, _dontDestroyOnLoad); }

void ServiceContainer::OnWake()
{
    if (_dontDestroyOnLoad) {
        if (Engine::Get().Persistent().FindChild(Owner().name)) {
            // Emptied first, so that destroying the object passes no OnDisable or OnDestroy to
            // services that never had Init.
            _services.clear();
            return Owner().DestroyNow();
        }
        Scenes::Keep(Owner());
    }
    for (const SerializedService& entry : _services)
        if (entry.AddToExternal && entry.Service)
            DiNodeExternal::Add(*entry.Service, entry.ExternalKey, _dontDestroyOnLoad);
    CallAll(&IServiceInit::Init);
}

void ServiceContainer::AddService(std::shared_ptr<IService> service)
{
    _services.push_back({.EnabledEvents = true, .Service = std::move(service)});
}

void ServiceContainer::OnFirstFrame() { CallAll(&IServiceEvents::Start); }
void ServiceContainer::OnFrame() { CallAll(&IServiceEvents::Update); }
void ServiceContainer::OnPhysicsStep() { CallAll(&IServiceEvents::FixedUpdate); }
void ServiceContainer::OnAfterFrame() { CallAll(&IServiceEvents::LateUpdate); }
void ServiceContainer::OnDisabled() { CallAll(&IServiceDisable::OnDisable); }
void ServiceContainer::OnDestroyed() { CallAll(&IServiceDisable::OnDestroy); }

/// An error of one service leaves the others alone.
template <class Interface> void ServiceContainer::CallAll(void (Interface::*callback)())
{
    for (std::size_t i = 0; i < _services.size(); ++i) { // a service may add another one
        // The flag holds back only Start and the updates; Init, OnDisable and OnDestroy ignore it.
        if (std::is_same_v<Interface, IServiceEvents> && !_services[i].EnabledEvents) continue;
        // This copy keeps the service alive and reachable even if its callback makes the vector
        // grow and move its entries.
        const std::shared_ptr<IService> service = _services[i].Service;
        if (auto* fitting = dynamic_cast<Interface*>(service.get())) Guard(*service, [&] { (fitting->*callback)(); });
    }
}
