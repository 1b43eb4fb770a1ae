#pragma once
#include "engine/object/Component.hpp"
#include "items/equipment/EquipmentItemType.hpp"

class CharacterEquipmentView;

/// Passes a named moment of a clip on to the views of what a character wears.
class EquipmentCustomEventsInvoker final : public Component {
public:
    DESCRIBED(EquipmentCustomEventsInvoker);
    enum class InvokeEventType : int { FirstAvailable, All };

    /// Takes the equipment's view of this object or of one below it.
    void SetEquipmentView(SceneObject* character);
    void InvokeEvent(const std::string& eventName) { InvokeEvent(eventName, _invokeEventType); }
    void InvokeEvent(const std::string& eventName, InvokeEventType invokeType);
    void InvokeEvent(EquipmentItemType type, const std::string& eventName, InvokeEventType invokeType);

private:
    EquipmentItemType _equipmentType{};
    InvokeEventType _invokeEventType = InvokeEventType::FirstAvailable;
    Ref<CharacterEquipmentView> _equipmentView;
};
ENUM_NAMES(EquipmentCustomEventsInvoker::InvokeEventType, FirstAvailable, All)
