#pragma once
#include "engine/object/Describe.hpp"

/// An authored reference to a scene of the game.
class SceneReference {
public:
    DESCRIBED(SceneReference);
    const std::string& ScenePath() const { return scenePath; }
    void SetScenePath(std::string path) { scenePath = std::move(path); }
    operator const std::string&() const { return scenePath; }

private:
    std::string scenePath; ///< "scenes/World_2.json"; its name will do, too
};
