#pragma once
#include "engine/object/Object.hpp"

class SceneObject;

/// How the quest panel's hint shows a point in the world that was set by `SetCustomTutorial`.
class CustomTutorialSettings : public Object {
public:
    virtual void PlayTutorial(SceneObject& point) const = 0;
};
