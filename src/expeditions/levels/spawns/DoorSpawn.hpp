#pragma once
#include "engine/object/Component.hpp"

enum class DoorType : int {
    None = 0,
    Gate = 10,
    GateTwoKeys = 11,
    GateThreeKeys = 12,
    FiredCart = 50,
    BreakbleObject = 100
};
ENUM_NAMES(DoorType, None, Gate, GateTwoKeys, GateThreeKeys, FiredCart, BreakbleObject)

/// An opening in a piece of a level, with several objects that can close it. The level's layout chooses one of them.
class DoorSpawn final : public Component {
public:
    DESCRIBED(DoorSpawn);
    struct DoorData {
        ::DoorType DoorType = ::DoorType::None;
        Ref<SceneObject> View;
        DESCRIBED(DoorData);
    };

    /// Shows the first object of this type, and hides all others.
    void SetType(DoorType type) const;

private:
    std::vector<DoorData> _doorData;
};
