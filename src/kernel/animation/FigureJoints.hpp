#pragma once
#include "engine/object/SceneObject.hpp"

/// The joint of this name in the first model on the object or below it that has one; else the first active object of
/// that name there. Scenes can't refer to joints: a model makes them when it wakes.
SceneObject* FindFigureJoint(const SceneObject& figure, std::string_view name);
