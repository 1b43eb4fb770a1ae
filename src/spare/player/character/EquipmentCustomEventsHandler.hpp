#pragma once
#include "engine/object/Component.hpp"
#include "kernel/collections/EngineSerializedDictionary.hpp"

/// Stands on the view of a worn item. Has events that animation clips can raise by name, such as a burner's "Ignite".
class EquipmentCustomEventsHandler final : public Component {
public:
    DESCRIBED(EquipmentCustomEventsHandler);
    /// An unknown name does nothing.
    void FireEvent(const std::string& eventName);
    /// None for an unknown name.
    SceneEvent<>* GetEvent(const std::string& eventName);

private:
    EngineSerializedDictionary<std::string, SceneEvent<>> _events;
};
