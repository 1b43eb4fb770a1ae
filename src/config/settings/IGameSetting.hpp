#pragma once
#include "engine/object/Describe.hpp"

/// One thing that a weak or hot device can do with less of. Content and saves know a kind by its class's name; the
/// kinds stand in "GameSettingKinds.cpp".
class IGameSetting : public Object {
public:
    DESCRIBED(IGameSetting);
    int Level = 1; ///< 0 = the thrifty one
    /// Brings the level to the engine.
    virtual void Update() = 0;
};
