#pragma once
#include "engine/object/Event.hpp"

class PreparedScene;

class ILevelLoader {
public:
    virtual ~ILevelLoader() = default;
    virtual void CompleteLevel() = 0;
    virtual void SetPreviousLevel() = 0;
    virtual void LoadNextLevel() = 0;
    Event<> onSceneLoad; ///< raised right before a level is loaded
};

class IAsyncLevelLoader : public ILevelLoader {
public:
    /// Loads the next level. To open the level, call `Open` on the result. None after the last level.
    virtual std::shared_ptr<PreparedScene> LoadNextLevelAsync() = 0;
};
