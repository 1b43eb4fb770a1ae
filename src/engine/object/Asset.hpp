#pragma once
#include "engine/object/Describe.hpp"
#include "engine/object/SceneEvent.hpp"

/// Shared configuration object, found by class and name; lives for the whole game.
class Asset : public Object {
public:
    std::string name; ///< saves and tables refer to the asset by this name
    std::string DebugName() const override { return name; }

protected:
    friend class Assets;
    virtual void OnEnabled() {}  ///< called when all assets have been read, before the first scene
    virtual void OnDisabled() {} ///< called at the end of the game
};
