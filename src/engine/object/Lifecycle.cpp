#include "engine/object/Lifecycle.hpp"
#include "engine/object/Guard.hpp"
#include "engine/time/Clock.hpp"
#include "engine/time/Time.hpp"
#include <algorithm>

/// Keeps those of one order as they are.
void Lifecycle::SortByOrder(std::vector<Component*>& components)
{
    const auto isEarlier = [](const Component* a, const Component* b) { return a->_type->order < b->_type->order; };
    if (!std::is_sorted(components.begin(), components.end(), isEarlier))
        std::stable_sort(components.begin(), components.end(), isEarlier);
}

std::vector<Component*> Lifecycle::InCallingOrder(const SceneObject& object, SceneObject::Search search)
{
    std::vector<Component*> found;
    found.reserve(16);
    object.VisitSubtree(search, [&](const SceneObject& visited) {
        for (const auto& component : visited._components) found.push_back(component.get());
        return false;
    });
    SortByOrder(found);
    return found;
}

void Lifecycle::WakeSubtree(SceneObject& object)
{
    for (Component* component : InCallingOrder(object, SceneObject::Search::ActiveOnly)) Start(*component);
}

// At its turn in a pass each component is asked again: an earlier one may have switched it off, woken or ended it.
void Lifecycle::Start(Component& component)
{
    if (component._isEnded || !component._owner->_isActiveInHierarchy) return;
    if (!component._isAwake) Wake(component);
    Switch(component);
}

void Lifecycle::PutSubtreeToSleep(SceneObject& object)
{
    for (Component* component : InCallingOrder(object, SceneObject::Search::All))
        if (component->_isLive && !component->_owner->_isActiveInHierarchy) Disable(*component);
}

void Lifecycle::Switch(Component& component)
{
    const bool shouldLive = component._isEnabled && !component._isEnded && component._owner->_isActiveInHierarchy;
    if (shouldLive == component._isLive) return;
    if (shouldLive)
        Enable(component);
    else
        Disable(component);
}

void Lifecycle::Wake(Component& component)
{
    component._isAwake = true;
    const TypeInfo& type = *component._type;
    if (type.Overrides(Callback::PhysicsStep)) _physicsStep[type.order].push_back(&component);
    if (type.Overrides(Callback::Frame)) _frame[type.order].push_back(&component);
    if (type.Overrides(Callback::AfterFrame)) _afterFrame[type.order].push_back(&component);
    if (type.Overrides(Callback::Wake)) Guard(component, [&] { component.OnWake(); });
}

void Lifecycle::Enable(Component& component)
{
    component._isLive = true;
    if (component._type->Overrides(Callback::Moved)) component._owner->_tellsOfMoves = true;
    if (!component._isStarted) _firstFrames.push_back(&component);
    if (component._type->Overrides(Callback::Enabled)) Guard(component, [&] { component.OnEnabled(); });
}

void Lifecycle::Disable(Component& component)
{
    component._isLive = false;
    if (component._type->Overrides(Callback::Disabled)) Guard(component, [&] { component.OnDisabled(); });
}

void Lifecycle::RunFirstFrames()
{
    while (!_firstFrames.empty()) {
        std::vector<Component*> starting = std::exchange(_firstFrames, {});
        SortByOrder(starting);
        for (Component* component : starting) {
            if (!component->_isLive || component->_isStarted) continue;
            component->_isStarted = true;
            if (component->_type->Overrides(Callback::FirstFrame))
                Guard(*component, [&] { component->OnFirstFrame(); });
        }
    }
}

void Lifecycle::Run(const CallList& list, void (Component::*callback)())
{
    for (const auto& [order, components] : list)
        for (std::size_t i = 0; i < components.size(); ++i) { // a callback may wake others
            Component& component = *components[i];
            if (component._isLive && component._isStarted) Guard(component, [&] { (component.*callback)(); });
        }
}

void Lifecycle::End(SceneObject& object)
{
    if (object._isEnded) return;
    object._isEnded = true;
    object.MarkActive();
    object.TellPlaceChanged();
    PutSubtreeToSleep(object);
    for (Component* component : InCallingOrder(object, SceneObject::Search::All)) {
        if (std::exchange(component->_isEnded, true)) continue;
        if (component->_isAwake && component->_type->Overrides(Callback::Destroyed))
            Guard(*component, [&] { component->OnDestroyed(); });
    }
    EndIdentities(object);
    _hasEndedComponents = true;
    FreeLater(object.Release());
}

void Lifecycle::EndIdentities(SceneObject& object)
{
    object._isEnded = true;
    object.EndIdentity();
    for (const auto& component : object._components) component->EndIdentity();
    for (const auto& child : object._children) EndIdentities(*child);
}

void Lifecycle::End(Component& component)
{
    if (std::exchange(component._isEnded, true)) return;
    if (component._isLive) Disable(component);
    if (component._isAwake && component._type->Overrides(Callback::Destroyed))
        Guard(component, [&] { component.OnDestroyed(); });
    component.EndIdentity();
    _hasEndedComponents = true;

    auto& siblings = component._owner->_components;
    const auto self = std::find_if(siblings.begin(), siblings.end(), [&](auto& c) { return c.get() == &component; });
    FreeLater(std::move(*self));
    siblings.erase(self);
}

void Lifecycle::EndDoomed()
{
    for (std::size_t i = 0; i < _doomed.size(); ++i) // what one of them takes along ends with it
        if (_doomed[i].when <= Time::Now() + Clock::tolerance && _doomed[i].object) End(*_doomed[i].object);
    std::erase_if(_doomed, [](const Doomed& doomed) { return !doomed.object; });
}

void Lifecycle::Bury()
{
    while (!_ended.empty()) { // what one of them owns may end others
        if (std::exchange(_hasEndedComponents, false)) {
            const auto isEnded = [](const Component* component) { return component->_isEnded; };
            for (CallList* list : {&_physicsStep, &_frame, &_afterFrame})
                for (auto& [order, components] : *list) std::erase_if(components, isEnded);
            std::erase_if(_firstFrames, isEnded);
        }
        std::exchange(_ended, {});
    }
}
