#pragma once
#include "engine/object/Describe.hpp"

/// A setting that can be lowered to spare a weak or hot device. Each kind of setting is a class in
/// "GameSettingKinds.cpp", and content and saves refer to it by the name of the class.
class IGameSetting : public Object {
public:
    DESCRIBED(IGameSetting);
    int Level = 1; ///< 0 = the lowest
    /// Applies the level.
    virtual void Update() = 0;
};
