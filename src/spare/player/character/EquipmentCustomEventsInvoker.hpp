#pragma once
#include "engine/object/Component.hpp"
#include "items/equipment/EquipmentItemType.hpp"

class CharacterEquipmentView;

/// Lets animation clips raise events by name on the views of the items that a character wears.
class EquipmentCustomEventsInvoker final : public Component {
public:
    DESCRIBED(EquipmentCustomEventsInvoker);
    enum class InvokeEventType : int { FirstAvailable, All };

    /// Finds the `CharacterEquipmentView` on `character` or on an object below.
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
