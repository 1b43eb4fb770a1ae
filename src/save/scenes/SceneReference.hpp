#pragma once
#include "engine/object/Describe.hpp"

/// An authored reference to a scene of the game.
class SceneReference {
public:
    DESCRIBED(SceneReference);
    const std::string& ScenePath() const { return scenePath; }
    void SetScenePath(std::string path) { scenePath = std::move(path); }
    operator const std::string&() const { return scenePath; }

    bool IsSet() const { return !scenePath.empty(); }
    /// Whether the reference means this scene, given by name or path. False when no scene is set.
    bool Is(std::string_view scene) const;
    bool IsActive() const; ///< whether the player is in this scene now

private:
    std::string scenePath; ///< such as "scenes/World_2.json", or only "World_2"
};
