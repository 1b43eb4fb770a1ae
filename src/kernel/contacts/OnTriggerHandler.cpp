/*
 * Checks the other object's layer and tag against the filter before an event is raised.
 */
#include "kernel/contacts/OnTriggerHandler.hpp"

DESCRIBE(OnTriggerHandler) { FIELDS(filterType, layers, tagName, onTriggerEnter, onTriggerStay, onTriggerExit); }

void OnTriggerHandler::Raise(const SceneEvent<Collider*>& event, Collider& other) const
{
    if (PassesFilter(*this, other.Owner().layer, other.Owner().tag)) event(&other);
}
