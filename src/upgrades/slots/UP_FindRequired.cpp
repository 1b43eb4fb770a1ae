/*
 * Turns a tap on a slot into a camera move: a link to an inventory item goes to the finder, if
 * there is one, and any other link is first resolved to an object of the scene.
 */
#include "engine/platform/Log.hpp"
#include "items/elements/InventoryElement.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "quests/search/Player_FindResources.hpp"
#include "upgrades/slots/UP_ResourceSlot.hpp"

/// Answers a tap on a slot: the camera shows where its item is found, or the place that its lock waits for.
class UP_FindRequired final : public Component {
public:
    DESCRIBED(UP_FindRequired);

    void FindRequiredFromSlot(UP_ResourceSlot* slot)
    {
        Object* const link = slot->LinkObject().Get();
        if (!link) return Log::Warning("LinkObject = null.", this);
        if (auto* const item = dynamic_cast<InventoryElement*>(link)) {
            if (const Ref finder = DiNodeExternal::Get<Player_FindResources>())
                finder->FindAndFocusResource(
                    {.resourceType = item, .smhType = slot->CustomSMH(), .useDummyRoomImpact = false});
        } else {
            // `FindPlace` gives null for a link that names no place, or one that is not active in
            // the hierarchy, so null can be passed on here.
            FocusCameraOnTarget(UP_ResourceSlot::FindPlace(link));
        }
    }

    void FocusCameraOnTarget(SceneObject* target)
    {
        CameraStaticService::ShowTutorCamera(target, CameraStaticService::usualDelay, false);
    }
};

DESCRIBE(UP_FindRequired) { OPERATIONS(FindRequiredFromSlot, FocusCameraOnTarget); }
