#pragma once
#include "engine/object/Component.hpp"

class Image;

/// Two gears that turn against each other.
class GearAnimation final : public Component {
public:
    DESCRIBED(GearAnimation);

    void SetEnableAnimation(bool enable);

private:
    void Turn(const Ref<Image>& gear, bool enable, float degrees) const;

    bool _disableOnStop = false; ///< hides the gears while they stand still
    float _speed = 50;           ///< degrees a second
    int _loops = -1;             ///< how many full turns; -1 = endless
    Ref<Image> _gear1, _gear2;   ///< either may be missing
};
