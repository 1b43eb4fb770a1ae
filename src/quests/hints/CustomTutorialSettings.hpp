#pragma once
#include "engine/object/Object.hpp"

class SceneObject;

/// Shows the player a point in the world when he taps the hint button. `UIQuestInfo::SetCustomTutorial` sets the point.
class CustomTutorialSettings : public Object {
public:
    virtual void PlayTutorial(SceneObject& point) const = 0;
};
