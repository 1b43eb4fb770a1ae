/*
 * Raises a named event on the views of worn items of one type. The shorter overloads fill in type
 * and mode from the fields and end in the longest one, which walks the slots. The equipment view
 * must be set before an event is invoked.
 */
#include "spare/player/character/EquipmentCustomEventsInvoker.hpp"
#include "items/equipment/CharacterEquipmentView.hpp"
#include "spare/player/character/EquipmentCustomEventsHandler.hpp"

DESCRIBE(EquipmentCustomEventsInvoker)
{
    using ByName = void (EquipmentCustomEventsInvoker::*)(const std::string&);
    FIELDS(_equipmentType, _invokeEventType, _equipmentView);
    OPERATIONS(SetEquipmentView);
    // The name is overloaded, so the cast picks the version that takes only the event name.
    type.AddOperation<static_cast<ByName>(&EquipmentCustomEventsInvoker::InvokeEvent)>("InvokeEvent");
}

void EquipmentCustomEventsInvoker::SetEquipmentView(SceneObject* character)
{
    _equipmentView = character ? character->GetComponentInChildren<CharacterEquipmentView>() : nullptr;
}

void EquipmentCustomEventsInvoker::InvokeEvent(const std::string& eventName, InvokeEventType invokeType)
{
    InvokeEvent(_equipmentType, eventName, invokeType);
}

void EquipmentCustomEventsInvoker::InvokeEvent(EquipmentItemType type, const std::string& eventName,
                                               InvokeEventType invokeType)
{
    for (const auto& slot : _equipmentView->Slots()) {
        if (slot.Type() != type || !slot.View()) continue;
        auto* const handler = slot.View()->GetComponent<EquipmentCustomEventsHandler>();
        // A view without a handler does not count as the first available one; the search goes on.
        if (!handler) continue;
        handler->FireEvent(eventName);
        // The first handler ends the search, even if it does not know the event.
        if (invokeType == InvokeEventType::FirstAvailable) return;
    }
}
