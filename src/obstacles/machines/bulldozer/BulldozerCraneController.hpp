#pragma once
#include "engine/object/Component.hpp"

struct BulldozerBoomMove;

/// Moves the crane on a model of the bulldozer: a boom of three parts that can turn, with a magnet on a rope.
class BulldozerCraneController final : public Component {
public:
    DESCRIBED(BulldozerCraneController);

    /// Moves the crane through all steps, then back to its first pose. `steps` must stay valid until the routine ends.
    Routine MoveCrane(const std::vector<BulldozerBoomMove>* steps);
    Ref<SceneObject> HeadTarget() const { return _magnetHeadTarget; }

private:
    /// Starts all motions of a step, and returns how many seconds they take.
    float StartMotions(const BulldozerBoomMove& step) const;
    void Rotate(Vector2 angles, float seconds) const;

    Ref<SceneObject> _rotatePart, _firstPart, _secondPart, _thirdPart, _magnet, _magnetRope;
    Ref<SceneObject> _magnetHeadTarget; ///< the driver turns his head to this object
};
