#pragma once
#include "engine/object/SceneObject.hpp"

/// Finds a joint by its name, in the models on the figure and below it. Without such a joint, finds an active object of
/// that name below the figure. Scenes can't refer to joints, because a model only makes them when it wakes.
SceneObject* FindFigureJoint(const SceneObject& figure, std::string_view name);
