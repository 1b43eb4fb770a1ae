#pragma once
#include "engine/object/Describe.hpp"

/// A setting that can be lowered to spare a weak or hot device. Content and saves know a kind by its class's name; the
/// kinds stand in "GameSettingKinds.cpp".
class IGameSetting : public Object {
public:
    DESCRIBED(IGameSetting);
    int Level = 1; ///< 0 = the lowest
    /// Applies the level.
    virtual void Update() = 0;
};
