#pragma once
#include "engine/object/Component.hpp"
#include <map>
#include <typeindex>

/// Carries signals between parts of the game that do not know each other. A signal has a name, or it is known by the
/// class of the value that it carries. The scene has a bus, and so has each composite object such as the player. The
/// functions with "External" in their names are for signals of the whole game. Handlers are added in the same way as to
/// an `Event`.
class EventBus final : public Component {
public:
    DESCRIBED(EventBus);

    template <class Owner, class Handler>
    Subscription SignalSubscribe(const std::string& name, Owner* owner, Handler handler)
    {
        return _eventsDict[name].Add(owner, handler);
    }
    template <class Owner, class Method> void SignalUnsubscribe(const std::string& name, Owner* owner, Method method)
    {
        _eventsDict[name].Remove(owner, method);
    }
    void SignalInvoke(const std::string& name);

    template <class Owner, class Handler>
    static Subscription SignalSubscribeExternal(const std::string& name, Owner* owner, Handler handler)
    {
        return External()[name].Add(owner, handler);
    }
    template <class Owner, class Method>
    static void SignalUnsubscribeExternal(const std::string& name, Owner* owner, Method method)
    {
        External()[name].Remove(owner, method);
    }
    static void SignalInvokeExternal(const std::string& name);

    template <class T, class Owner, class Handler> Subscription EventSubscribe(Owner* owner, Handler handler)
    {
        return EventOf<T>().Add(owner, handler);
    }
    template <class T, class Owner, class Method> void EventUnsubscribe(Owner* owner, Method method)
    {
        EventOf<T>().Remove(owner, method);
    }
    template <class T> void EventInvoke(const T& value) { EventOf<T>().RaiseGuarded(value); }

private:
    using Signals = std::map<std::string, Event<>>;
    static Signals& External();
    template <class T> Event<const T&>& EventOf()
    {
        std::shared_ptr<EventBase>& event = _eventsDictTyped[typeid(T)];
        if (!event) event = std::make_shared<Event<const T&>>();
        return static_cast<Event<const T&>&>(*event);
    }

    Signals _eventsDict;
    std::map<std::type_index, std::shared_ptr<EventBase>> _eventsDictTyped;
};
