/*
 * Matches an authored scene with another one after FormatPathToName has reduced both, so a full
 * path can equal a bare name.
 */
#include "save/scenes/SceneReference.hpp"
#include "engine/data/Scenes.hpp"
#include "save/scenes/SceneLoadUtility.hpp"

DESCRIBE(SceneReference) { FIELDS(scenePath); }

bool SceneReference::Is(std::string_view scene) const
{
    return IsSet() && SceneLoadUtility::FormatPathToName(scenePath) == SceneLoadUtility::FormatPathToName(scene);
}

bool SceneReference::IsActive() const { return Is(Scenes::GetActive()); }
