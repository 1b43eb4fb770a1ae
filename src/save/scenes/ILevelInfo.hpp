#pragma once

/// Which level is being played. IDs count from 1, and go on counting when the levels start over.
class ILevelInfo {
public:
    virtual ~ILevelInfo() = default;
    virtual int CurrentSceneNumber() const = 0; ///< the number that the player sees
    virtual int CurrentSceneID() const = 0;
    virtual int CurrentPackID() const = 0;
    virtual int LoopsCount() const = 0; ///< how often all levels were played through
    virtual bool SceneValid() const = 0;
};
