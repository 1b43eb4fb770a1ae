/*
 * Raises named signals on one bus or on the map the engine shares for the whole game; an unknown
 * name first gets an empty event.
 */
#include "kernel/services/EventBus.hpp"
#include "engine/Engine.hpp"

DESCRIBE(EventBus) { OPERATIONS(SignalInvoke); }

struct ExternalSignals {
    std::map<std::string, Event<>> byName;
};

EventBus::Signals& EventBus::External() { return Engine::Get().Shared<ExternalSignals>().byName; }

void EventBus::SignalInvoke(const std::string& name) { _eventsDict[name].RaiseGuarded(); }

void EventBus::SignalInvokeExternal(const std::string& name) { External()[name].RaiseGuarded(); }
