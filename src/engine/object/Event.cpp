#include "engine/object/Event.hpp"
#include "engine/object/Guard.hpp"
#include <algorithm>

Subscription EventBase::Insert(const Object* owner, Key key, Call call)
{
    List& handlers = Writable();
    if (handlers.size() == handlers.capacity()) std::erase_if(handlers, [](const Handler& h) { return !h.owner; });
    handlers.push_back({owner, ++_lastId, key, std::move(call)});
    return _lastId;
}

void EventBase::Remove(Subscription subscription)
{
    RemoveNewest([&](const Handler& handler) { return handler.id == subscription; });
}

void EventBase::Remove(const Object* owner, Key key)
{
    RemoveNewest([&](const Handler& handler) { return handler.key == key && handler.owner == owner; });
}

template <class Match> void EventBase::RemoveNewest(Match match)
{
    if (!_handlers) return;
    const auto found = std::find_if(_handlers->rbegin(), _handlers->rend(), match);
    if (found == _handlers->rend()) return;
    const auto index = _handlers->rend() - found - 1;
    List& handlers = Writable();
    handlers.erase(handlers.begin() + index);
}

bool EventBase::HasListeners() const
{
    const auto isThere = [](const Handler& handler) { return bool(handler.owner); };
    return _handlers && std::any_of(_handlers->begin(), _handlers->end(), isThere);
}

void EventBase::Raise(void* const* arguments, Errors errors) const
{
    const std::shared_ptr<const List> raised = _handlers; // a handler may change or even end this event
    if (!raised) return;
    for (const Handler& handler : *raised) {
        if (!handler.owner) continue;
        if (errors == Errors::EndTheHandler)
            Guard(*handler.owner, [&] { handler.call(arguments); });
        else
            handler.call(arguments);
    }
}

EventBase::List& EventBase::Writable()
{
    if (!_handlers)
        _handlers = std::make_shared<List>();
    else if (_handlers.use_count() > 1)
        _handlers = std::make_shared<List>(*_handlers);
    return *_handlers;
}
