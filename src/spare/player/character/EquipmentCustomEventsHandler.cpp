/*
 * Raises events that are looked up by name in a dictionary.
 */
#include "spare/player/character/EquipmentCustomEventsHandler.hpp"

DESCRIBE(EquipmentCustomEventsHandler)
{
    FIELDS(_events);
    OPERATIONS(FireEvent);
}

void EquipmentCustomEventsHandler::FireEvent(const std::string& eventName)
{
    // A clip can thus name an event that this item lacks.
    if (const SceneEvent<>* event = GetEvent(eventName)) (*event)();
}

SceneEvent<>* EquipmentCustomEventsHandler::GetEvent(const std::string& eventName) { return _events.Find(eventName); }
