#pragma once
#include "engine/object/Component.hpp"

class Animator;

enum class BulldozerToolType : int { Animated, Tweened };
ENUM_NAMES(BulldozerToolType, Animated, Tweened)

/// Tells the animator of a bulldozer model what the blade does, with the parameter "animId"; -1 = nothing.
class BulldozerFrontToolController final : public Component {
public:
    DESCRIBED(BulldozerFrontToolController);
    void StartTool(bool state, int animId) const;

private:
    BulldozerToolType _type = BulldozerToolType::Animated; ///< with `Tweened`, other components move the blade
    Ref<Animator> _animator;
};
