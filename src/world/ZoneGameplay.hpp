#pragma once
#include "engine/object/Component.hpp"

/// A part of the valley that is locked until a quest opens it. No place belongs to one yet.
class ZoneGameplay final : public Component {
public:
    DESCRIBED(ZoneGameplay);
    /// The one in which the point lies; none when it lies in none.
    static ZoneGameplay* FindZone(Vector3 /*position*/) { return nullptr; }

    bool IsOpen() const { return isOpen; }

private:
    bool isOpen = false;
};
