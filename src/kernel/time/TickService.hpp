#pragma once
#include "engine/object/Component.hpp"

/// Raises events in every frame, for objects that are not components.
class TickService final : public Component {
public:
    DESCRIBED(TickService);
    static TickService& Instance();           ///< ends with the scene, and its listeners hear nothing more
    static TickService& PersistantInstance(); ///< lasts for the whole game

    Event<> onUpdate;
    Event<> onLateUpdate; ///< raised after all components were updated

protected:
    void OnFrame() override { onUpdate.RaiseGuarded(); }
    void OnAfterFrame() override { onLateUpdate.RaiseGuarded(); }
};
