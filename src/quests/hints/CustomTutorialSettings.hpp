#pragma once
#include "engine/object/Object.hpp"

class SceneObject;

/// How the quest panel shows a point that has been made its hint.
class CustomTutorialSettings : public Object {
public:
    virtual void PlayTutorial(SceneObject& point) const = 0;
};
