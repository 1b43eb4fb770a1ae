/*
 * Names the field `scenePath` for the engine's description of the type.
 */
#include "save/levels/SceneReference.hpp"

DESCRIBE(SceneReference) { FIELDS(scenePath); }
