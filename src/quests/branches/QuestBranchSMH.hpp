#pragma once

#include "engine/object/Component.hpp"

/// The hint of a branch whose current quest is played in another scene.
class QuestBranchSMH : public Object {
public:
    DESCRIBED(QuestBranchSMH);

    virtual void Show() = 0;

protected:
    Ref<SceneObject> SMH_TargetForNotActivatedQuests;
};
