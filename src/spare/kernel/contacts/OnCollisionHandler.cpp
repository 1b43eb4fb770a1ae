/*
 * Raises a scene event for a contact only if its layer and tag pass the filter.
 */
#include "spare/kernel/contacts/OnCollisionHandler.hpp"

DESCRIBE(OnCollisionHandler)
{
    FIELDS(filterType, layers, tagName, onCollisionEnter, onCollisionStay, onCollisionExit);
}

void OnCollisionHandler::Raise(const SceneEvent<const Collision&>& event, const Collision& collision) const
{
    if (PassesFilter(*this, collision.layer, collision.tag)) event(collision);
}
