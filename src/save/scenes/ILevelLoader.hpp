#pragma once
#include "engine/object/Event.hpp"

class PreparedScene;

class ILevelLoader {
public:
    virtual ~ILevelLoader() = default;
    virtual void CompleteLevel() = 0;
    virtual void SetPreviousLevel() = 0;
    virtual void LoadNextLevel() = 0;
    Event<> onSceneLoad; ///< right before a level is loaded
};

class IAsyncLevelLoader : public ILevelLoader {
public:
    /// The next level, which opens when it is told to; none when there is no level.
    virtual std::shared_ptr<PreparedScene> LoadNextLevelAsync() = 0;
};
