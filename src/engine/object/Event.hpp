#pragma once
#include "engine/object/Ref.hpp"
#include <array>
#include <cstring>

/// Names one handler of one event, so that it can be removed again.
using Subscription = std::uint64_t;

/// The part of an event that does not depend on its arguments.
class EventBase {
public:
    void Remove(Subscription subscription);
    void Clear() { _handlers.reset(); }
    bool HasListeners() const;

protected:
    using Key = std::array<std::uintptr_t, 2>;
    using Call = std::function<void(void* const* arguments)>;

    template <class Method> static Key KeyOf(Method method)
    {
        static_assert(sizeof(Method) == sizeof(Key));
        Key key;
        std::memcpy(&key, &method, sizeof key);
        return key;
    }
    Subscription Insert(const Object* owner, Key key, Call call);
    void Remove(const Object* owner, Key key);
    enum class Errors : bool { EndTheRaise, EndTheHandler };
    void Raise(void* const* arguments, Errors errors) const;

private:
    struct Handler {
        Ref<const Object> owner;
        Subscription id;
        Key key; ///< the method, by which `Remove` finds the handler; 0 for a function
        Call call;
    };
    using List = std::vector<Handler>;
    List& Writable();
    template <class Match> void RemoveNewest(Match match);

    std::shared_ptr<List> _handlers; ///< while the event is being raised, changes are made to a copy
    Subscription _lastId = 0;
};

/// Calls its handlers in the order in which they subscribed. Adding or removing a handler during a raise takes effect
/// at the next raise. Every handler has an owner. A handler is removed when its owner ends, but not when its owner is
/// switched off.
template <class... Args> class Event : public EventBase {
public:
    /// The method takes the event's arguments, or none.
    template <class Owner, class Base, class... Params> Subscription Add(Owner* owner, void (Base::*method)(Params...))
    {
        return Insert(owner, KeyOf(method), [owner, method](void* const* arguments) {
            if constexpr (sizeof...(Params) == 0)
                (owner->*method)();
            else
                Pass([&](auto&... args) { (owner->*method)(args...); }, arguments, std::index_sequence_for<Args...>());
        });
    }
    template <class Handler>
        requires std::is_invocable_v<Handler&, Args...>
    Subscription Add(const Object* owner, Handler handler)
    {
        return Insert(owner, {}, [handler = std::move(handler)](void* const* arguments) mutable {
            Pass(handler, arguments, std::index_sequence_for<Args...>());
        });
    }

    using EventBase::Remove;
    /// Removes the newest handler that was added with this owner and method.
    template <class Owner, class Base, class... Params> void Remove(Owner* owner, void (Base::*method)(Params...))
    {
        EventBase::Remove(static_cast<const Object*>(owner), KeyOf(method));
    }

    void operator()(Args... args) const { Raise(Errors::EndTheRaise, args...); }
    /// For listeners that must not harm each other: an error is logged and ends only the handler that threw it.
    void RaiseGuarded(Args... args) const { Raise(Errors::EndTheHandler, args...); }

private:
    void Raise(Errors errors, Args&... args) const
    {
        void* const arguments[] = {const_cast<void*>(static_cast<const void*>(&args))..., nullptr};
        EventBase::Raise(arguments, errors);
    }
    template <class Function, std::size_t... I>
    static void Pass(Function&& function, void* const* arguments, std::index_sequence<I...>)
    {
        function(*static_cast<std::remove_reference_t<Args>*>(arguments[I])...);
    }
};
