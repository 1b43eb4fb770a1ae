#pragma once
#include "engine/object/Component.hpp"

/// Gives objects that are no components a call in each frame.
class TickService final : public Component {
public:
    DESCRIBED(TickService);
    static TickService& Instance();           ///< ends with the scene, and with it all who listen to it
    static TickService& PersistantInstance(); ///< lives on

    Event<> onUpdate;
    Event<> onLateUpdate; ///< after everybody's update

protected:
    void OnFrame() override { onUpdate.RaiseGuarded(); }
    void OnAfterFrame() override { onLateUpdate.RaiseGuarded(); }
};
