/*
 * Turns the three trigger callbacks into authored events. Each goes through Raise, which drops
 * contacts that the filter rejects.
 */
#pragma once
#include "engine/physics/Collider.hpp"
#include "engine/physics/ITriggerListener.hpp"
#include "kernel/contacts/ContactFilter.hpp"

/// Raises authored events when something enters the trigger on the same object.
class OnTriggerHandler final : public Component, public ITriggerListener {
public:
    DESCRIBED(OnTriggerHandler);
    // This field and the next two must stay accessible under these names, since PassesFilter reads
    // them from the handler.
    FilterType filterType = FilterType::none;
    LayerMask layers;
    // Compared only when the filter type is `tag`, and then for an exact match.
    std::string tagName;
    SceneEvent<Collider*> onTriggerEnter, onTriggerStay, onTriggerExit;

    void OnTriggerEnter(Collider& other) override { Raise(onTriggerEnter, other); }
    void OnTriggerStay(Collider& other) override { Raise(onTriggerStay, other); }
    void OnTriggerExit(Collider& other) override { Raise(onTriggerExit, other); }

private:
    void Raise(const SceneEvent<Collider*>& event, Collider& other) const;
};
