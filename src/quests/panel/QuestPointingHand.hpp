#pragma once
#include "engine/object/Describe.hpp"

class Group;
class SceneObject;

/// The hand that points at the quest panel's hint button.
class QuestPointingHand {
public:
    DESCRIBED(QuestPointingHand);
    void SetTutorialState(bool isShown);

private:
    Ref<SceneObject> _tutorialHand;
    Ref<Group> _tutorialCanvas; ///< none in a panel without a hand

    bool _isUsingTutorial = false;
};
