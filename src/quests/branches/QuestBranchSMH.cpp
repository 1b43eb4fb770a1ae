/*
 * Describes the hint's target once, in the base class, and has the one concrete kind pass that
 * target to the tutor camera with its usual delay.
 */
#include "quests/branches/QuestBranchSMH.hpp"
#include "quests/hints/CameraStaticService.hpp"

DESCRIBE(QuestBranchSMH) { FIELDS(SMH_TargetForNotActivatedQuests); }

/// Shows the way with a flight of the camera.
class QuestBranchCameraSMH final : public QuestBranchSMH {
public:
    DESCRIBED(QuestBranchCameraSMH);

    void Show() override
    {
        CameraStaticService::ShowTutorCamera(SMH_TargetForNotActivatedQuests.Get(), CameraStaticService::usualDelay,
                                             /*useDummyRoomImpact*/ false);
    }
};

DESCRIBE(QuestBranchCameraSMH) {}
