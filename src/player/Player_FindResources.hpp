#pragma once
#include "engine/object/Component.hpp"

class InventoryElement;

enum class TypeFindSorting : int { MinLevel = 1 };
struct CustomSMHService {
    enum class SMHType : int { None, Farmer, Plumber };
};

/// Shows the player where he gets an item. It knows no place yet.
class Player_FindResources final : public Component {
public:
    DESCRIBED(Player_FindResources);
    /// Looks there with the camera; false when there is nothing to show.
    bool FindAndFocusResource(InventoryElement* /*resourceType*/, TypeFindSorting /*typeFindSorting*/,
                              bool /*excludedRestrictedZones*/, CustomSMHService::SMHType /*smhType*/,
                              bool /*checkReqLevel*/, bool /*useDummyRoomImpact*/)
    {
        return false;
    }

protected:
    void OnWake() override;
};
