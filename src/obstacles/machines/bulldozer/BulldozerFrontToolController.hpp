#pragma once
#include "engine/object/Component.hpp"

class Animator;

enum class BulldozerToolType : int { Animated, Tweened };
ENUM_NAMES(BulldozerToolType, Animated, Tweened)

/// In a model of the bulldozer: tells its animator, by "animId", what the blade does; -1 = nothing.
class BulldozerFrontToolController final : public Component {
public:
    DESCRIBED(BulldozerFrontToolController);
    void StartTool(bool state, int animId) const;

private:
    BulldozerToolType _type = BulldozerToolType::Animated; ///< a tweened one is moved by others
    Ref<Animator> _animator;
};
