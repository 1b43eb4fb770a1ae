#pragma once
#include "engine/object/Ref.hpp"

class Sprite;

/// A condition that can lend its step an icon.
class IConditionHasSprite {
public:
    virtual ~IConditionHasSprite() = default;
    virtual Ref<Sprite> sprite() const = 0; ///< may be none
};
